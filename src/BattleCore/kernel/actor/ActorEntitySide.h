// The sides that actors fight for, and the filter that picks some of them.
#pragma once

#include <cstdint>

namespace BattleCore {

// In a level the party attacks and the monsters defend; in PvP every player has a side of his own, from SidePvp1 on.
enum class ActorEntitySide : int32_t { SideNone = 0, SideAtk = 1, SideDef = 2, SidePvp1 = 3, SidePvpMax = 19, SideCnt };

// One side, or every side but one. It never matches SideNone.
struct ActorEntitySideFilter {
  static constexpr ActorEntitySideFilter Only(ActorEntitySide side) { return {side, false}; }
  static constexpr ActorEntitySideFilter EnemiesOf(ActorEntitySide side) { return {side, true}; }

  constexpr bool IsMatch(ActorEntitySide side) const {
    return side != ActorEntitySide::SideNone && (side != m_side) == m_filterEnemy;
  }

  // The tag of the shield that its bullets pass: that of m_side, which only the sides of PvP have. 0 for none.
  constexpr int32_t GetExceptTag() const {
    const bool hasTag = m_side >= ActorEntitySide::SidePvp1 && m_side < ActorEntitySide::SidePvpMax;
    return m_filterEnemy && hasTag ? static_cast<int32_t>(m_side) - 2 : 0;
  }

  ActorEntitySide m_side = ActorEntitySide::SideNone;
  bool m_filterEnemy = false;
};

}  // namespace BattleCore
