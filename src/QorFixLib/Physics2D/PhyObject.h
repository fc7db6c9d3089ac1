// A collider as the battle knows it, and what a cast reports about hitting one.
#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "QorFixLib/TSVector2.h"

namespace BattleCore {

namespace Physics2D {
class Body;
class PhyWorld;
}  // namespace Physics2D

// Lives as long as its world, also after it was removed from it; moving it then does nothing.
class PhyObject {
 public:
  PhyObject(std::string name, int32_t layer);
  ~PhyObject();

  void SetPosition(TSVector2 position);
  void SetForward(TSVector2 forward);

  const std::string name;
  const int32_t layer;

 private:
  friend class Physics2D::PhyWorld;

  std::unique_ptr<Physics2D::Body> m_body;
};

struct PhyHitInfo {
  // Null after a miss; the other fields then still tell of the world's last hit.
  PhyObject* go = nullptr;
  TSVector point;
  TSVector normal;
  FP distance;
};

}  // namespace BattleCore
