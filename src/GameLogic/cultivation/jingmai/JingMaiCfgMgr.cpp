/*
 * Looks up rows of the meridian tables for an entry or an id and derives a few values from them.
 * Nothing is kept between calls. A null row means that the tables hold none, and GrownValue relies
 * on this: an entry without an extra row keeps its plain value.
 */
#include "GameLogic/cultivation/jingmai/JingMaiCfgMgr.h"

#include <algorithm>

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace JingMaiCfgMgr {

using ResDef::JingMaiExtraLevelConfig;
using ResDef::JingMaiLevelConfig;

const JingMaiLevelConfig* LevelOf(const net::CSJingMaiEntry& meridian) {
  return Table<JingMaiLevelConfig>().Get(meridian.JingMaiID, meridian.JingMaiLv);
}

const JingMaiExtraLevelConfig* ExtraLevelOf(const net::CSJingMaiEntry& meridian) {
  return Table<JingMaiExtraLevelConfig>().Find(meridian.JingMaiID, meridian.JingMaiExtraLv);
}

const JingMaiLevelConfig* GetJingMaiMaxLevelCfg(uint32_t meridianId) {
  for (const JingMaiLevelConfig& row : Table<JingMaiLevelConfig>().All()) {
    if (row.JingMaiID == meridianId && row.LvFull == 1) return &row;
  }
  return nullptr;
}

uint32_t GetExtraMaxLevel(uint32_t meridianId) {
  uint32_t highest = 0;
  for (const JingMaiExtraLevelConfig* row :
       Table<JingMaiExtraLevelConfig>().Where(&JingMaiExtraLevelConfig::JingMaiID, meridianId)) {
    // A later full row replaces an earlier one, so the result goes by table order.
    if (row->ExtraLvFull == 1) highest = row->JingMaiExtraLv;
  }
  return highest;
}

const ResDef::JingMaiChengHaoConfig* GetCurChengHao(uint32_t score) {
  const std::span<const ResDef::JingMaiChengHaoConfig> titles = Table<ResDef::JingMaiChengHaoConfig>().All();
  for (const ResDef::JingMaiChengHaoConfig& title : titles) {
    // Both ends belong to the range. A score that no range holds falls through to the last title.
    if (title.MinScore <= score && score <= title.MaxScore) return &title;
  }
  return titles.empty() ? nullptr : &titles.back();
}

float GrownValue(float value, const net::CSJingMaiEntry& meridian) {
  const JingMaiExtraLevelConfig* extra = ExtraLevelOf(meridian);
  // The factor is a share of the value: 200 with a factor of 0.25 becomes 250.
  return extra ? value + value * extra->GrowthFactor : value;
}

uint32_t MultipleTemperCount() {
  const int count = IntParam(ResDef::FuncIdDef::JingMaiDaTongMulityCount);
  // The floor comes before the cast, since a negative parameter would turn into a huge unsigned
  // count.
  return static_cast<uint32_t>(std::max(count, 1));
}

}  // namespace JingMaiCfgMgr
}  // namespace TzGame
