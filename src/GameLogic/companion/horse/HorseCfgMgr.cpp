/*
 * Answers questions about the mount's skill books and skill places by searching the config tables
 * on each call. It keeps no state, and a search that finds no row gives 0.
 */
#include "GameLogic/companion/horse/HorseCfgMgr.h"

#include <algorithm>

#include "GameProto/ResDef/HorseLevelConfig.h"
#include "GameProto/ResDef/HorseSkillActiveConfig.h"
#include "GameProto/ResDef/HorseSkillComposeItemConfig.h"
#include "GameProto/ResDef/HorseSkillConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

using namespace ResDef;

// Of several rows for one book or group, the last one holds, here and in the next two.
uint32_t HorseCfgMgr::GetSkillIDByBook(uint32_t itemId) {
  // Without this, id 0 would match any skill row whose ItemID is 0 and pass for a book.
  if (itemId == 0) return 0;
  const auto skills = Table<HorseSkillConfig>().Where(&HorseSkillConfig::ItemID, itemId);
  return skills.empty() ? 0 : skills.back()->SkillID;
}

uint32_t HorseCfgMgr::GetHorseGroupID(uint32_t itemId) {
  const auto books = Table<HorseSkillComposeItemConfig>().Where(&HorseSkillComposeItemConfig::ItemID, itemId);
  return books.empty() ? 0 : books.back()->GroupID;
}

uint32_t HorseCfgMgr::GetCanActiveNum(uint32_t activeGroupId) {
  const auto groups = Table<HorseSkillActiveConfig>().Where(&HorseSkillActiveConfig::ActiveGroupID, activeGroupId);
  return groups.empty() ? 0 : groups.back()->CanActiveNum;
}

// Takes the maximum over the whole table, so it doesn't rely on the last level having the most
// places.
uint32_t HorseCfgMgr::MaxLearnSkillNum() {
  uint32_t most = 0;
  for (const HorseLevelConfig& level : Table<HorseLevelConfig>()) most = std::max<uint32_t>(most, level.MaxSkillNum);
  return most;
}

uint32_t HorseCfgMgr::GetMinLevelLearnSkillNum(uint32_t placeCount) {
  const auto levels =
      Table<HorseLevelConfig>().Where(&HorseLevelConfig::MaxSkillNum, static_cast<uint16_t>(placeCount));
  if (levels.empty()) return 0;
  // With 2 places at level 10 and 3 at levels 20 and 30, asking for 3 gives 20.
  return (*std::ranges::min_element(levels, {}, &HorseLevelConfig::Level))->Level;
}

}  // namespace TzGame
