/*
 * Keeps the island gift's board and the progress on it, which come in two separate pushes, and
 * derives from them the price of the next draw and the daily red mark. The day of the last look is
 * kept in the client's save data, not in this object.
 */
#include "GameLogic/festival/island/IslandGiftData.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/ActivitySaveData.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"

namespace TzGame {
namespace {

using enum ResDef::ActivityType;

ActivitySaveData& LastLook() { return ClientSaveData::Instance().GetSaveData<ActivitySaveData>(); }

}  // namespace

// A new board replaces the old one whole, but leaves the wins alone. A tier is made by its first
// cell, so none is ever empty, which IslandTier::Fill relies on.
void IslandGiftData::Update(const net::CSNotifyIslandGiftCfg& board) {
  m_ladderId = board.LadderPriceID;
  m_tiers = {};
  for (const Cell& cell : board.CellCfgList) m_tiers[cell.DangWei].push_back(cell);
}

void IslandGiftData::Update(const net::CSNotifyIslandGiftData& progress) {
  // A count that falls from 7 to 2 means a new round, so the old wins go before the new ones are
  // added. Otherwise the set takes repeated cells without harm.
  if (progress.TotalDrawCnt < m_drawCount) m_wonCells.clear();
  m_drawCount = progress.TotalDrawCnt;
  for (const auto& won : progress.AwardList) m_wonCells.insert(won.CellID);
}

const ResDef::LadderPriceConfig* IslandGiftData::NextPrice() const {
  if (m_drawCount >= kMaxDraws || m_ladderId == 0) return nullptr;
  // The ladder counts from 1: after 3 draws it is asked for step 4.
  return LadderPriceCfgMgr::Instance().GetLadderPriceCfg(m_ladderId, static_cast<int>(m_drawCount) + 1);
}

bool IslandGiftData::CheckCanOperateIslandGift() const {
  constexpr int kDay = TimeUtil::kSecondsPerDay;
  if (!ActivityDataMgr::Instance().IsActivtyOpen(ACTIVITY_TYPE_ISLAND_GIFT)) return false;
  // A look saved for some other activity keeps the mark off.
  const ResDef::ActivityType lastSeen = LastLook().m_activityType;
  if (lastSeen != ACTIVITY_TYPE_ISLAND_GIFT && lastSeen != ACTIVITY_TYPE_MAX) return false;
  // Compares calendar days, not a span of 24 hours: seconds 86399 and 86400 fall on days 0 and 1.
  return m_drawCount < kMaxDraws && LastLook().m_lastClickTime / kDay != TimeUtil::GetSvrLocalSec() / kDay;
}

void IslandGiftData::MarkSeen() {
  LastLook().m_activityType = ACTIVITY_TYPE_ISLAND_GIFT;
  LastLook().m_lastClickTime = TimeUtil::GetSvrLocalSec();
  LastLook().Save();
}

}  // namespace TzGame
