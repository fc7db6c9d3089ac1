/*
 * Runs a player's transformation from the start event to its end. The start event swaps the main
 * skill, adds the undying buff, fires the skills of the form and of the bonds, spends a use and
 * starts a timer that ticks once a second. The end comes from that timer or from the end event,
 * and both go through the same method, which takes back the buff, the main skill and the skills
 * learned for the duration. m_bianShenType holds the current form and is 0 after an end;
 * m_duringSkillList remembers what must be forgotten.
 */
#include "BattleCore/combat/actors/BianShenCmpt.h"

#include <utility>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/BianShenCfgMgr.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

void BianShenCmpt::Awake() {
  m_unDeadBuffId = BianShenCfgMgr::Instance().GetIntParam(BianShenFuncID::BianShenUnDeadBuffID);
  AddEventListener<ActorEntityEventType::ActorBianShenStart, &BianShenCmpt::OnActorBianShenStart>();
  AddEventListener<ActorEntityEventType::ActorBianShenEnd, &BianShenCmpt::ActorBianShenEnd>();
}

// The timer's callback captures this, so the timer must not outlive the component.
void BianShenCmpt::OnDestroy() {
  Context().timerMgr->DestroyTimer(m_countdown);
  Player().BuffMgr->RmvBuff(m_unDeadBuffId);
}

void BianShenCmpt::OnActorBianShenStart(uint32_t bianShenType) {
  m_bianShenType = bianShenType;
  const BianShenCfgMgr& configs = BianShenCfgMgr::Instance();
  const BianShenBaseConfig* form = configs.GetBianShenBaseConfig(bianShenType);
  // An unknown form stops here, before SpendUse, so it costs no use and starts no countdown.
  if (!form) return BLogger::Error("Invalid bianshen base config: {0}", bianShenType);

  Player().BuffMgr->AddBuff(m_unDeadBuffId, nullptr);
  Player().ChangeMainSkill({form->SkillID});
  if (form->LibrarySkillID != 0) LearnForTheDuration(form->LibrarySkillID);
  TriggerFormSkills(bianShenType, BianShenSkillTriggerType::BianShenStartTrigger);
  // The skills for the duration are also triggered at the start; what sets them apart is that
  // TriggerSkill notes their library skills for removal at the end.
  TriggerFormSkills(bianShenType, BianShenSkillTriggerType::BianShenDuringTrigger);
  TriggerBondSkills();
  // Applied once, after the form and the bonds have added their skills, so that one pass covers
  // them all.
  Player().Caster->SubSkills()->ApplyAllSubSkill();

  const uint32_t starLevel = SpendUse();
  Player().SendVisualEvent(EntityVisualEvent::ACTOR_BIANSHEN_START, bianShenType, VisualDelivery::Merged);
  const BianShenUpStarLvConfig* star = configs.GetBianShenUpStarLvConfig(bianShenType, starLevel);
  // A form of 10 seconds with 2 from its star level and 1.5 from the bonds gives 13.5, which the
  // countdown turns into 14. A star level without a row adds nothing.
  StartCountdown(form->BianShenTime + (star ? star->BianShenAddTime : FP::Zero) + Data().BianShenBondAddTime);
}

// The bonds give a chance that the use is free. Gives the form's star level.
uint32_t BianShenCmpt::SpendUse() {
  uint32_t starLevel = 1;
  for (BianShenEntry& slot : Data().BianShenEntrys) {
    if (static_cast<uint32_t>(slot.m_bianShenType) != m_bianShenType) continue;
    // With a rate of 0.25, a draw of 0.2 leaves the count alone and a draw of 0.6 takes one use.
    // The number is drawn even when the rate is 0, so skipping the draw would shift the later
    // results of the shared random source.
    if (Context().random.Next01() > Data().BianShenBondFreePlayRate) --slot.m_leftBianShenCount;
    starLevel = slot.m_bianShenStarLv;
  }
  // Stays 1 when no slot holds the form, and then no use is spent either.
  return starLevel;
}

