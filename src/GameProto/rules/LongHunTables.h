// The tables of dragon-soul gear, for code that is written once for every kind of gear.
#pragma once

#include "GameProto/ResDef/LongHunRows.h"

namespace ResDef {

struct LongHunTables {
  using Level = LongHunEquipUpLevelConfig;
  using LevelBonus = LongHunEquipLvFixAttrConfig;
  using Prefix = LongHunEquipPrefixParamConfig;
  using Reforge = LongHunEquipReforgeConfig;
  using Star = LongHunEquipUpStarLvConfig;
  using Stone = LongHunStoneConfig;

  static const auto& MaterialsOf(const Star& star) { return star.LongHunEquipUpStarCostList; }
};

}  // namespace ResDef
