// A shape placed in the collision world.
#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "QorFixLib/Physics2D/Contact.h"
#include "QorFixLib/Physics2D/DynamicTree.h"
#include "QorFixLib/Physics2D/Shape.h"
#include "QorFixLib/Physics2D/TimeOfImpact.h"

namespace BattleCore {
class PhyObject;
}

namespace BattleCore::Physics2D {

struct Impact {
  FP time;
  Contact contact;
};

// Stands in the tree for as long as it lives and is enabled.
class Body {
 public:
  Body(DynamicTree& tree, PhyObject& owner, Shape shape, const Transform& xf, int32_t layer);
  ~Body();
  Body(const Body&) = delete;
  Body& operator=(const Body&) = delete;

  PhyObject& Owner() const { return m_owner; }
  bool IsIn(int32_t layerMask) const { return (layerMask & m_category) != 0; }

  bool Enabled() const { return m_enabled; }
  void SetEnabled(bool isEnabled);
  void SetPosition(TSVector2 position);
  void SetForward(TSVector2 forward);

  std::optional<RayCastOutput> RayCast(const RayCastInput& input, int child) const {
    return m_shape.RayCast(input, m_xf, child);
  }
  // The first touch with any child. A cast asks once for each child near it, and gets the answer remembered.
  const std::optional<Impact>& CircleCast(const CircleSweep& circle, uint64_t castNumber);

 private:
  std::optional<Impact> FindImpact(const CircleSweep& circle) const;
  void SynchronizeProxies();

  DynamicTree& m_tree;
  PhyObject& m_owner;
  Shape m_shape;
  Transform m_xf;
  // The time of impact keeps to the angle at creation even after SetForward, as it does on the server.
  FP m_firstAngle;
  int32_t m_category;
  bool m_enabled = false;
  std::vector<int> m_proxyIds;
  uint64_t m_lastCastNumber = 0;
  std::optional<Impact> m_lastImpact;
};

}  // namespace BattleCore::Physics2D
