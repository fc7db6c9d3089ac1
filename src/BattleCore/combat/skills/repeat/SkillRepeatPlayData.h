// The repeat elements of one skill of one actor.
#pragma once

#include <memory>
#include <vector>

#include "BattleCore/combat/skills/repeat/RepeatHandleLists.h"

namespace BattleCore {

class SkillRepeatMgr;
class SkillShootPointNumLimit;
struct SkillBaseConfg;
struct SkillDispData;

class SkillRepeatPlayData {
 public:
  // Global elements are listed with the manager, all others here.
  SkillRepeatPlayData(SkillRepeatMgr& repeatMgr, const SkillBaseConfg& config, const SkillDispData& dispData);
  ~SkillRepeatPlayData();
  void Destroy();

  SkillRepeatMgr& RepeatMgr() const { return m_repeatMgr; }
  const SkillBaseConfg& Config() const { return m_config; }
  uint32_t SkillId() const;
  RepeatHandleLists& OwnHandles() { return m_ownHandles; }

  // How often the attached skill was requested: the stack of its buffs, and the number of its opening shots.
  int32_t StackCount() const { return m_stackCount; }
  void AddStack() { ++m_stackCount; }

  // One for all of the skill's shoot points, with the duration that the first call names. They may outlive this.
  std::shared_ptr<SkillShootPointNumLimit> TryGetOrCreateShareLimit(FP hitDuration);

 private:
  template <class Handle, class Element>
  void AddHandles(const std::vector<Element>& elements);
  RepeatHandleLists& ListsOf(const SkillElementRepeatHandle& handle);

  SkillRepeatMgr& m_repeatMgr;
  const SkillBaseConfg& m_config;
  int32_t m_stackCount = 1;
  std::vector<std::unique_ptr<SkillElementRepeatHandle>> m_listHandle;
  RepeatHandleLists m_ownHandles;
  std::shared_ptr<SkillShootPointNumLimit> m_shareShootLimit;
};

}  // namespace BattleCore
