// Summons: their skills, models, speed, AI and time on the field.
#pragma once

#include "GameProto/BattleCore/SummonAwakeConfig.h"
#include "GameProto/BattleCore/SummonBaseConfig.h"
#include "GameProto/BattleCore/SummonSkillConfig.h"
#include "GameProto/BattleCore/SummonStoveConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

// What is not found reads as 0, and a speed as 1.
class SummonConfigMgr : public Singleton<SummonConfigMgr> {
 public:
  SummonConfigMgr();

  uint32_t GetSummonSkillID(uint32_t summonID, uint32_t skillType, uint32_t level) const;
  // In seconds.
  uint32_t GetSummonTime(uint32_t stoveLevel) const;
  uint32_t GetBaseModelID(uint32_t summonID) const;
  uint32_t GetAwakeModelID(uint32_t summonID, uint32_t awakeType, uint32_t level) const;
  FP GetSummonSpeed(uint32_t summonID) const;
  uint32_t GetSummonAI(uint32_t summonID, int32_t index) const;

 private:
  ResList<SummonSkillConfig> m_skills;
  ResList<SummonAwakeConfig> m_awakenings;
  ResDictionary<uint32_t, SummonStoveConfig> m_stoves{&SummonStoveConfig::StoveLv};
  ResDictionary<uint32_t, SummonBaseConfig> m_summons{&SummonBaseConfig::SummonID};
};

}  // namespace BattleCore
