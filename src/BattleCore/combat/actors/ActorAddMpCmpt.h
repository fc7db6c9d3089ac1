// Gives a player MP for the monsters that he or one of his companions kills.
#pragma once

#include "BattleCore/kernel/actor/ActorEntityCmpt.h"

namespace BattleCore {

class ActorAddMpCmpt final : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "ActorAddMpCmpt";

 private:
  void Awake() override;
  void OnKillEntity(ActorEntity* victim);
};

}  // namespace BattleCore
