/*
 * Answers questions about an actor's kind and condition, and asks for moves and changes of health
 * through its events. The checks test for life before they read anything from the actor.
 * TryMoveState and DirectAddHp change nothing in the actor themselves; they leave that to the
 * listeners, which run within the call.
 */
#include "BattleCore/kernel/actor/ActorEntityHelper.h"

#include <algorithm>

#include "BattleCore/combat/damage/DamageInfo.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"

namespace BattleCore::ActorEntityHelper {
namespace {

// One for the whole battle, on purpose: a nested call changes what the listeners of the outer one go on to read.
struct DirectHit {
  // Runs when the record is made, not for each use: DirectAddHp later overwrites only the impact
  // type and the damage.
  DirectHit() { damageInfo.Reset(); }

  DamageInfo damageInfo;
  SkillImpactData impactData;
};

bool IsOfType(const ActorEntity* actor, ActorEntityType type) { return alive(actor) && actor->ActorType() == type; }

}  // namespace

bool IsPlayerActor(const ActorEntity* actor) { return IsOfType(actor, ActorEntityType::eGamePlayer); }

bool IsPetActor(const ActorEntity* actor) { return IsOfType(actor, ActorEntityType::ePet); }

bool IsShadowPlayerActor(const ActorEntity* actor) { return IsOfType(actor, ActorEntityType::eShadowPlayer); }

bool CanBeSelectAsTarget(const ActorEntity* entity) {
  // IsDied comes first because it also catches null and destroyed actors, whose ColliderEnable
  // must not be read.
  if (IsDied(entity) || !entity->ColliderEnable) return false;
  const ActorEntityType type = entity->ActorType();
  return type != ActorEntityType::ePet && type != ActorEntityType::eShadowPlayer;
}

bool TryMoveState(ActorEntity* actor) {
  if (actor->CurrState() != ActorStateID::Move)
    ActorEntityEventHelper::SendStateEvent(actor, ActorStateEvent::Actor_Move);
  // Read again, since the request may have been refused.
  return actor->CurrState() == ActorStateID::Move;
}

void DirectAddHp(ActorEntity* actor, int32_t num) {
  DirectHit& hit = actor->Context().Shared<DirectHit>();
  hit.impactData.m_ImpactType = num < 1 ? SkillImpactType::IMPACT_NONE : SkillImpactType::ADD_HP;
  // Healing is negative damage, capped by the missing health. At 950 of 1000, num 80 gives min(80,
  // 50) and damage -50, while num -30 gives damage 30.
  hit.damageInfo.damage = -std::min(num, actor->Data->AttrData().MaxHP - actor->Data->HP());
  ActorEntityEventHelper::SendSkillImpacted(actor, actor, hit.damageInfo, hit.impactData, nullptr);
}

}  // namespace BattleCore::ActorEntityHelper
