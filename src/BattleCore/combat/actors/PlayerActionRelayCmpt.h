// Tells a player's shadows where he is, when he starts and stops, and where he aims.
#pragma once

#include "BattleCore/combat/actors/PlayerCmpt.h"
#include "BattleCore/combat/actors/ShadowActionCtrlCmpt.h"

namespace BattleCore {

class PlayerActionRelayCmpt final : public PlayerCmpt {
 public:
  static constexpr const char* kName = "PlayerActionRelayCmpt";

 private:
  void Awake() override;
  void FixedUpdate() override;

  void OnUseActiveSkill(uint32_t skillId, const UseActiveSkillEventParam& param);
  void OnActorStateChange(ActorStateID oldState, ActorStateID newState);
  void Relay(const ShadowAction& action);
};

}  // namespace BattleCore
