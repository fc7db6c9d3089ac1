/*
 * Turns events into a CreatFlyBulletParam and hands it to FireVolley. StartAt fills in the start
 * and direction from an actor, then the code for the event replaces what the element's position
 * type and fire direction ask for. The search for the nearest enemy is the one step of aiming that
 * can fail, and then no volley is fired.
 */
#include "BattleCore/combat/skills/repeat/SkillRepeatBulletHandle.h"

#include "BattleCore/combat/bullets/BulletVolley.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/actor/EntityDummyPoint.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

// A bullet that carries the shoot id it is triggered by would set itself off again. With shoot id
// 7, a trigger on HitSceneEvent for shot 7 is refused.
std::string SkillRepeatBulletHandle::CheckElementConfig(const SkillElemBullet& element, uint32_t /*skillId*/) {
  const SkillRepeatTriggleParam& trigger = element.m_triggleRepeat;
  const int32_t shootId = element.m_impactData.m_shootId;
  const bool firesOnOwnSceneHit =
      trigger.m_eventType == SkillRepeatTriggleEvent::HitSceneEvent && trigger.m_shootId == shootId;
  return firesOnOwnSceneHit || FiresOnShot(element, shootId) ? kOwnShotMistake : "";
}

void SkillRepeatBulletHandle::OnShootTarget(const SkillTriggleShootData& shootData) {
  // A shot at targets supplies no scene hit point to start from.
  if (!alive(&Caster()) || Position().m_type == SkillElemPositionType::FromHitPoint) return;
  if (Position().m_type == SkillElemPositionType::FromTarget) {
    ForEachTriggeringTarget(shootData, [this](const SkillShootTargetData& hit) { FireFromTarget(hit); });
  } else if (Position().m_fireDir == SkillBulletFireDir::FireToTarget) {
    ForEachTriggeringTarget(shootData, [this](const SkillShootTargetData& hit) { FireAtTarget(*hit.m_target); });
  } else {
    // The other directions do not depend on a target, so a shot that met three targets still fires
    // one volley.
    OnSelfTrigger();
  }
}

void SkillRepeatBulletHandle::OnSelfTrigger() { FireVolley(BulletBase(), StartAt(Caster())); }

void SkillRepeatBulletHandle::FireAtTarget(ActorEntity& target) const {
  CreatFlyBulletParam param = StartAt(Caster());
  param.initForward = MoveUtil::GetXZForward(target.Position(), param.initPos);
  param.destPos = target.Position();
  param.target = &target;
  FireVolley(BulletBase(), param);
}

void SkillRepeatBulletHandle::FireFromTarget(const SkillShootTargetData& hit) const {
  CreatFlyBulletParam param = StartAt(*hit.m_target);
  param.initForward = hit.m_inDir;
  if (Position().m_fireDir == SkillBulletFireDir::FireAsNearEnemy) {
    // The search leaves out the hit actor, which could otherwise be found as the nearest to its
    // own fire point. With no other enemy in range this target yields no volley.
    param.target = AimAtNearestEnemy(param, hit.m_target);
    if (!param.target) return;
  }
  param.damageRatio = param.fiveEleDamageRatio = m_elemData.m_bulletData.m_hitActorDamageRatio;
  param.firstIgnorActor = hit.m_target;
  param.fromCastBullet = false;
  FireVolley(BulletBase(), param);
}

void SkillRepeatBulletHandle::OnHitScene(const HitWallTriggerData& hit) {
  if (!alive(&Caster())) return;
  const SkillElemPositionType type = Position().m_type;
  if (type == SkillElemPositionType::FromTarget) {
    BLogger::EditorFatal("Invalid skill fire type: {0}, SkillId[{1}]", type, SkillId());
    return;
  }

  CreatFlyBulletParam param = StartAt(Caster());
  const bool isFromHitPoint = type == SkillElemPositionType::FromHitPoint;
  if (isFromHitPoint) {
    param.initPos = hit.hitPos + hit.hitNormal * Position().m_posOffsetNormal;
    param.fromCastBullet = false;
  }
  if (!AimFromSceneHit(param, hit)) return;

  // A thick bullet starts clear of the wall.
  const SkillBulletTestParam& test = m_elemData.m_bulletTestParam;
  if (isFromHitPoint && test.m_type == SkillBulletTestType::SphereRay) {
    // Done after aiming, because the shift follows the direction. That may be a whole difference
    // vector, hence the normalizing; a radius of 0.3 then shifts the start by 0.6.
    param.initPos += param.initForward.normalized() * (test.m_radius * 2);
  }
  FireVolley(BulletBase(), param);
}

bool SkillRepeatBulletHandle::AimFromSceneHit(CreatFlyBulletParam& param, const HitWallTriggerData& hit) const {
  switch (Position().m_fireDir) {
    case SkillBulletFireDir::FireAsNearEnemy: return AimAtNearestEnemy(param, nullptr) != nullptr;
    case SkillBulletFireDir::FireFromCasterToPoint:
      param.initForward = hit.hitPos - param.initPos;
      param.destPos = MoveUtil::AtHeight(hit.hitPos, MoveUtil::GroundHeight);
      return true;
    case SkillBulletFireDir::FireAsReflect:
      // An incoming (1, 0, -1) on a wall with normal (0, 0, 1) leaves as (1, 0, 1).
      param.initForward = TSVector::Reflect(hit.hitInDir, hit.hitNormal);
      return true;
    default: param.initForward = hit.hitNormal; return true;
  }
}

CreatFlyBulletParam SkillRepeatBulletHandle::StartAt(const ActorEntity& actor) const {
  return {.elemData = &m_elemData,
          .initPos = actor.DmPoint->GetDummyPosition(Position().m_shootPoint, Position().m_posOffset),
          .initForward = actor.Forward()};
}

ActorEntity* SkillRepeatBulletHandle::AimAtNearestEnemy(CreatFlyBulletParam& param, const ActorEntity* ignored) const {
  // Searches around param.initPos, so the start must be set before this call. Only the direction
  // is changed; a caller that wants param.target set does so itself.
  ActorEntity* enemy = Context().actorMgr->FindNearActor(param.initPos, ActorEntityHelper::GetEnemySide(&Caster()),
                                                         Position().m_distanceEnemy, ignored);
  if (enemy) param.initForward = MoveUtil::GetXZForward(enemy->Position(), param.initPos);
  return enemy;
}

}  // namespace BattleCore
