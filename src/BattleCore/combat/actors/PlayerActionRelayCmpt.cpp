/*
 * Passes a player's position and facing at each fixed tick, and his state changes and skill
 * targets as they happen, to the action queue of each of his shadows.
 */
#include "BattleCore/combat/actors/PlayerActionRelayCmpt.h"

#include "BattleCore/combat/actors/ShadowPlayerEntity.h"

namespace BattleCore {

void PlayerActionRelayCmpt::Awake() {
  AddEventListener<ActorEntityEventType::UseActiveSkill, &PlayerActionRelayCmpt::OnUseActiveSkill>();
  AddEventListener<ActorEntityEventType::ActorStateChanged, &PlayerActionRelayCmpt::OnActorStateChange>();
}

void PlayerActionRelayCmpt::FixedUpdate() { Relay(ShadowActionTransParam{Player().Position(), Player().Forward()}); }

void PlayerActionRelayCmpt::OnUseActiveSkill(uint32_t, const UseActiveSkillEventParam& param) {
  // Skills without a destination have no aim to pass on, and those marked isZhaoShi are left out.
  if (!param.isZhaoShi && param.haveDest) Relay(ShadowActionSkillParam{param.destPos});
}

void PlayerActionRelayCmpt::OnActorStateChange(ActorStateID, ActorStateID newState) {
  Relay(ShadowActionStateParam{newState});
}

void PlayerActionRelayCmpt::Relay(const ShadowAction& action) {
  for (ShadowPlayerEntity* shadow : Player().ShadowPlayers()) shadow->ActionCtrlCmpt().AddAction(action);
}

}  // namespace BattleCore
