// The client's view of monsters, scene items and water tiles.
#pragma once

#include <cstdint>
#include <string_view>

#include "GameProto/ResDef/MapItemCfg.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/ResDef/WaterConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class MonsterCfgMgr : public Singleton<MonsterCfgMgr> {
 public:
  // A miss is logged.
  const ResDef::MapItemCfg* GetMapItemCfg(uint32_t itemId) const;
  const ResDef::MonsterCfg* GetMonsterCfg(uint32_t monsterId) const;

  // The first row whose pattern fits the key; a miss is silent.
  const ResDef::WaterConfig* GetWaterConfig(std::string_view waterKey) const;
  // An underscore in the pattern stands for any one character.
  static bool CheckSameWater(std::string_view pattern, std::string_view key);

  // Scene items and monsters are read again.
  void Clear();
};

}  // namespace TzGame
