/*
 * Follows the owner's changes of target with two effects, which are remembered by id and looked up
 * anew each time. A new target moves both to its dummy points; when no actor is found for the
 * target, both are hidden but kept for the next one.
 */
#include "GameLogic/scene/actor/ActorTargetVisual.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/effect/EffectSys.h"

namespace TzGame {
namespace {

// Gives the mark, which it makes if there is none.
EffectObject* MoveMark(uint64_t& effectId, const std::string& path, const EffectPos& position) {
  EffectSys& effects = EffectSys::Instance();
  // An id whose effect cannot be found leads on to making a new effect, whose id replaces the old
  // one.
  if (EffectObject* mark = effects.GetEffectObject(effectId)) {
    // The mark may still be hidden from the time when there was no target.
    mark->SetVisible(true);
    mark->SetEffectPos(position);
    return mark;
  }
  effectId = effects.CreateFollowingEffect(path, position, Quaternion(), {});
  // Creation gives only an id, and the lookup may yield null, so the caller has to check.
  return effects.GetEffectObject(effectId);
}

void HideMark(uint64_t effectId) {
  if (EffectObject* mark = EffectSys::Instance().GetEffectObject(effectId)) mark->SetVisible(false);
}

}  // namespace

void ActorTargetVisual::Awake() {
  AddEntityEventListener(EntityVisualEvent::ACTOR_TARGET_CHANGE, Bind<&ActorTargetVisual::OnTargetChange>(this));
}

void ActorTargetVisual::OnDestroy() {
  // The marks sit on the target and not on this actor, so they are ended here by their ids.
  EffectSys::Instance().DelayDetroyEffect(m_footEffect);
  EffectSys::Instance().DelayDetroyEffect(m_headEffect);
}

void ActorTargetVisual::OnTargetChange() {
  GameActor* target = ActorManager::Instance().GetActorByEntity(OwnActor().BindEntity->Target());
  if (!target) {
    HideMark(m_footEffect);
    return HideMark(m_headEffect);
  }
  EffectObject* ring = MoveMark(m_footEffect, "Effect/Common/eff_biaoji_01", {*target, "DM_ACTOR_S_ROOT"});
  if (ring) ring->SetToGround();
  MoveMark(m_headEffect, "Effect/Common/eff_biaoji_02", {*target, "DM_ACTOR_S_HEAD"});
}

}  // namespace TzGame
