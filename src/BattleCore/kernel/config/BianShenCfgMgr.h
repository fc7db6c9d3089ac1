// The players' transformations (BianShen): forms, stars, skills, bonds, and parameters by BianShenFuncID.
#pragma once

#include "BattleCore/kernel/config/ParamTable.h"
#include "GameProto/BattleCore/BianShenBaseConfig.h"
#include "GameProto/BattleCore/BianShenBondLevelConfig.h"
#include "GameProto/BattleCore/BianShenParamConfig.h"
#include "GameProto/BattleCore/BianShenSkillIDConfig.h"
#include "GameProto/BattleCore/BianShenUpStarLvConfig.h"
#include "GameProto/ResDef/BianShenFuncID.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

using ResDef::BianShenFuncID;

// When a transformation skill takes effect.
enum class BianShenSkillTriggerType : uint8_t {
  // The values count up from 0 in this order, so 3 is the end trigger and 4 the start trigger.
  // TriggerOf casts the table's number straight to them, so reordering the members would change
  // what existing rows mean.
  InvalidTrigger,
  FightingTrigger,  // always, if its form is taken into the battle
  ActiveTrigger,    // always
  BianShenEndTrigger,
  BianShenStartTrigger,
  BianShenDuringTrigger,
};

// The cast has no range check: a number above 5 comes through as a value without a name, so a
// switch over the result has to cope with that.
inline BianShenSkillTriggerType TriggerOf(const BianShenSkillIDConfig& skill) {
  return static_cast<BianShenSkillTriggerType>(skill.BianShenSkillTriggerType);
}

// Each kind of row has its own dictionary, while the parameters come through the ParamTable base.
// The getters hand out pointers to rows, null if there is no such row.
class BianShenCfgMgr : public Singleton<BianShenCfgMgr>, public ParamTable {
 public:
  BianShenCfgMgr() : ParamTable(&BianShenParamConfig::BianShenFuncID, &BianShenParamConfig::FuncVal) {}

  const BianShenBaseConfig* GetBianShenBaseConfig(uint32_t bianShenType) const {
    return m_forms.TryGetValue(bianShenType);
  }
  const BianShenSkillIDConfig* GetBianShenSkillIDConfig(uint32_t skillId) const {
    return m_skills.TryGetValue(skillId);
  }
  // The type goes into the key first and the star second, the same order in which m_stars names
  // its columns. Swapped arguments would still compile but ask for another row.
  const BianShenUpStarLvConfig* GetBianShenUpStarLvConfig(uint32_t bianShenType, uint32_t starLv) const {
    return m_stars.TryGetValue(ResBinUtil::Make64Key(bianShenType, starLv));
  }
  const BianShenBondLevelConfig* GetBianShenBondLevelConfig(int32_t id, int32_t level) const {
    return m_bonds.TryGetValue(id, level);
  }

 private:
  ResDictionary<uint32_t, BianShenBaseConfig> m_forms{&BianShenBaseConfig::BianShenType};
  ResDictionary<uint32_t, BianShenSkillIDConfig> m_skills{&BianShenSkillIDConfig::BianShenSkillID};
  ResDictionary<uint64_t, BianShenUpStarLvConfig> m_stars{
      KeyOfTwo(&BianShenUpStarLvConfig::BianShenType, &BianShenUpStarLvConfig::StarLv)};
  // Bonds are keyed by two separate signed numbers, id and then level, not by one packed 64-bit
  // key as the stars are.
  ResDictionary2<int32_t, int32_t, BianShenBondLevelConfig> m_bonds{&BianShenBondLevelConfig::BondID,
                                                                    &BianShenBondLevelConfig::BondLevel};
};

}  // namespace BattleCore
