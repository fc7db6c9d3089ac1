/*
 * Looks up bead types and link steps in the config tables. Both look-ups return null when no row
 * fits, so callers must test the result.
 */
#include "GameLogic/treasure/lingqi/LingQiConfigMgr.h"

#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/Table.h"

namespace TzGame {

using ResDef::LingZhuLianXieConfig;

const ResDef::LingZhuTypeConfig* LingQiConfigMgr::GetLingZhuTypeConfig(
    uint32_t type, EnumField<ResDef::ColorQuality, uint32_t> quality) const {
  return Table<ResDef::LingZhuTypeConfig>().Find(type, quality.number);
}

const LingZhuLianXieConfig* LingQiConfigMgr::GetLingZhuLianXieConfig(uint32_t needLevel,
                                                                     ResDef::ColorQuality needQuality) const {
  // Several steps can share a level and differ in quality, so the level narrows the rows and the
  // loop picks the one with exactly that quality.
  for (const LingZhuLianXieConfig* step :
       Table<LingZhuLianXieConfig>().Where(&LingZhuLianXieConfig::NeedLingZhuLv, needLevel)) {
    if (step->NeedLingZhuQua == needQuality) return step;
  }
  return nullptr;
}

}  // namespace TzGame
