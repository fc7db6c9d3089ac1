/*
 * Copies the entity's state into three animator flags, once when the component awakes and again on
 * each state event. The last state seen is kept, so that a repeated event does nothing and a
 * return from death can be recognised.
 */
#include "GameLogic/scene/actor/ActorSMVisual.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/scene/actor/ActorAnimator.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/render/ActorLayer.h"

namespace TzGame {

using BattleCore::ActorStateID;

void ActorSMVisual::Awake() {
  // The entity may already be in a state whose event came before this component listened.
  UpdateCurrState();
  AddEntityEventListener(EntityVisualEvent::ACTOR_STATE_CHANGE, Bind<&ActorSMVisual::UpdateCurrState>(this));
}

void ActorSMVisual::UpdateCurrState() {
  const GameActor& actor = OwnActor();
  const ActorStateID state = actor.BindEntity->CurrState();
  const ActorStateID oldState = std::exchange(m_currState, state);
  if (state == oldState) return;

  const bool isDead = state == ActorStateID::Die;
  actor.Animator().SetBool(AnimatorParamDefine::Moving, state == ActorStateID::Move);
  actor.Animator().SetBool(AnimatorParamDefine::Appear, state == ActorStateID::Appear);
  actor.Animator().SetBool(AnimatorParamDefine::Death, isDead);
  // Only entering or leaving Die touches the layer: Appear to Move returns here, while Die to Move
  // goes on and restores the layer of the actor's side.
  if (!isDead && oldState != ActorStateID::Die) return;
  // The dead are on no side, so that no trigger meets them.
  const auto side = isDead ? BattleCore::ActorEntitySide::SideNone : actor.ActorSide();
  QorUtil::SetLayer(actor.GoModel(), ActorLayer::GetActorLayerBySide(side));
}

}  // namespace TzGame
