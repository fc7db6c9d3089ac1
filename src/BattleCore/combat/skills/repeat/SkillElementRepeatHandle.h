// The base of the objects that act out one repeat element of one actor's skill, each time its event occurs.
#pragma once

#include <string>
#include <vector>

#include "BattleCore/combat/bullets/BulletParams.h"
#include "BattleCore/combat/display/SkillElemData.h"
#include "BattleCore/combat/skills/SkillShootUtil.h"
#include "BattleCore/combat/skills/SkillTriggleShootData.h"
#include "BattleCore/kernel/battle/FTimer.h"

namespace BattleCore {

class SkillPlayData;
class SkillRepeatMgr;
class SkillRepeatPlayData;

// A kind of handle has a `kName`, overrides the reactions that it has, and is listed in SkillRepeatPlayData's
// constructor.
class SkillElementRepeatHandle {
 public:
  SkillElementRepeatHandle(const SkillElementRepeatHandle&) = delete;
  SkillElementRepeatHandle& operator=(const SkillElementRepeatHandle&) = delete;
  virtual ~SkillElementRepeatHandle() = default;

  bool IsGlobal() const { return m_element.m_triggerType == SkillElemTriggerType::TriggerGlobalRepeat; }
  const SkillRepeatTriggleParam& Trigger() const { return m_element.m_triggleRepeat; }
  uint32_t SkillId() const;

  virtual void OnShootTarget(const SkillTriggleShootData& /*shootData*/) {}
  virtual void OnKillTarget(ActorEntity* /*target*/) {}
  virtual void OnKilled() {}
  virtual void OnHited(ActorEntity* /*attacker*/) {}
  virtual void OnTranslateFinish() {}
  virtual void OnHitScene(const HitWallTriggerData& /*hit*/) {}
  virtual void OnSelfTrigger() {}
  virtual void OnPlaySkill(const SkillPlayData& /*playData*/) {}
  virtual void OnStartBattle() {}

  // Fires OnStartBattle that many times. The first waits one delay more for each skill that was started before.
  void TriggerStartBattle(int32_t firingCount, int32_t skillsStartedBefore);
  void Destroy();

 protected:
  SkillElementRepeatHandle(SkillRepeatPlayData& playData, const SkillElemData& element)
      : m_playData(playData), m_element(element) {}

  virtual void OnDestroy() {}

  SkillRepeatMgr& RepeatMgr() const;
  BattleContext& Context() const;
  // May be dead or destroyed: its bullets fly on.
  ActorEntity& Caster() const;
  CreateBulletBaseParam BulletBase() const;

  // Visits the targets of the shot that the trigger accepts. A nested shot may refill the list meanwhile.
  template <class Visit>
  void ForEachTriggeringTarget(const SkillTriggleShootData& shootData, Visit visit) const {
    for (size_t i = 0; i < shootData.m_listTarget.size(); ++i) {
      const SkillShootTargetData target = shootData.m_listTarget[i];
      if (SkillShootUtil::CanTriggerTarget(Trigger(), target)) visit(target);
    }
  }

  // Whether the element would fire on the hits or kills of its own shot.
  static bool FiresOnShot(const SkillElemData& element, int32_t shootId);
  static constexpr const char* kOwnShotMistake = "无效的shootid, 触发的shootid和产生的shootid不能一样";

  SkillRepeatPlayData& m_playData;

 private:
  void StartBattleTimer(FP delay);

  const SkillElemData& m_element;
  int32_t m_maxStartBattleCount = 0;
  int32_t m_currStartBattleCount = 0;
  // A second start of the battle does not stop the timer of the first.
  std::vector<FTimer> m_startBattleTimers;
};

template <class Element>
class SkillTemplateRepeatHandle : public SkillElementRepeatHandle {
 public:
  SkillTemplateRepeatHandle(SkillRepeatPlayData& playData, const Element& element)
      : SkillElementRepeatHandle(playData, element), m_elemData(element) {}

  // What is wrong with the element; empty when nothing is. A kind with rules of its own hides this.
  static std::string CheckElementConfig(const Element& /*element*/, uint32_t /*skillId*/) { return {}; }

 protected:
  const Element& m_elemData;
};

}  // namespace BattleCore
