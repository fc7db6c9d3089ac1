// What takes thought in the tables of meridians: last levels, titles, and what cultivation makes of a value.
#pragma once

#include "GameProto/ResDef/JingMaiChengHaoConfig.h"
#include "GameProto/ResDef/JingMaiExtraLevelConfig.h"
#include "GameProto/ResDef/JingMaiLevelConfig.h"
#include "GameProto/net/CSJingMaiEntry.h"

namespace TzGame {
namespace JingMaiCfgMgr {

// The rows that an entry stands at. One that was never cultivated has no extra row.
const ResDef::JingMaiLevelConfig* LevelOf(const net::CSJingMaiEntry& meridian);
const ResDef::JingMaiExtraLevelConfig* ExtraLevelOf(const net::CSJingMaiEntry& meridian);

const ResDef::JingMaiLevelConfig* GetJingMaiMaxLevelCfg(uint32_t meridianId);
// 0 for a meridian that can't be cultivated.
uint32_t GetExtraMaxLevel(uint32_t meridianId);

// The first title whose range holds the score, else the last.
const ResDef::JingMaiChengHaoConfig* GetCurChengHao(uint32_t score);

// A level's value with the growth of the entry's extra level.
float GrownValue(float value, const net::CSJingMaiEntry& meridian);

// How often the larger button tempers.
uint32_t MultipleTemperCount();

}  // namespace JingMaiCfgMgr
}  // namespace TzGame
