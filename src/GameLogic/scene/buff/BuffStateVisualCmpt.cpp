/*
 * Follows the invisible state of the actor's entity and passes on its changes. The event only
 * prompts the question; the answer comes from the state manager, where a present value means
 * invisible.
 */
#include "GameLogic/scene/buff/BuffStateVisualCmpt.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/scene/actor/GameActor.h"

namespace TzGame {

void BuffStateVisualCmpt::Awake() {
  AddEntityEventListener(EntityVisualEvent::ACTOR_BUFF_STATE_CHANGE,
                         Bind<&BuffStateVisualCmpt::OnBuffStateChanged>(this));
}

void BuffStateVisualCmpt::OnBuffStateChanged(const EntityVisualEventParam& param) {
  const int32_t stateId = std::get<BattleCore::EntityBuffStateChangeParam>(param).buffStateId;
  if (stateId != static_cast<int32_t>(BattleCore::BuffStateID::BUFF_STATE_INVISIBLE)) return;
  const bool isInvisible = OwnActor().BindEntity->BuffMgr->StateMgr().GetStateParamFromVisual(stateId).has_value();
  // The exchange stores the new answer and yields the old, so a repeated event raises nothing.
  if (std::exchange(m_isInvisible, isInvisible) != isInvisible) OwnActor().Event.BuffImpactInvsible(isInvisible);
}

}  // namespace TzGame