// It counts whole seconds: 10.5 last for 11.
void BianShenCmpt::StartCountdown(FP seconds) {
  m_secondsLeft = seconds;
  // A start during a transformation finds the old timer still running; with two timers
  // m_secondsLeft would drop by 2 each second.
  Context().timerMgr->DestroyTimer(m_countdown);
  m_countdown = Context().timerMgr->CreateLoopTimer("BianShenStart timer", 1, [this] { UpdateTime(); });
}

void BianShenCmpt::UpdateTime() {
  m_secondsLeft -= 1;
  if (m_secondsLeft <= 0) ActorBianShenEnd();
}

// Reached from UpdateTime and from the end event. Destroying the timer first keeps it from ending
// the same transformation a second time after an early end.
void BianShenCmpt::ActorBianShenEnd() {
  Context().timerMgr->DestroyTimer(m_countdown);
  // The member is cleared at once, while the local copy still names the form for the end skills
  // and the visual event.
  const uint32_t bianShenType = std::exchange(m_bianShenType, 0);
  Player().BuffMgr->RmvBuff(m_unDeadBuffId);
  Player().RecoveryMainSkill();
  TriggerFormSkills(bianShenType, BianShenSkillTriggerType::BianShenEndTrigger);
  Player().Caster->SubSkills()->ApplyAllSubSkill();
  // The list is emptied before the loop runs, so the next transformation starts with none of these
  // skills noted.
  for (const uint32_t skillId : std::exchange(m_duringSkillList, {})) Player().ForgetLibrarySkill(skillId);
  Player().SendVisualEvent(EntityVisualEvent::ACTOR_BIANSHEN_END, bianShenType, VisualDelivery::MergedAtOnce);
}

void BianShenCmpt::TriggerFormSkills(uint32_t bianShenType, BianShenSkillTriggerType trigger) {
  // A form that is not in the player's slots has no skill list, so nothing fires; the rest of the
  // start or end goes on.
  const BianShenEntry* slot = Data().GetBianShenEntry(bianShenType);
  if (!slot) return;
  for (const uint32_t skillId : slot->m_allSkillIdList) {
    const BianShenSkillIDConfig* skill = BianShenCfgMgr::Instance().GetBianShenSkillIDConfig(skillId);
    if (skill && TriggerOf(*skill) == trigger) TriggerSkill(*skill);
  }
}

// These fire at every start, whatever their trigger says.
void BianShenCmpt::TriggerBondSkills() {
  for (const uint32_t skillId : Data().m_bianshenBondSkillIDList) {
    const BianShenSkillIDConfig* skill = BianShenCfgMgr::Instance().GetBianShenSkillIDConfig(skillId);
    if (skill && TriggerOf(*skill) != BianShenSkillTriggerType::InvalidTrigger) TriggerSkill(*skill);
  }
}

// An ID of 0 means that this part is absent, and one row can have all three parts. The trigger
// decides only how long a library skill is kept: start and end skills stay for good, the others
// until the end. The buff and the active skill are used whatever the trigger is, and
// ActorBianShenEnd does not undo them.
void BianShenCmpt::TriggerSkill(const BianShenSkillIDConfig& skill) {
  using enum BianShenSkillTriggerType;
  const BianShenSkillTriggerType trigger = TriggerOf(skill);
  if (skill.SkillLibraryID != 0) {
    if (trigger == BianShenStartTrigger || trigger == BianShenEndTrigger) {
      Player().LearnBianShenSkill(skill.SkillLibraryID, SkillLearning::ForGood);
    } else if (trigger == BianShenDuringTrigger) {
      LearnForTheDuration(skill.SkillLibraryID);
    }
  }
  if (skill.BuffID != 0) Player().BuffMgr->AddBuff(skill.BuffID, &Player());
  if (skill.ActiveSkillID != 0) Player().Caster->PlaySkill(skill.ActiveSkillID);
}

void BianShenCmpt::LearnForTheDuration(uint32_t librarySkillId) {
  Player().LearnBianShenSkill(librarySkillId, SkillLearning::ForNow);
  // A form and a bond can bring the same skill; it is noted once and so forgotten once.
  AppendOnce(m_duringSkillList, librarySkillId);
}

}  // namespace BattleCore
