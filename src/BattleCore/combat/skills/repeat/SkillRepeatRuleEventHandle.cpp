/*
 * Filters events before acting on them: a test of the cooldown, for some events also of the
 * caster's life, and for shots a count. What passes either runs the rule through m_comm or, for a
 * RuleHit type on its matching event, draws a chance and raises a new shot from m_shootData. The
 * cooldown is recorded only after a rule that succeeded or a chance shot that was raised.
 */
#include "BattleCore/combat/skills/repeat/SkillRepeatRuleEventHandle.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/combat/skills/repeat/SkillRepeatPlayData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/move/MoveUtil.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "QorProtoBase/Format.h"

namespace BattleCore {

std::string SkillRepeatRuleEventHandle::CheckElementConfig(const SkillElemRuleEvent& element, uint32_t skillId) {
  const bool isChanceShot = element.m_eventType == SkillRuleEventType::RuleHitRandomTriggerHit ||
                            element.m_eventType == SkillRuleEventType::RuleHitCasterRandomTriggerHit;
  // A chance shot raised under the id that triggers it would set off this same element once more.
  if (isChanceShot && element.m_triggerType == SkillElemTriggerType::TriggerTypeRepeat &&
      FiresOnShot(element, element.m_hitRandomTriggerHit.m_shootId)) {
    return Format("TriggerShootId is same as generate shootId, SKillID[{0}]", skillId);
  }
  return {};
}

void SkillRepeatRuleEventHandle::OnShootTarget(const SkillTriggleShootData& shootData) {
  // The order matters: a shot during the cooldown or from a dead caster is not counted.
  if (!IsAliveAndReady() || !CountShot()) return;
  if (m_elemData.m_eventType != SkillRuleEventType::RuleHitRandomTriggerHit) {
    TriggerRuleWithoutTarget();
  } else if (RollChanceShot()) {
    // The chance shot goes to the same targets as the shot that set it off.
    m_shootData.m_listTarget = shootData.m_listTarget;
    RaiseChanceShot();
  }
}

void SkillRepeatRuleEventHandle::OnKillTarget(ActorEntity* target) {
  if (!IsAliveAndReady() || !SkillShootUtil::CanTriggerKillTarget(Trigger(), target)) return;
  if (m_elemData.m_eventType == SkillRuleEventType::RuleHitRandomTriggerHit) {
    FireChanceShotAt(target);
  } else {
    TriggerRuleWithoutTarget();
  }
}

void SkillRepeatRuleEventHandle::OnHited(ActorEntity* attacker) {
  if (IsInGCD()) return;
  if (m_elemData.m_eventType == SkillRuleEventType::RuleHitCasterRandomTriggerHit) {
    FireChanceShotAt(attacker);
  } else {
    TriggerRuleWithoutTarget();
  }
}

void SkillRepeatRuleEventHandle::OnPlaySkill(const SkillPlayData& playData) {
  if (IsAliveAndReady()) TriggerRule(&playData);
}

void SkillRepeatRuleEventHandle::OnTranslateFinish() {
  if (IsAliveAndReady()) TriggerRule();
}

void SkillRepeatRuleEventHandle::OnKilled() {
  // A test for a living caster would block the event of its own death.
  if (!IsInGCD()) TriggerRule();
}

void SkillRepeatRuleEventHandle::OnStartBattle() {
  if (!IsInGCD()) TriggerRule();
}

bool SkillRepeatRuleEventHandle::IsInGCD() const {
  return !IgnoresGCD() && RepeatMgr().GCDMgr.IsInGCD(m_playData.Config().GCDID, Context().time);
}

void SkillRepeatRuleEventHandle::RecordGCD() const {
  if (!IgnoresGCD()) RepeatMgr().GCDMgr.RecordGCD(m_playData.Config().GCDID, Context().time);
}

bool SkillRepeatRuleEventHandle::IsAliveAndReady() const { return !ActorEntityHelper::IsDied(&Caster()) && !IsInGCD(); }

// Whether this is the n-th shot. All rule elements of the skill share one count.
bool SkillRepeatRuleEventHandle::CountShot() const {
  // A need of 0 or 1 passes and leaves the shared count alone.
  if (m_elemData.m_triggerNeedCount < 2) return true;
  int32_t& count = Caster().Caster->SkillPlayCount(SkillId());
  // With a need of 3, the first two shots return false at counts 1 and 2, and the third resets the
  // count to 0 and passes.
  if (++count < m_elemData.m_triggerNeedCount) return false;
  count = 0;
  return true;
}

void SkillRepeatRuleEventHandle::TriggerRule(const SkillPlayData* playData) {
  // A rule that reports failure costs no cooldown, so the next event may try again.
  if (m_comm.Trigger(playData)) RecordGCD();
}

// Hits and kills set off only the rules that choose their own target.
void SkillRepeatRuleEventHandle::TriggerRuleWithoutTarget() {
  const SkillRuleEventType rule = m_elemData.m_eventType;
  if (rule == SkillRuleEventType::RuleSelectRandomEnemy || rule == SkillRuleEventType::RuleSelfTrigger) TriggerRule();
}

// Unlike the other rules it draws even for a certainty.
bool SkillRepeatRuleEventHandle::RollChanceShot() const {
  // Tested before the draw, so a dead caster uses up no random number and later draws are not
  // shifted.
  if (ActorEntityHelper::IsDied(&Caster())) return false;
  return Context().random.Next01() <= m_comm.Chance(m_elemData.m_hitRandomTriggerHit.m_random);
}

void SkillRepeatRuleEventHandle::FireChanceShotAt(ActorEntity* target) {
  if (!target || !RollChanceShot()) return;
  const TSVector toTarget = MoveUtil::GetXZForward(target->Position(), Caster().Position());
  // A target standing on the caster gives no usable direction, so the fixed forward vector takes
  // its place.
  m_shootData.Set(target, m_shootData.m_shootId, toTarget.sqrMagnitude() > FP::EN5 ? toTarget : TSVector::forward);
  RaiseChanceShot();
}

// All that the shot sets off happens before the cooldown starts.
void SkillRepeatRuleEventHandle::RaiseChanceShot() {
  RepeatMgr().TriggerShootEvent(SkillId(), m_shootData);
  RecordGCD();
}

}  // namespace BattleCore
