// Hell levels: the five-element skills that groups of chosen skills activate, and the monsters' additions.
#pragma once

#include "BattleCore/kernel/config/RowGroup.h"
#include "GameProto/BattleCore/MonsterWuXingAddAttrConfig.h"
#include "GameProto/BattleCore/RandomSkillLibGroupConfig.h"
#include "GameProto/BattleCore/WuXingSkillActiveAddAttrConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

class HellLevelCfgMgr : public Singleton<HellLevelCfgMgr> {
 public:
  std::span<const WuXingSkillActiveAddAttrConfig> GetWuXingSkillActiveAddAttrCfgs() const {
    return m_activations.RawList();
  }
  RowGroup<RandomSkillLibGroupConfig> GetRandomSkillLibGroupCfgList(int32_t groupId) const {
    return m_skillGroups.Find(groupId);
  }
  const MonsterWuXingAddAttrConfig* GetMonsterWuXingAddAttrConfig(uint32_t levelId, uint32_t wuXingType) const {
    return m_monsterAdditions.TryGetValue(ResBinUtil::Make64Key(levelId, wuXingType));
  }

 private:
  // The key only serves to refuse a table in which a group stands twice.
  ResDictionary<int32_t, WuXingSkillActiveAddAttrConfig> m_activations{
      &WuXingSkillActiveAddAttrConfig::RandomSkillLibGroupID};
  ResDictionaryList<int32_t, RandomSkillLibGroupConfig> m_skillGroups{
      &RandomSkillLibGroupConfig::RandomSkillLibGroupID};
  ResDictionary<uint64_t, MonsterWuXingAddAttrConfig> m_monsterAdditions{
      KeyOfTwo(&MonsterWuXingAddAttrConfig::LevelID, &MonsterWuXingAddAttrConfig::WuXingType)};
};

}  // namespace BattleCore
