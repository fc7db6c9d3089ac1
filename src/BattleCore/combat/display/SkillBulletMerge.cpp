/*
 * Rewrites the main skill's bullets in two passes. The first applies the modifiers to each master
 * bullet in place; the second adds bouncing bullets, which are copied from a bullet that already
 * has those changes. An added bullet is tied to its source by shoot ids: it starts on a hit of the
 * source's shot, and elements that react to that shot are copied to react to the new one. Added
 * elements are not master elements, so later modifiers neither change nor copy them.
 */
#include "BattleCore/combat/display/SkillBulletMerge.h"

#include <algorithm>

#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/display/SkillDispClone.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore::SkillBulletMerge {

namespace {

// Shots that merging invents get ids above those that authors use.
constexpr int32_t kFirstMergedShootId = 101;
// A sequence's element outlives its last volley by this much.
constexpr FP kSequenceStopMargin = 5 * FP::EN2;

void ScaleDamage(SkillImpactData& impact, const SubSkillAttrConfig& subAttr) {
  // Multiplies what is there, so several modifiers on one bullet compound: two with a ratio of 0.5
  // leave a quarter.
  impact.m_damageRatio *= subAttr.DamageRatio;
  impact.m_fiveEleDamageRatio *= subAttr.FiveEleDamageRatio;
}

void AddBulletDir(SkillBulletGroup& group, SkillFixedBulletDir direction, const SubSkillAttrConfig& subAttr) {
  // An automatic group becomes a fixed one that starts with a single forward bullet at full
  // damage, so the original shot is kept beside the added direction.
  if (group.m_groupType == SkillBulletFireGroupType::DirAuto) {
    group.m_groupType = SkillBulletFireGroupType::DirFixed;
    group.m_fixedDir = {SkillFixedBulletDir::DirForward};
    group.m_fixDirDamageRatio = {FP(1)};
    group.m_fixDirFiveEleDamageRatio = {FP(1)};
    group.m_fixDirParallelBulletNum = {1};
  }

  // If the direction is missing, index equals the old size, which is just where push_back puts it.
  const size_t index = std::ranges::find(group.m_fixedDir, direction) - group.m_fixedDir.begin();
  if (index == group.m_fixedDir.size()) group.m_fixedDir.push_back(direction);
  // Must come before the lines below, which use index in the three parallel lists and need them as
  // long as m_fixedDir.
  AlignDirectionLists(group);

  group.m_fixDirDamageRatio[index] *= subAttr.DamageRatio;
  group.m_fixDirFiveEleDamageRatio[index] *= subAttr.FiveEleDamageRatio;
  // Adding DirForward to a group that was automatic, with an AddCount of 2, gives 1 + 2 = 3
  // parallel bullets.
  group.m_fixDirParallelBulletNum[index] += subAttr.AddCount;
}

void AddSeqBulletCount(SkillElemBullet& bullet, int32_t addCount) {
  SkillBulletData& data = bullet.m_bulletData;
  data.m_seqTimeBulletNum += addCount;
  if (!bullet.IsRangeElement()) return;
  // The stop time must move along with the count, or the added volleys would be cut off. With 3
  // volleys, 2 added and an interval of 0.2, the element stops 5 * 0.2 = 1 plus the margin after
  // its start.
  const FP duration = data.m_seqTimeBulletNum * data.m_seqTimeBulletInterval + kSequenceStopMargin;
  bullet.m_triggleStop = {SkillTriggleEvent::TimeEvent, bullet.StartTime() + duration};
}

void AddBulletEffect(SkillBulletData& data, const SkillBulletEffect& added) {
  for (auto* effect : {&data.m_bulletEffect, &data.m_bulletEffect2, &data.m_bulletEffect3, &data.m_bulletEffect4}) {
    // An empty template path marks a free slot; the first free one is taken.
    if (effect->m_templatePath.empty()) {
      *effect = added;
      return;
    }
  }
  BLogger::Warning("all four effects of the bullet are in use, not added: {0}", added.m_templatePath);
}

void ChangeBullet(SkillElemBullet& bullet, const SubSkillAttrConfig& subAttr, const SkillSubElemBullet& modifier) {
  switch (modifier.m_changeType) {
    case SkillBulletModifyType::AddBulletDir:
      AddBulletDir(bullet.m_bulletData.m_fireGroup, modifier.m_addBulletDir.m_bulletDir, subAttr);
      break;
    case SkillBulletModifyType::AddBulletHitScene:
      bullet.m_bulletData.m_sceneReflectCount += subAttr.AddCount;
      ScaleDamage(bullet.m_impactData, subAttr);
      break;
    case SkillBulletModifyType::HitThrough:
      bullet.m_bulletData.m_hitActorType = SkillBulletHitActorType::HitThrough;
      ScaleDamage(bullet.m_impactData, subAttr);
      break;
    case SkillBulletModifyType::AddSeqBulletCount:
      AddSeqBulletCount(bullet, subAttr.AddCount);
      ScaleDamage(bullet.m_impactData, subAttr);
      break;
    case SkillBulletModifyType::AddBulletEffect:
      AddBulletEffect(bullet.m_bulletData, modifier.m_addBulletEffect);
      break;
    case SkillBulletModifyType::AddReflectTargetCount:
      break;  // adds a bullet of its own, once all other changes are made
  }
}

bool ReactsToHitsOf(const SkillElemData& element, int32_t shootId) {
  const SkillRepeatTriggleParam& trigger = element.m_triggleRepeat;
  // A kill by the shot counts as well as a hit.
  const bool onHit = trigger.m_eventType == SkillRepeatTriggleEvent::ShootEvent ||
                     trigger.m_eventType == SkillRepeatTriggleEvent::KillTarget;
  return element.m_triggerType == SkillElemTriggerType::TriggerTypeRepeat && onHit && trigger.m_shootId == shootId;
}

// Whatever the main skill does on a hit of one shot, it now does on a hit of the new shot too.
void CloneHitRelatedElements(SkillDispData& dest, int32_t shootId, int32_t newShootId) {
  const auto extend = [&](auto& elements) {
    // The count is fixed beforehand because the loop appends to the list that it walks. Elements
    // are reached by index, since push_back may move them and leave references dangling.
    const size_t oldCount = elements.size();
    for (size_t i = 0; i < oldCount; ++i) {
      if (!elements[i].m_isMasterElement || !ReactsToHitsOf(elements[i], shootId)) continue;
      auto copy = Clone(elements[i]);
      // Keeps the copy out of later rounds, so a second bouncing bullet copies only the main
      // skill's own elements.
      copy.m_isMasterElement = false;
      copy.m_triggleRepeat.m_shootId = newShootId;
      elements.push_back(std::move(copy));
    }
  };
  extend(dest.m_allRuleEvent);
  extend(dest.m_allElemEffect);
  extend(dest.m_allElemShootPoint);
  extend(dest.m_allElemBullet);
  extend(dest.m_allElemTranslate);
  extend(dest.m_allElemBuff);
  extend(dest.m_allElemClear);
  extend(dest.m_allElemShakeCamera);
  extend(dest.m_allElemSound);
  extend(dest.m_allElemLineEffect);
  extend(dest.m_allElemLightChain);
}

int32_t NextFreeShootId(const SkillDispData& dispData) {
  // With 7 as the highest id in use the result is 101; once a bullet has 101, the next one gets
  // 102.
  int32_t shootId = kFirstMergedShootId;
  for (const SkillElemBullet& bullet : dispData.m_allElemBullet)
    shootId = std::max(shootId, bullet.m_impactData.m_shootId + 1);
  return shootId;
}

// A bullet like the given one that starts where that one hits and bounces from enemy to enemy.
SkillElemBullet MakeReflectBullet(const SkillElemBullet& source, int32_t shootId, int32_t reflectCount, FP distance) {
  SkillElemBullet bullet = Clone(source);
  bullet.m_isMasterElement = false;
  bullet.m_triggerType = SkillElemTriggerType::TriggerTypeRepeat;
  bullet.m_triggleRepeat.m_eventType = SkillRepeatTriggleEvent::ShootEvent;
  // The new bullet waits for the source's shot but carries its own id, so its hits can be told
  // apart and do not start it again.
  bullet.m_triggleRepeat.m_shootId = source.m_impactData.m_shootId;
  bullet.m_impactData.m_shootId = shootId;

  SkillBulletData& data = bullet.m_bulletData;
  data.m_flyBack = false;
  data.m_reflectEnemyCount = reflectCount;
  data.m_hitActorType = SkillBulletHitActorType::HitReflect;
  data.m_reflectEnemyDistance = distance;
  data.m_position.m_fireDir = SkillBulletFireDir::FireAsNearEnemy;
  data.m_position.m_distanceEnemy = distance;
  data.m_position.m_type = SkillElemPositionType::FromTarget;
  data.m_position.m_shootPoint = SkillCoreDummyPoint::DM_ACTOR_S_BREAST;
  return bullet;
}

void AddBulletForReflectActor(SkillDispData& dest, int32_t reflectCount, FP distance) {
  // Takes the first master bullet that is not itself set off by a repeat trigger; without one,
  // nothing is added.
  const auto source = std::ranges::find_if(dest.m_allElemBullet, [](const SkillElemBullet& bullet) {
    return bullet.m_isMasterElement && bullet.m_triggerType != SkillElemTriggerType::TriggerTypeRepeat;
  });
  if (source == dest.m_allElemBullet.end()) return;

  // Read before push_back, which may move the list's elements and make source invalid.
  const int32_t shootId = source->m_impactData.m_shootId;
  const int32_t newShootId = NextFreeShootId(dest);
  dest.m_allElemBullet.push_back(MakeReflectBullet(*source, newShootId, reflectCount, distance));
  CloneHitRelatedElements(dest, shootId, newShootId);
}

}  // namespace

void Merge(SkillDispData& dest, const SubSkillAttrConfig& subAttr, std::span<const SkillSubElemBullet> modifiers) {
  // No bullets may be added in this loop, since growing the list would break the iteration.
  for (SkillElemBullet& bullet : dest.m_allElemBullet) {
    if (!bullet.m_isMasterElement) continue;
    for (const SkillSubElemBullet& modifier : modifiers) ChangeBullet(bullet, subAttr, modifier);
  }
  // Runs last so that the copies take over the directions, effects and damage ratios set above,
  // whatever the order of the modifiers.
  for (const SkillSubElemBullet& modifier : modifiers) {
    if (modifier.m_changeType == SkillBulletModifyType::AddReflectTargetCount)
      AddBulletForReflectActor(dest, subAttr.AddCount, modifier.m_addBulletReflectTarget.m_reflectDistance);
  }
}

}  // namespace BattleCore::SkillBulletMerge
