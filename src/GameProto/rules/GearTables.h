// The tables of ordinary equipment, for code that is written once for every kind of gear.
#pragma once

#include "GameProto/ResDef/EquipRows.h"

namespace ResDef {

struct GearTables {
  using Level = EquipUpLevelConfig;
  using LevelBonus = EquipLvFixAttrConfig;
  using Prefix = EquipPrefixParamConfig;
  using Reforge = EquipReforgeConfig;
  using Star = EquipUpStarLvConfig;
  using Stone = StoneConfig;

  static const auto& MaterialsOf(const Star& star) { return star.EquipUpStarCostList; }
};

}  // namespace ResDef
