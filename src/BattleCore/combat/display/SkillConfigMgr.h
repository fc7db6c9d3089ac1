// The battle's skill tables: base records, sub-skills, random skills, martial-art levels and global cooldown groups.
#pragma once

#include <unordered_map>
#include <vector>

#include "BattleCore/kernel/config/RowGroup.h"
#include "GameProto/BattleCore/GCDConfig.h"
#include "GameProto/BattleCore/RandomSkillConfig.h"
#include "GameProto/BattleCore/RandomSkillLibraryConfig.h"
#include "GameProto/BattleCore/SkillBaseConfg.h"
#include "GameProto/BattleCore/SubSkillAttrConfig.h"
#include "GameProto/BattleCore/SubSkillConfg.h"
#include "GameProto/BattleCore/WuXueLevelUpConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

// A lookup that finds nothing gives null or 0, and logs that unless it says otherwise.
class SkillConfigMgr : public Singleton<SkillConfigMgr> {
 public:
  SkillConfigMgr();

  const SkillBaseConfg* GetSkillBaseConfig(uint32_t skillId);
  int32_t GetSkillDispIdBySkillId(uint32_t skillId);
  // The duration of the skill's main animation.
  FP GetSkillBaseDurTime(uint32_t skillId);
  // Silent for group 0, which most skills have and which needs no row.
  const GCDConfig* GetSkillGCDCfg(uint32_t id) { return id == 0 ? m_gcdGroups.Find(id) : m_gcdGroups.TryGetValue(id); }

  const SubSkillConfg* GetSubSkillConfig(uint32_t skillId) { return m_subSkills.TryGetValue(skillId); }
  // The row of the highest stack count reached, or the first row. Silent.
  const SubSkillAttrConfig* GetSubSkillAttrConfig(uint32_t skillId, int32_t stackNum) const;

  const RandomSkillLibraryConfig* GetRandomSkillLibraryConfigById(uint32_t id);
  // In file order. Silent.
  RowGroup<RandomSkillConfig> GetRandomSkillCfgList(uint32_t chapterId, uint32_t difficult);
  const WuXueLevelUpConfig* GetWuXueLevelUpCfg(uint32_t wuxueId, uint32_t level);

 private:
  void AddSubSkillAttr(const SubSkillAttrConfig& row);

  ResDictionary<uint32_t, SkillBaseConfg> m_skills{&SkillBaseConfg::SkillID};
  ResDictionary<uint32_t, GCDConfig> m_gcdGroups{&GCDConfig::ID};
  ResDictionary<uint32_t, SubSkillConfg> m_subSkills{&SubSkillConfg::SkillID};
  // Each sub-skill's rows, in strictly rising stack count.
  std::unordered_map<uint32_t, std::vector<SubSkillAttrConfig>> m_subSkillAttrs;
  ResDictionary<uint32_t, RandomSkillLibraryConfig> m_randomSkillLibrary{&RandomSkillLibraryConfig::ID};
  ResDictionaryList<uint64_t, RandomSkillConfig> m_randomSkills{
      KeyOfTwo(&RandomSkillConfig::ChapterID, &RandomSkillConfig::Difficult)};
  ResDictionary<uint64_t, WuXueLevelUpConfig> m_wuXueLevels{
      KeyOfTwo(&WuXueLevelUpConfig::ID, &WuXueLevelUpConfig::Level)};
};

}  // namespace BattleCore
