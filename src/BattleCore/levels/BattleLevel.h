// Puts the static collision of the map into the battle's collision world, and opens its gates.
#pragma once

#include <array>
#include <cstdint>

#include "BattleCore/kernel/battle/BattleSystem.h"

namespace BattleCore {

class PhyObject;
struct LevelColliderData;

class BattleLevel final : public BattleSystem {
 public:
  // False when the host has no colliders for the map.
  bool Create(int32_t mapId);
  void BuildPhyWorld(const LevelColliderData& colliderData);
  void OpenGate();

 private:
  std::array<PhyObject*, 3> m_gates{};
};

}  // namespace BattleCore
