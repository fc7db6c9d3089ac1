// The tables of dragon-soul gear.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct LongHunEquipBootyConfig;
struct LongHunEquipConfig;
struct LongHunStoneConfig;
}  // namespace ResDef

namespace TzGame {

class LongHunConfigMgr : public Singleton<LongHunConfigMgr> {
 public:
  const ResDef::LongHunEquipConfig* GetLongHunEquipCfg(uint32_t /*itemId*/) { return nullptr; }
  const ResDef::LongHunEquipBootyConfig* GetLongHunEquipBootyCfg(uint32_t /*bootyId*/) { return nullptr; }
  const ResDef::LongHunStoneConfig* GetLongHunStoneCfg(uint32_t /*stoneId*/) { return nullptr; }
};

}  // namespace TzGame
