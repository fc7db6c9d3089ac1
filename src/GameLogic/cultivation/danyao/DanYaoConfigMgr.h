// How many of a pill may be eaten, and the tiers in which eating many of the same raises its bonus.
// The pills themselves are Table<DanYaoConfig>().
#pragma once

#include "GameProto/ResDef/SameDanYaoAttrAddConfig.h"

namespace TzGame::DanYaoConfigMgr {

// 0 for a role level that lies in none of the pill's bands.
uint32_t GetDanYaoItemLimitCnt(uint32_t danYaoItemId, uint32_t roleLevel);
// The highest tier that so many have reached; null below the first.
const ResDef::SameDanYaoAttrAddConfig* GetSameDanYaoAttrAddCfg(uint32_t danYaoItemId, uint32_t useCnt);
// The one to strive for, which is the last once all are reached; null for a pill without tiers.
const ResDef::SameDanYaoAttrAddConfig* GetNextTier(uint32_t danYaoItemId, uint32_t useCnt);

}  // namespace TzGame::DanYaoConfigMgr
