// In hell levels, activates a five-element skill for a player who has chosen one skill of its group often enough.
#pragma once

#include "BattleCore/combat/actors/PlayerCmpt.h"

namespace BattleCore {

// The player has no skill caster yet when it does so: the skill is only recorded, and works from the next stage on.
class ActorAddFiveElemAtkAndDefCmpt final : public PlayerCmpt {
 public:
  static constexpr const char* kName = "ActorAddFiveElemAtkAndDefCmpt";

 private:
  void Awake() override;
};

}  // namespace BattleCore
