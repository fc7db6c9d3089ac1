// What every element of a skill has: the triggers that start, stop or repeat it.
#pragma once

#include "QorFixLib/FP.h"
#include "QorProtoBase/NamedEnum.h"

namespace BattleCore {

// A range element runs on the clock of one cast; a repeat element reacts to its own skill's events, a global one to
// those of the actor.
NAMED_ENUM(SkillElemTriggerType, int32_t, TriggerTypeRange, TriggerTypeRepeat, TriggerGlobalRepeat);
NAMED_ENUM(SkillTriggleEvent, int32_t, NoneEvent, TimeEvent, AnimStopEvent);
NAMED_ENUM(SkillRepeatTriggleEvent, int32_t, RepeatNoneEvent, ShootEvent, TranslateFinishEvent, HitSceneEvent,
           KillTarget, PlaySkill, KilledByOther, TriggerSelf, TriggerStartBattle, TriggerHitted);
NAMED_ENUM(SkillElemPositionType, int32_t, FromCaster, FromTarget, FromHitPoint);

// The start or the stop of a range element.
struct SkillTriggleParam {
  SkillTriggleEvent m_eventType = SkillTriggleEvent::NoneEvent;
  FP m_eventTime = 0;  // seconds of cast time
};

// The event on which a repeat element fires.
struct SkillRepeatTriggleParam {
  SkillRepeatTriggleEvent m_eventType = SkillRepeatTriggleEvent::RepeatNoneEvent;
  int32_t m_shootId = 0;  // a kill trigger with a negative id matches every shot
  int32_t m_triggerSelfId = 0;
  int32_t m_translateId = 0;
  bool m_isMissTriggle = true;       // a target that the shot missed counts too
  bool m_isDeadTriggle = true;       // and so does one that it killed
  int32_t m_buffStateIdTrigger = 0;  // kills count only in this buff state; 0: in any
  bool m_maskWall = true;
  bool m_maskGround = true;
  bool m_maskItem = true;
  FP m_startBattleDelayTime = 0;
  FP m_startBattleDurTime = 1;
  bool m_addHpTriggle = false;
  bool m_hittedMissTriggle = false;
  bool m_useSkillTrigger = false;  // reacts to casts of every skill but the main one, instead of the main one
  bool m_shieldGGCD = false;       // neither waits for the global cooldown nor starts it
};

struct SkillElemData {
  int32_t m_elemIndex = -1;        // of a sub-skill's elements, only those with a negative index join the main skill
  bool m_isMasterElement = false;  // in merged data: the element came from the main skill
  SkillElemTriggerType m_triggerType = SkillElemTriggerType::TriggerTypeRange;
  SkillTriggleParam m_triggleStart;
  SkillTriggleParam m_triggleStop;
  SkillRepeatTriggleParam m_triggleRepeat;

  bool IsRangeElement() const { return m_triggerType == SkillElemTriggerType::TriggerTypeRange; }

  // The cast time at which a range element starts; 0 when it does not start by the clock.
  FP StartTime() const {
    return m_triggleStart.m_eventType == SkillTriggleEvent::TimeEvent ? m_triggleStart.m_eventTime : FP(0);
  }
};

}  // namespace BattleCore
