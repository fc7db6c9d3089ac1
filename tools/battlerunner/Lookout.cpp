#include "battlerunner/Lookout.h"

#include <algorithm>
#include <string_view>

#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"

namespace BattleRunner {

using namespace BattleCore;

namespace {

constexpr FP kElbowRoom = FP::One / 4;
// The marks as content/Effect draws them, in metres.
constexpr FP kCircleRadius = FP::One * 3 / 2;
constexpr FP kLaneLength = 6;
constexpr FP kLaneHalfWidth = FP::One * 3 / 4;
constexpr FP kRayHalfWidth = FP::One * 3 / 4;
// How far ahead of a shot a player gets out of its way.
constexpr FP kShotSight = 3;
constexpr FP kShotHalfWidth = FP::One / 2;

TSVector OnGround(const TSVector& place) { return {place.x, 0, place.z}; }

bool IsNearLine(const TSVector& place, const TSVector& start, const TSVector& way, FP reach) {
  const FP squaredLength = TSVector::Dot(way, way);
  const FP share = squaredLength > 0 ? TSVector::Dot(place - start, way) / squaredLength : FP(0);
  return (place - (start + way * std::clamp(share, FP(0), FP(1)))).magnitude() < reach;
}

bool Shows(const SkillEffectInfo& effect, std::string_view mark) { return effect.m_templatePath.ends_with(mark); }

}  // namespace

void Lookout::Watch(const ActorEntity& hero) {
  const auto foes = ActorEntitySideFilter::EnemiesOf(hero.Side);
  for (const ActorEntity* foe : hero.Context().actorMgr->GetAllActors()) {
    if (!foes.IsMatch(foe->Side)) continue;
    const uint32_t skillId = foe->Caster && !foe->IsDied() ? foe->Caster->CurrSkillId() : 0;
    Cast& cast = m_casts[foe->ActorID];
    if (cast.skillId != skillId) cast = {skillId, hero.Context().time, OnGround(hero.Position())};
  }
}

bool Lookout::IsMarkedBy(const ActorEntity& foe, const Cast& cast, const TSVector& place) const {
  const SkillBaseConfg* config = foe.Caster ? foe.Caster->CurrSkillConfig() : nullptr;
  const SkillDispData* shown = config ? foe.Caster->GetSkillDispData(config->SkillDispID) : nullptr;
  if (!shown || foe.Context().time < cast.startTime + m_eyes.reactionSeconds) return false;

  const TSVector from = OnGround(foe.Position());
  const bool isInRay = std::ranges::any_of(shown->m_allElemLineEffect, [&](const SkillElemLineEffect& line) {
    return IsNearLine(place, from, foe.Forward() * line.m_maxDistance, kRayHalfWidth);
  });
  return isInRay || std::ranges::any_of(shown->m_allElemEffect, [&](const SkillElemEffect& element) {
           const SkillEffectInfo& effect = element.m_effectInfo;
           if (Shows(effect, "eff_warn_lane")) {
             const FP reach = kLaneHalfWidth * effect.m_scale + kElbowRoom;
             return IsNearLine(place, from, foe.Forward() * (kLaneLength * effect.m_scale), reach);
           }
           const TSVector centre = element.IsRangeElement() ? from : cast.target;
           return Shows(effect, "eff_warn_circle") &&
                  (place - centre).magnitude() < kCircleRadius * effect.m_scale + kElbowRoom;
         });
}

bool Lookout::IsDangerous(const ActorEntity& hero, const TSVector& place) const {
  const TSVector ground = OnGround(place);
  for (const ActorEntity* foe : hero.Context().actorMgr->GetAllActors()) {
    const auto cast = m_casts.find(foe->ActorID);
    if (cast == m_casts.end() || foe->IsDied()) continue;
    if (cast->second.skillId && IsMarkedBy(*foe, cast->second, ground)) return true;
    const FP reach = hero.ConfigData.RuntimeCapusRadius + foe->ConfigData.RuntimeCapusRadius + kElbowRoom;
    const bool hurtsByTouch = foe->ConfigData.m_hasColliderDamage;
    if (hurtsByTouch && (OnGround(foe->Position()) - ground).magnitude() < reach) return true;
  }
  if (!m_eyes.seeShots) return false;
  return std::ranges::any_of(hero.Context().bulletMgr->Bullets(), [&](const Bullet* shot) {
    if (!shot->TargetSide().IsMatch(hero.Side)) return false;
    const TSVector from = OnGround(shot->transform.Position());
    // Of a blow that falls from above: its mark is there as long as it is.
    if (shot->GetTypeId() == EntityTypeDefine::EntityShootPointBullet) {
      return (ground - from).magnitude() < kCircleRadius + kElbowRoom;
    }
    return shot->GetTypeId() == EntityTypeDefine::EntityFlyBullet &&
           IsNearLine(ground, from, shot->transform.Forward() * kShotSight, kShotHalfWidth);
  });
}

}  // namespace BattleRunner
