// The look-ups in the tables of dragon-soul gear that other systems need, or that take more than a key.
#pragma once

#include <cstdint>
#include <vector>

#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct LongHunEquipBootyConfig;
struct LongHunEquipConfig;
struct LongHunStoneConfig;
struct LongHunTaskConfig;
}  // namespace ResDef

namespace TzGame {

class LongHunConfigMgr : public Singleton<LongHunConfigMgr> {
 public:
  using TaskChain = std::vector<const ResDef::LongHunTaskConfig*>;

  const ResDef::LongHunEquipConfig* GetLongHunEquipCfg(uint32_t itemId) const;
  const ResDef::LongHunEquipBootyConfig* GetLongHunEquipBootyCfg(uint32_t bootyId) const;
  const ResDef::LongHunStoneConfig* GetLongHunStoneCfg(uint32_t stoneId) const;

  // Both keep the order of their table.
  std::vector<uint32_t> GetSkillIDList() const;
  // The tasks of one type are a chain.
  std::vector<TaskChain> GetTaskChains() const;
};

}  // namespace TzGame
