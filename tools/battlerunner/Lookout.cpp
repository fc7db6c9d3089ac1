/*
 * Judges which places on the ground are about to be hit. Watch has to run each tick before the
 * questions are asked: it remembers since when a foe has been casting and where the hero stood
 * then, how each bullet moves, and when the hero's own blow is in its swing. IsDangerous holds a
 * place against marks, swings, touch and bullets in turn. The eyes set how late danger is noticed
 * and whether signs other than marks count.
 */
#include "battlerunner/Lookout.h"

#include <algorithm>
#include <utility>

#include "BattleCore/combat/bullets/Bullet.h"
#include "BattleCore/combat/bullets/BulletMgr.h"
#include "BattleCore/combat/bullets/ShootPointBullet.h"
#include "BattleCore/combat/display/SkillDispData.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/Find.h"
#include "battlerunner/WarningMarks.h"

namespace BattleRunner {

using namespace BattleCore;

namespace {

constexpr FP kElbowRoom = FP::One / 4;
constexpr FP kRayHalfWidth = 1;  // with his own
// How long before a shot arrives a player gets out of its way.
constexpr int kShotSightTicks = 15;
constexpr FP kShotHalfWidth = FP::One / 2;
constexpr FP kHeroRadius = FP::One / 2;
constexpr FP kRoomEnough = 5;
// His own blow takes so long until it flies, and then until the next, in which a step costs him nothing.
constexpr FP kSwingSeconds = FP::One * 3 / 10;
constexpr FP kRecoverySeconds = FP::One * 3 / 10;

TSVector OnGround(const TSVector& place) { return {place.x, 0, place.z}; }

// Measures the distance to a stretch, not to an endless line. For a way of 4 along x and a place
// at 6, the share 24 / 16 = 1.5 is cut to 1, which leaves a distance of 2. A way of length zero
// makes it a circle around the start.
bool IsNearLine(const TSVector& place, const TSVector& start, const TSVector& way, FP reach) {
  const FP squaredLength = TSVector::Dot(way, way);
  const FP share = squaredLength > 0 ? TSVector::Dot(place - start, way) / squaredLength : FP(0);
  return (place - (start + way * std::clamp(share, FP(0), FP(1)))).magnitude() < reach;
}

FP ReachOf(const SkillElemShootPoint& blow) { return blow.m_shootTestParam.m_range.m_radiusOut + kHeroRadius; }

// Null while he casts nothing.
const SkillDispData* ShownCastOf(const ActorEntity& foe) {
  const SkillBaseConfg* config = foe.Caster ? foe.Caster->CurrSkillConfig() : nullptr;
  return config ? foe.Caster->GetSkillDispData(config->SkillDispID) : nullptr;
}

}  // namespace

void Lookout::Watch(const ActorEntity& hero) {
  const auto foes = ActorEntitySideFilter::EnemiesOf(hero.Side);
  for (const ActorEntity* foe : hero.Context().actorMgr->GetAllActors()) {
    if (!foes.IsMatch(foe->Side)) continue;
    // A dead foe counts as casting nothing, so his last blow is forgotten.
    const uint32_t skillId = foe->Caster && !foe->IsDied() ? foe->Caster->CurrSkillId() : 0;
    // Makes an entry for idle foes as well; IsDangerous needs it to consider their touch.
    Cast& cast = m_casts[foe->ActorID];
    // Time and target are kept from the tick in which the skill was first seen, so they stay put
    // while the cast goes on and the hero moves.
    if (cast.skillId != skillId) cast = {skillId, hero.Context().time, OnGround(hero.Position())};
  }
  // Built anew each tick, so bullets that are gone drop out. The old pointers serve as keys only
  // and are not followed.
  const std::map<const Bullet*, Shot> seenBefore = std::exchange(m_shots, {});
  for (const Bullet* bullet : hero.Context().bulletMgr->Bullets()) {
    const TSVector place = OnGround(bullet->transform.Position());
    // A bullet seen for the first time gets the present time and its own place, hence a step of
    // zero. One that moves from 3 to 3.5 has a step of 0.5.
    const Shot last = ValueOr(seenBefore, bullet, {hero.Context().time, place, {}});
    m_shots[bullet] = {last.seenTime, place, place - last.place};
    // A new bullet of his own means that the blow has left his hand. The next swing is set into
    // the future, and until then he is free to step.
    if (!seenBefore.contains(bullet) && bullet->GetCaster() == &hero) {
      m_swingTime = hero.Context().time + kRecoverySeconds;
    }
  }
  // Comes last, as the start of a cast outweighs a recovery set above. While he casts nothing the
  // time merely runs along, which IsStriking ignores.
  if (std::exchange(m_ownSkillId, hero.Caster->CurrSkillId()) == 0) m_swingTime = hero.Context().time;
}

// If his shot flies at 10.0, the swing counts from 10.3 to just before 10.6. In between, the
// difference is negative and he may move.
bool Lookout::IsStriking(const ActorEntity& hero) const {
  const FP swingSeconds = hero.Context().time - m_swingTime;
  return m_eyes.isTrained && m_ownSkillId != 0 && swingSeconds >= 0 && swingSeconds < kSwingSeconds;
}

bool Lookout::IsHitBy(const Bullet& bullet, const Shot& shot, const TSVector& place) const {
  if (const auto* area = dynamic_cast<const ShootPointBullet*>(&bullet)) {
    // An area is noticed only after the reaction time, counted from its first sight.
    return bullet.Context().time >= shot.seenTime + m_eyes.reactionSeconds &&
           (place - shot.place).magnitude() < ReachOf(area->ElemData()) + kElbowRoom;
  }
  // Extends the last step over the sight ticks: with 0.2 per tick, the 3 units ahead of the bullet
  // are dangerous. A bullet just seen has no step yet and threatens only its surroundings.
  return m_eyes.isTrained && bullet.GetTypeId() == EntityTypeDefine::EntityFlyBullet &&
         IsNearLine(place, shot.place, shot.step * kShotSightTicks, kShotHalfWidth);
}

// A blow without a mark shows from the moment at which the arm is raised.
bool Lookout::IsInSwing(const ActorEntity& foe, const Cast& cast, const TSVector& place) const {
  const SkillDispData* shown = ShownCastOf(foe);
  const FP castTime = foe.Context().time - cast.startTime;
  if (!shown || castTime < m_eyes.reactionSeconds) return false;
  return std::ranges::any_of(shown->m_allElemShootPoint, [&](const SkillElemShootPoint& blow) {
    // A blow stays dangerous for a quarter of a second after it falls; the elbow room serves as a
    // time here.
    if (!blow.IsRangeElement() || castTime > blow.StartTime() + kElbowRoom) return false;
    return (place - OnGround(foe.Position())).magnitude() < ReachOf(blow);
  });
}

bool Lookout::IsMarkedBy(const ActorEntity& foe, const Cast& cast, const TSVector& place) const {
  const SkillDispData* shown = ShownCastOf(foe);
  if (!shown || foe.Context().time < cast.startTime + m_eyes.reactionSeconds) return false;

  const TSVector from = OnGround(foe.Position());
  const bool isInRay = std::ranges::any_of(shown->m_allElemLineEffect, [&](const SkillElemLineEffect& line) {
    return IsNearLine(place, from, foe.Forward() * line.m_maxDistance, kRayHalfWidth);
  });
  return isInRay || std::ranges::any_of(shown->m_allElemEffect, [&](const SkillElemEffect& element) {
           const SkillEffectInfo& effect = element.m_effectInfo;
           const WarningMark* mark = FindIf(
               kWarningMarks, [&](const WarningMark& known) { return effect.m_templatePath.ends_with(known.effect); });
           if (!mark) return false;
           // Marks with a length and those of range elements start at the foe. Others lie where
           // the hero stood when the cast was first seen, so he can walk out of them.
           const TSVector start = mark->length > 0 || element.IsRangeElement() ? from : cast.target;
           const TSVector way = foe.Forward() * (mark->length * effect.m_scale);
           // The effect's scale stretches the mark but not the margin: radius 1.5 at scale 2
           // reaches 3.25.
           return IsNearLine(place, start, way, mark->radius * effect.m_scale + kElbowRoom);
         });
}

bool Lookout::IsDangerous(const ActorEntity& hero, const TSVector& place) const {
  const TSVector ground = OnGround(place);
  for (const ActorEntity* foe : hero.Context().actorMgr->GetAllActors()) {
    const auto cast = m_casts.find(foe->ActorID);
    // Watch records enemies only, so this also passes over the hero himself and his own side.
    if (cast == m_casts.end() || foe->IsDied()) continue;
    if (cast->second.skillId && IsMarkedBy(*foe, cast->second, ground)) return true;
    if (cast->second.skillId && m_eyes.isTrained && IsInSwing(*foe, cast->second, ground)) return true;
    const FP reach = hero.ConfigData.RuntimeCapusRadius + foe->ConfigData.RuntimeCapusRadius + kElbowRoom;
    const bool hurtsByTouch = foe->ConfigData.m_hasColliderDamage;
    if (hurtsByTouch && (OnGround(foe->Position()) - ground).magnitude() < reach) return true;
  }
  return std::ranges::any_of(hero.Context().bulletMgr->Bullets(), [&](const Bullet* bullet) {
    const auto shot = m_shots.find(bullet);
    // A bullet that appeared after the last Watch has no record and is not judged until the next
    // one.
    return shot != m_shots.end() && bullet->TargetSide().IsMatch(hero.Side) && IsHitBy(*bullet, shot->second, ground);
  });
}

FP Lookout::RoomAt(const ActorEntity& hero, const TSVector& place) const {
  // Distances beyond this make no difference, so a place far from all foes is no better than one
  // just far enough.
  FP room = kRoomEnough;
  // Untrained eyes find the same room everywhere, which leaves the choice to the order of the
  // search.
  if (!m_eyes.isTrained) return room;
  const auto foes = ActorEntitySideFilter::EnemiesOf(hero.Side);
  for (const ActorEntity* foe : hero.Context().actorMgr->GetAllActors()) {
    if (!foes.IsMatch(foe->Side) || foe->IsDied()) continue;
    room = std::min(room, (OnGround(foe->Position()) - OnGround(place)).magnitude());
  }
  return room;
}

}  // namespace BattleRunner
