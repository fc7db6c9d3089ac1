// The element that does no damage itself, but raises the events on which a skill's repeat elements fire.
#pragma once

#include "BattleCore/combat/display/SkillElemData.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

NAMED_ENUM(SkillRuleEventType, int32_t, RuleEventNone, RuleLockTargetHitEvent, RuleHitGroundEvnet,
           RuleHitRandomTriggerHit, RuleSelectRandomEnemy, RuleSelfTrigger, RuleHitCasterRandomTriggerHit);
NAMED_ENUM(SkillElemRulePositionType, int32_t, FromCaster, FromTarget, FromLockTargetPos, FromHitPoint);
NAMED_ENUM(SkillSelfTriggerLoopType, int32_t, Once, Loop);

// A shot at the cast's target.
struct SkillRuleEventTriggerShoot {
  uint8_t m_shootId = 0;
};

// Scene hits at points scattered over the ground.
struct SkillRuleEventTriggerHitScene {
  uint8_t m_shootId = 0;
  SkillElemRulePositionType m_type = SkillElemRulePositionType::FromCaster;
  TSVector m_posOffset{};
  FP m_range = 1;
  FP m_triggerCount = 1;
};

// A further shot that follows a hit by chance.
struct SkillRuleEventHitRandomTriggerHit {
  FP m_random = FP::EN1;
  uint8_t m_shootId = 0;
};

// A shot at the nearest enemy, by chance, every m_durTime seconds.
struct SkillRuleEventSelectRandomEnemy {
  uint8_t m_shootId = 0;
  FP m_durTime = 1;
  FP m_randomRate = 1;
  FP m_distance = -1;  // negative: without limit
};

// An event on the caster, once or on a timer.
struct SkillRuleEventSelfTrigger {
  SkillSelfTriggerLoopType m_loopType = SkillSelfTriggerLoopType::Once;
  int32_t m_tickCount = -1;  // negative: without end
  bool m_runWhenTrigger = false;
  FP m_delayStartTime = 0;
  FP m_intervalTime = 1;
  FP m_coolTime = 0;
  FP m_randomRate = 1;
  int32_t m_triggerSelfId = 0;
};

struct SkillElemRuleEvent : SkillElemData {
  SkillRuleEventType m_eventType = SkillRuleEventType::RuleEventNone;
  SkillRuleEventTriggerShoot m_triggerShootEvent;
  SkillRuleEventTriggerHitScene m_triggerHitScene;
  SkillRuleEventHitRandomTriggerHit m_hitRandomTriggerHit;
  SkillRuleEventSelectRandomEnemy m_selectRandomEnemy;
  SkillRuleEventSelfTrigger m_selfTriggerEvent;
  bool m_isAddFaBaoTriggerRatio = false;  // the caster's treasure bonus is added to the chance
  int32_t m_triggerNeedCount = 0;         // from 2 on: only every n-th shot counts
};

}  // namespace BattleCore
