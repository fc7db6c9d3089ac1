// The stars of a piece of equipment and the wake-up stages into which they fall.
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/role/GoodsInfo.h"
#include "GameLogic/role/StarStages.h"
#include "GameProto/ResDef/EquipStarLvSuitConfig.h"
#include "GameProto/ResDef/EquipUpStarLvConfig.h"

namespace TzGame {
namespace {

// This is built anew for each question from the position and the present star level, so the
// answers follow the record without a cache to refresh.
StarStages<ResDef::EquipUpStarLvConfig, ResDef::EquipStarLvSuitConfig> StagesOf(const GoodsInfo& piece) {
  return {static_cast<uint32_t>(piece.EquipPos()), piece.EquipStarLv()};
}

}  // namespace

uint32_t GoodsInfo::EquipMaxStarNum() const { return StagesOf(*this).TopStar(); }

int GoodsInfo::EquipWakeUpLv() const { return StagesOf(*this).Stage(); }

uint32_t GoodsInfo::EquipLastWakeUpStarLv() const { return StagesOf(*this).PointBelow(); }

uint32_t GoodsInfo::EquipWakeUpStarLv() const { return StagesOf(*this).PointReached(); }

uint32_t GoodsInfo::EquipNextWakeUpStarLv() const { return StagesOf(*this).PointAbove(); }

const ResDef::EquipUpStarLvConfig* GoodsInfo::GetEquipUpStarLvConfig() const {
  return ItemConfigMgr::Instance().GetEquipUpStarLvConfig(EquipPos(), m_equipStarLv);
}

const ResDef::EquipUpStarLvConfig* GoodsInfo::GetNextEquipUpStarLvConfig() const {
  // Null means that no further star exists, which is how IsMaxEquipStar recognises the top.
  return ItemConfigMgr::Instance().GetEquipUpStarLvConfig(EquipPos(), m_equipStarLv + 1);
}

const ResDef::EquipStarLvSuitConfig* GoodsInfo::GetEquipStarLvSuitConfig() const {
  // The key is the wake-up point reached, not the star level: with points at 5 and 10, a piece
  // with 7 stars uses the row for 5.
  return ItemConfigMgr::Instance().GetEquipStarLvSuitConfig(EquipWakeUpStarLv());
}

void GoodsInfo::UpdateUpStarAttr() {
  // Both bounds come from the same count, taken for this stage and for the next, so one stage's
  // upper bound is the lower bound of the stage after it.
  m_wakeUpMinStarLv = StagesOf(*this).StarsBefore(EquipWakeUpLv());
  m_wakeUpMaxStarLv = StagesOf(*this).StarsBefore(EquipWakeUpLv() + 1);
}

}  // namespace TzGame
