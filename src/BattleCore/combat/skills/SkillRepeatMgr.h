// Fires one actor's repeat elements on the events of the battle: on-hit effects, chain shots, counter-attacks.
#pragma once

#include <memory>
#include <vector>

#include "BattleCore/combat/display/SkillElemData.h"
#include "BattleCore/combat/skills/SkillGCDMgr.h"
#include "BattleCore/combat/skills/SkillTimer.h"
#include "BattleCore/combat/skills/SkillTriggleShootData.h"
#include "BattleCore/combat/skills/SkillVisualInterfaces.h"
#include "BattleCore/combat/skills/repeat/RepeatHandleLists.h"

namespace BattleCore {

class BattleContext;
class SkillPlayData;
class SkillRepeatPlayData;
struct SkillBaseConfg;
struct SkillDispData;

// A skill's repeat elements are built at its first cast and stay. They fire inside the trigger calls and may raise
// further triggers, which complete first. The manager outlives its actor for as long as the actor's bullets fly.
class SkillRepeatMgr {
 public:
  explicit SkillRepeatMgr(ActorEntity& ownActor);
  ~SkillRepeatMgr();

  ActorEntity* OwnActor() const { return &m_ownActor; }
  BattleContext& Context() const;
  bool IsDestroyed() const { return m_destroy; }
  void SetMainSkillId(uint32_t skillId) { m_mainSkillId = skillId; }

  // Nothing happens when the skill's elements are built already.
  void CreateRepeatSkill(const SkillBaseConfg& config, const SkillDispData& dispData);
  void AddRepeatSkillStack(uint32_t skillId);
  void DestroyRepeatSkill(uint32_t skillId);

  void TriggerShootEvent(uint32_t skillId, const SkillTriggleShootData& shootData);
  void TriggerKillTargetEvent(uint32_t skillId, int32_t shootId, ActorEntity* target);
  void TriggerTranslateFinEvent(uint32_t skillId, int32_t translateId);
  void TriggerHitSceneEvent(uint32_t skillId, const HitWallTriggerData& hit);
  // A hit on the ground from above.
  void TriggerHitSceneEvent(uint32_t skillId, int32_t shootId, const TSVector& hitPos);
  void TriggerSelfEvent(uint32_t skillId, int32_t eventId);
  void TriggerPlaySkillEvent(const SkillPlayData& playData);
  void TriggerBeHitEvent(ActorEntity* caster, const DamageInfo& damageInfo);
  void TriggleKilledByOtherEvent();
  // One counter runs through all players, so that their opening skills fire one after the other.
  void TriggerStartBattle(int32_t& triggerSkillCount);

  void AddBulletCnt() { ++m_bulletRefCount; }
  void DecBulletCnt() { --m_bulletRefCount; }
  // Ends the manager now, or on the first tick after its last bullet.
  void DestoryFromActor();
  // At the end of a battle no such tick comes any more.
  static void DestroyWaitingManagers(BattleContext& context);

  SkillRepeatVisualInterface VisualInter;
  SkillGCDMgr GCDMgr;
  RepeatHandleLists GlobalHandles;

 private:
  template <class Dispatch>
  void Trigger(Dispatch dispatch);
  template <class Dispatch>
  void TriggerForSkill(uint32_t skillId, Dispatch dispatch);
  template <class Fire>
  void FireGlobalsOnMainSkill(uint32_t skillId, SkillRepeatTriggleEvent event, Fire fire);
  SkillRepeatPlayData* FindRepeatPlayData(uint32_t skillId) const;
  void CheckCanDestroy();
  void Destroy();

  ActorEntity& m_ownActor;
  std::vector<std::unique_ptr<SkillRepeatPlayData>> m_listRepeat;  // in order of first cast
  uint32_t m_mainSkillId = 0;
  int32_t m_bulletRefCount = 0;
  bool m_destroy = false;
  SkillTimer m_checkDestroyTimer;
  // One record for all reports: a nested scene hit changes what the outer one's remaining handles see.
  HitWallTriggerData m_hitWallTriggerData;
};

}  // namespace BattleCore
