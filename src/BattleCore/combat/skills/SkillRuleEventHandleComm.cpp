/*
 * Carries out one rule-event element by raising events on the caster's repeat manager under
 * m_skillId. Trigger picks the handler by event type: the lock-target rule and one kind of ground
 * rule read the cast's data, while the enemy and self rules roll a chance through RollChance
 * instead. Between calls the object keeps the time of the last self trigger and the shot record of
 * the enemy rule.
 */
#include "BattleCore/combat/skills/SkillRuleEventHandleComm.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SkillPlayData.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

// True does not mean that an event was raised: a hit rule without a target or centre, and a self
// trigger that fails its roll or is cooling down, still give true. A failed roll of the enemy rule
// gives false.
bool SkillRuleEventHandleComm::Trigger(const SkillPlayData* playData) {
  if (!alive(&m_caster)) return false;
  switch (m_elemData.m_eventType) {
    case SkillRuleEventType::RuleLockTargetHitEvent: TriggerHitLockTarget(playData); return true;
    case SkillRuleEventType::RuleHitGroundEvnet: TriggerHitGroundEvent(playData); return true;
    case SkillRuleEventType::RuleSelectRandomEnemy: return TriggerSelectEnemy();
    case SkillRuleEventType::RuleSelfTrigger: TriggerSelfEvent(); return true;
    default: return false;
  }
}

FP SkillRuleEventHandleComm::Chance(FP baseChance) const {
  if (!m_elemData.m_isAddFaBaoTriggerRatio) return baseChance;
  // The bonus is added, not multiplied, and the sum is not capped: 0.9 with a bonus of 0.2 gives
  // 1.1, which RollChance takes as certain.
  return baseChance + m_caster.Data->AttrData().RuleAddFaBaoTriggerRatio;
}

// A certainty takes no draw.
bool SkillRuleEventHandleComm::RollChance(FP baseChance) const {
  const FP chance = Chance(baseChance);
  // Whether a draw is taken depends on the chance, so changing this order shifts the results of
  // later draws from the battle's generator.
  return chance >= 1 || m_caster.Context().random.Next01() <= chance;
}

void SkillRuleEventHandleComm::TriggerHitLockTarget(const SkillPlayData* playData) const {
  ActorEntity* target = playData ? playData->targetActor : nullptr;
  if (ActorEntityHelper::IsDied(target)) return;
  // A local record, so shots raised while this one is handled cannot overwrite it, unlike
  // m_selectShootData.
  SkillTriggleShootData shot;
  shot.Set(target, m_elemData.m_triggerShootEvent.m_shootId, target->Position() - m_caster.Position());
  m_caster.Caster->RepeatTriggerMgr().TriggerShootEvent(m_skillId, shot);
}

void SkillRuleEventHandleComm::TriggerHitGroundEvent(const SkillPlayData* playData) const {
  std::optional<TSVector> center = GroundEventCenter(playData);
  if (!center) return;
  // Flattened before the branch, so single and scattered events alike lie at ground height; the
  // scatter offsets have a y of 0.
  center->y = MoveUtil::GroundHeight;

  const SkillRuleEventTriggerHitScene& rule = m_elemData.m_triggerHitScene;
  SkillRepeatMgr& repeatMgr = m_caster.Caster->RepeatTriggerMgr();
  // Without a range there is one event at the centre and m_triggerCount is not read. With a range,
  // every event draws its own point, and a count of 0 raises none.
  if (rule.m_range <= 0) {
    repeatMgr.TriggerHitSceneEvent(m_skillId, rule.m_shootId, *center);
    return;
  }
  for (int32_t i = 0; i < rule.m_triggerCount; ++i) {
    repeatMgr.TriggerHitSceneEvent(m_skillId, rule.m_shootId, RandomPointInSight(*center));
  }
}

std::optional<TSVector> SkillRuleEventHandleComm::GroundEventCenter(const SkillPlayData* playData) const {
  const SkillRuleEventTriggerHitScene& rule = m_elemData.m_triggerHitScene;
  if (rule.m_type == SkillElemRulePositionType::FromCaster) return m_caster.transform.TransformPoint(rule.m_posOffset);
  if (rule.m_type != SkillElemRulePositionType::FromLockTargetPos) return std::nullopt;
  if (playData) return playData->lockTargetPos;
  BLogger::Error("playdata is null, forbid FromLockTargetPos");
  return std::nullopt;
}

// A point behind a wall is pulled back to the wall.
TSVector SkillRuleEventHandleComm::RandomPointInSight(const TSVector& center) const {
  BattleContext& context = m_caster.Context();
  const TSVector2 draw = context.random.RandomInsideCircle(m_elemData.m_triggerHitScene.m_range);
  const TSVector offset(draw.x, 0, draw.y);
  const FP distance = offset.magnitude();
  // Too short to divide by, so the point is used without a wall test.
  if (distance < FP::EN3) return center + offset;

  const TSVector direction = offset / distance;
  PhyHitInfo wall;
  const bool isBlocked =
      context.world->Raycast(center, direction, distance, ActorEntityLayer::GetAllSceneColliderLayerMask(), wall);
  // A draw of (3, 4) has distance 5 and direction (0.6, 0, 0.8); a wall at 2 gives centre + (1.2,
  // 0, 1.6).
  return center + (isBlocked ? direction * wall.distance : offset);
}

bool SkillRuleEventHandleComm::TriggerSelectEnemy() {
  const SkillRuleEventSelectRandomEnemy& rule = m_elemData.m_selectRandomEnemy;
  if (!RollChance(rule.m_randomRate) || m_caster.IsDied()) return false;

  ActorEntity* enemy = m_caster.Context().actorMgr->FindNearActor(
      m_caster.Position(), ActorEntityHelper::GetEnemySide(&m_caster), rule.m_distance, nullptr);
  // Finding no enemy in range still counts as carried out; only the shot is left out.
  if (enemy) {
    m_selectShootData.Set(enemy, rule.m_shootId, enemy->Position() - m_caster.Position());
    m_caster.Caster->RepeatTriggerMgr().TriggerShootEvent(m_skillId, m_selectShootData);
  }
  return true;
}

void SkillRuleEventHandleComm::TriggerSelfEvent() {
  const SkillRuleEventSelfTrigger& rule = m_elemData.m_selfTriggerEvent;
  if (!RollChance(rule.m_randomRate)) return;

  const FP now = m_caster.Context().time;
  // With a cool-down of 5 and a last trigger at 12, time 16.9 is refused and 17 passes. The roll
  // comes earlier, so a refused call may still have used up a draw, and a failed roll leaves the
  // cool-down as it was.
  if (rule.m_coolTime > FP::EN3 && m_lastTriggerTime + rule.m_coolTime > now) return;
  // Set before the event is raised, so a trigger nested inside it already finds the cool-down
  // running.
  m_lastTriggerTime = now;
  m_caster.Caster->RepeatTriggerMgr().TriggerSelfEvent(m_skillId, rule.m_triggerSelfId);
}

}  // namespace BattleCore
