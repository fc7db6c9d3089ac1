// The component through which an actor uses skills: it checks and charges a request, then drives the cast to its end.
#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "BattleCore/combat/skills/SkillCooldowns.h"
#include "BattleCore/kernel/actor/ActorEntityCmpt.h"
#include "BattleCore/kernel/actor/ActorState.h"
#include "QorFixLib/TSVector.h"

namespace BattleCore {

class SkillPlayData;
class SkillRepeatMgr;
class SubSkillMgr;
struct SkillBaseConfg;
struct SkillDispData;

struct PlaySkillOptions {
  bool forceCaster = false;  // while another skill plays, wait for its end instead of being refused
  bool checkCd = true;       // refuse when MP are short or the cooldown runs; both are charged either way
  bool isZhaoShi = false;    // the player asked for it as a move
};

// An active skill is played in person, one at a time; an attached skill starts all its elements at once and runs
// beside everything else until it is stopped.
class SkillCaster : public ActorEntityCmpt {
 public:
  static constexpr const char* kName = "SkillCaster";

  SkillCaster();
  ~SkillCaster() override;

  void PlaySkill(uint32_t skillId, ActorEntity* targetActor = nullptr, PlaySkillOptions options = {});
  // Active skills only; neither checks nor charges MP and cooldown.
  void PlaySkillToDestPosition(uint32_t skillId, const TSVector& destPosition);
  // Stops the current cast; casts in their back phase and attached ones go on.
  void StopSkill();

  // He still turns towards its target; cast again, it is only aimed anew.
  bool IsAiming(uint32_t skillId) const;
  // A skill is playing and another one already waits.
  bool IsBusySkill() const { return m_currPlayData && m_waitNextSkill.skillId != 0; }
  bool CanPlayActiveSkill() const;
  // The active skill that aims or is in its front phase; 0 and null when there is none.
  uint32_t CurrSkillId() const;
  const SkillBaseConfg* CurrSkillConfig() const;

  bool IsSkillInCD(uint32_t skillId) const;
  // The skill exists, and neither MP nor a cooldown would have it refused in the next tick, when a command
  // given now will run. A refusal is logged.
  bool IsSkillReady(uint32_t skillId) const;
  // The share of the cooldown that is left: 1 at its start, 0 when the skill is ready.
  FP GetSkillCDPercent(uint32_t skillId) const;

  // The normal attack, whose speed follows the attack speed.
  void SetMainSkillId(uint32_t skillId);
  SubSkillMgr& CreateSubSkillMgr();
  // Null until created.
  SubSkillMgr* SubSkills() { return m_subSkillMgr.get(); }
  // With the sub-skills merged in, when it is the main skill's.
  const SkillDispData* GetSkillDispData(int32_t skillDispId) const;
  // Drops the skill's repeat elements; the next cast builds them anew.
  void ReloadSkillDisp(uint32_t skillId);

  SkillRepeatMgr& RepeatTriggerMgr() { return *m_repeatSkillMgr; }
  // The shots of a skill counted so far by its rule events that act on every n-th one.
  int32_t& SkillPlayCount(uint32_t skillId) { return m_skillPlayCounts[skillId]; }

  void Awake() override;
  void FixedUpdate() override;
  void OnDestroy() override;
  void OnVisualReady() override;

 private:
  struct QueuedSkill {
    uint32_t skillId = 0;
    ActorEntity* target = nullptr;
    bool isZhaoShi = false;
  };

  void OnActorStateChanged(ActorStateID oldState, ActorStateID newState);
  bool IsCostFreeBattle() const;
  bool CheckMpAndCooldown(const SkillBaseConfg& config, FP time) const;
  void CostMpAndAddCD(const SkillBaseConfg& config);
  void PlayAttachedSkill(const SkillBaseConfg& config);
  void RequestDuringCast(uint32_t skillId, ActorEntity* targetActor, PlaySkillOptions options);
  SkillPlayData* BeginActiveCast(const SkillBaseConfg& config);
  SkillPlayData* AllocPlayData(const SkillBaseConfg& config);
  FP MainSkillSpeedScale() const;
  void DoPlaySkill(SkillPlayData& play, PlaySkillOptions options);
  void EnterFrontPhase(SkillPlayData& play);
  void SetCurrPlayData(SkillPlayData* play);
  void UpdateCurrentCast();
  void UpdateAimRotate(SkillPlayData& play);
  void UpdateRunningCasts();
  void PlayQueuedSkill();
  void StopAllSkill();

  std::vector<SkillPlayData*> m_listRunPlay;  // every cast not yet freed, in order of their start
  SkillPlayData* m_currPlayData = nullptr;
  QueuedSkill m_waitNextSkill;
  uint32_t m_mainSkillId = 0;
  FP m_mainSkillBaseDurTime;
  SkillCooldowns m_cooldowns;
  std::unique_ptr<SkillRepeatMgr> m_repeatSkillMgr;
  std::unique_ptr<SubSkillMgr> m_subSkillMgr;
  std::unordered_map<uint32_t, int32_t> m_skillPlayCounts;
};

}  // namespace BattleCore
