/*
 * Checks at a configured interval whether an enemy's body touches the owner and turns the contact
 * into a hit. The owner is the victim here and the enemy found is the source. The damage helper
 * works out the amount, and a positive result goes out as an impact event.
 */
#include "BattleCore/combat/damage/ColliderDamageCmpt.h"

#include "BattleCore/combat/damage/SkillDamageHelper.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

bool HurtsOnTouch(const ActorEntity* actor) {
  const ActorConfigData& config = actor->ConfigData;
  return !ActorEntityHelper::IsDied(actor) && actor->ColliderEnable && config.m_hasColliderDamage &&
         config.m_colliderDamageAttr;
}

bool Touch(const ActorEntity& a, const ActorEntity& b) {
  // Comparing squares avoids a root, and bodies that just meet count: radii 0.5 and 1 touch at
  // distance 1.5, as 2.25 <= 2.25.
  const FP reach = a.ConfigData.RuntimeCapusRadius + b.ConfigData.RuntimeCapusRadius;
  return TSVector2::DistanceSquared(a.transform.Position2d(), b.transform.Position2d()) <= reach * reach;
}

}  // namespace

void ColliderDamageCmpt::Awake() {
  m_impactData.m_damageType = SkillHitDamageType::BodyCollider;
  m_impactData.m_ImpactType = SkillImpactType::NORMAL_HIT;

  const FP interval = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::CheckMonsterColliderDurTime);
  BLogger::EditorAssert(interval > FP::EN3, "CheckMonsterColliderDurTime invalid");
  // Without a move component no timer is created, so such an actor takes no touch damage from
  // here.
  if (!OwnActor()->MoveCmpt) return;
  m_checkColliderTimer = Context().timerMgr->CreateLoopTimer(kName, interval, [this] { CheckCollider(); });
}

void ColliderDamageCmpt::OnDestroy() { Context().timerMgr->DestroyTimer(m_checkColliderTimer); }

void ColliderDamageCmpt::CheckCollider() {
  if (OwnActor()->IsDied()) return;
  if (ActorEntity* collider = CheckColliderActor()) OnColliderByActor(collider);
}

ActorEntity* ColliderDamageCmpt::CheckColliderActor() {
  Context().actorMgr->GetAllActorsBySide(ActorEntityHelper::GetEnemySide(OwnActor()), m_listResult);
  while (m_listResult.MoveNext()) {
    ActorEntity* enemy = m_listResult.Current();
    // The first match in list order wins, however many enemies overlap the owner. HurtsOnTouch
    // also guarantees the damage record that OnColliderByActor dereferences.
    if (HurtsOnTouch(enemy) && Touch(*enemy, *OwnActor())) return enemy;
  }
  return nullptr;
}

void ColliderDamageCmpt::OnColliderByActor(ActorEntity* collider) {
  const HitInfo hit{.sourceActor = collider, .targetActor = OwnActor(), .hitType = SkillHitDamageType::BodyCollider};
  // The hit has no skill id, so the formula finds no skill: no MP-cost bonus applies, and level
  // pressure counts.
  Context().damageHelper->CalWeaponDamage(hit, m_dmgInfo, FP::One, *collider->ConfigData.m_colliderDamageAttr, FP::One);
  // A miss or an immune owner leaves the damage at zero, and no event is sent.
  if (m_dmgInfo.damage > 0)
    ActorEntityEventHelper::SendSkillImpacted(OwnActor(), collider, m_dmgInfo, m_impactData, nullptr);
}

}  // namespace BattleCore
