// How many of a pill a role may eat in all.
#pragma once

#include <cstdint>

#include "GameProto/ResDef/DanYaoMaxUseCntConfig.h"
#include "GameProto/Table.h"

namespace ResDef {

// 0 for a level that lies in none of the pill's bands.
inline uint32_t MostPills(uint32_t pillId, uint32_t roleLevel) {
  for (const auto* band : Table<DanYaoMaxUseCntConfig>().Where(&DanYaoMaxUseCntConfig::DanYaoItemID, pillId)) {
    if (band->MinLv <= roleLevel && roleLevel <= band->MaxLv) return band->MaxUseCnt;
  }
  return 0;
}

}  // namespace ResDef
