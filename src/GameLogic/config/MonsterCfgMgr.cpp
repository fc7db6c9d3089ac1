/*
 * Looks monsters and scene items up by id, and water tiles by a pattern match over the rows in
 * table order. Where two water patterns fit the same key, the earlier row hides the later one.
 */
#include "GameLogic/config/MonsterCfgMgr.h"

#include <algorithm>

#include "GameProto/Table.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

using namespace ResDef;

const MapItemCfg* MonsterCfgMgr::GetMapItemCfg(uint32_t itemId) const { return Table<MapItemCfg>().Get(itemId); }

const MonsterCfg* MonsterCfgMgr::GetMonsterCfg(uint32_t monsterId) const { return Table<MonsterCfg>().Get(monsterId); }

const WaterConfig* MonsterCfgMgr::GetWaterConfig(std::string_view waterKey) const {
  for (const WaterConfig& row : Table<WaterConfig>()) {
    if (CheckSameWater(row.WaterKey, waterKey)) return &row;
  }
  return nullptr;
}

bool MonsterCfgMgr::CheckSameWater(std::string_view pattern, std::string_view key) {
  // Comparing UTF-16 units lets an underscore stand for a Chinese character, which takes several
  // bytes in UTF-8.
  const std::u16string patternUnits = ToUtf16(pattern);
  const std::u16string keyUnits = ToUtf16(key);
  // Lengths must agree: "a_c" fits "abc" but not "ac". An underscore in the key has no special
  // meaning.
  return std::equal(patternUnits.begin(), patternUnits.end(), keyUnits.begin(), keyUnits.end(),
                    [](char16_t wanted, char16_t given) { return wanted == given || wanted == u'_'; });
}

void MonsterCfgMgr::Clear() {
  Table<MapItemCfg>().Reload();
  Table<MonsterCfg>().Reload();
}

}  // namespace TzGame
