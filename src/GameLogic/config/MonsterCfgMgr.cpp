#include "GameLogic/config/MonsterCfgMgr.h"

#include <algorithm>

#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Text.h"

namespace TzGame {

using namespace ResDef;

struct MonsterCfgMgr::Tables {
  ResDictionary<uint32_t, MapItemCfg> sceneItems{&MapItemCfg::ItemID};
  ResDictionary<uint32_t, MonsterCfg> monsters{&MonsterCfg::MonsterID};
  ResList<WaterConfig> water;
};

MonsterCfgMgr::MonsterCfgMgr() : m_tables(std::make_unique<Tables>()) {}

MonsterCfgMgr::~MonsterCfgMgr() = default;

const MapItemCfg* MonsterCfgMgr::GetMapItemCfg(uint32_t itemId) const {
  return m_tables->sceneItems.TryGetValue(itemId);
}

const MonsterCfg* MonsterCfgMgr::GetMonsterCfg(uint32_t monsterId) const {
  return m_tables->monsters.TryGetValue(monsterId);
}

const WaterConfig* MonsterCfgMgr::GetWaterConfig(std::string_view waterKey) const {
  for (const WaterConfig& row : m_tables->water.Data()) {
    if (CheckSameWater(row.WaterKey, waterKey)) return &row;
  }
  return nullptr;
}

bool MonsterCfgMgr::CheckSameWater(std::string_view pattern, std::string_view key) {
  const std::u16string patternUnits = ToUtf16(pattern);
  const std::u16string keyUnits = ToUtf16(key);
  return std::equal(patternUnits.begin(), patternUnits.end(), keyUnits.begin(), keyUnits.end(),
                    [](char16_t wanted, char16_t given) { return wanted == given || wanted == u'_'; });
}

void MonsterCfgMgr::Clear() {
  m_tables->sceneItems.Clear();
  m_tables->monsters.Clear();
}

}  // namespace TzGame
