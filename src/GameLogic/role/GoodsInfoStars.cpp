// The stars of a piece of equipment and the wake-up stages into which they fall.
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/role/GoodsInfo.h"
#include "GameProto/ResDef/EquipStarLvSuitConfig.h"
#include "GameProto/ResDef/EquipUpStarLvConfig.h"

namespace TzGame {
namespace {

std::span<const ResDef::EquipUpStarLvConfig> AllStarRows() { return Table<ResDef::EquipUpStarLvConfig>().All(); }

bool IsWakeUpPoint(uint32_t starLevel) { return Table<ResDef::EquipStarLvSuitConfig>().Find(starLevel) != nullptr; }

}  // namespace

uint32_t GoodsInfo::EquipMaxStarNum() const {
  const auto position = static_cast<uint32_t>(EquipPos());
  uint32_t maxStar = 0;
  for (const ResDef::EquipUpStarLvConfig& row : AllStarRows()) {
    if (position == 0 || row.EquipType == position) maxStar = std::max(maxStar, row.StarLv);
  }
  return maxStar;
}

int GoodsInfo::EquipWakeUpLv() const {
  const ResDef::EquipUpStarLvConfig* row = GetEquipUpStarLvConfig();
  return row != nullptr ? row->WakeUpLv : 0;
}

// Walks the table and not the stars, because the server may send any star level.
uint32_t GoodsInfo::EquipLastWakeUpStarLv() const {
  uint32_t last = 0;
  for (const ResDef::EquipStarLvSuitConfig& suit : Table<ResDef::EquipStarLvSuitConfig>()) {
    if (suit.SuitStarLv < m_equipStarLv) last = std::max(last, suit.SuitStarLv);
  }
  return last;
}

uint32_t GoodsInfo::EquipWakeUpStarLv() const {
  return IsWakeUpPoint(m_equipStarLv) ? m_equipStarLv : EquipLastWakeUpStarLv();
}

uint32_t GoodsInfo::EquipNextWakeUpStarLv() const {
  const uint32_t maxStar = EquipMaxStarNum();
  uint32_t star = m_equipStarLv;
  while (star < maxStar) {
    if (IsWakeUpPoint(++star)) break;
  }
  return star;
}

const ResDef::EquipUpStarLvConfig* GoodsInfo::GetEquipUpStarLvConfig() const {
  return ItemConfigMgr::Instance().GetEquipUpStarLvConfig(EquipPos(), m_equipStarLv);
}

const ResDef::EquipUpStarLvConfig* GoodsInfo::GetNextEquipUpStarLvConfig() const {
  return ItemConfigMgr::Instance().GetEquipUpStarLvConfig(EquipPos(), m_equipStarLv + 1);
}

const ResDef::EquipStarLvSuitConfig* GoodsInfo::GetEquipStarLvSuitConfig() const {
  return ItemConfigMgr::Instance().GetEquipStarLvSuitConfig(EquipWakeUpStarLv());
}

// The table has one row a star, so counting rows gives star levels.
void GoodsInfo::UpdateUpStarAttr() {
  const auto position = static_cast<uint32_t>(EquipPos());
  const int wakeUpLevel = EquipWakeUpLv();
  m_wakeUpMinStarLv = 0;
  m_wakeUpMaxStarLv = 0;
  for (const ResDef::EquipUpStarLvConfig& row : AllStarRows()) {
    if (row.EquipType != position) continue;
    if (row.WakeUpLv < wakeUpLevel) ++m_wakeUpMinStarLv;
    if (row.WakeUpLv <= wakeUpLevel) ++m_wakeUpMaxStarLv;
  }
}

}  // namespace TzGame
