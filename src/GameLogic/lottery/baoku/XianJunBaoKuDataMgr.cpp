/*
 * Keeps the latest state of the treasury, fed by three server messages and read through Now().
 * Configuration is merged into what is there, while the role's data and the records are replaced.
 * Nothing here announces a change; the caller does that after the update. Whether a turn is free
 * or a box can be taken is worked out at each call, so no stored answer can go stale.
 */
#include "GameLogic/lottery/baoku/XianJunBaoKuDataMgr.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameProto/net/XianJunMessages.h"

namespace TzGame {

void XianJunBaoKuDataMgr::UpdateActCfg(const net::CSNotifyXianJunActCfg& config) {
  // A cell that comes again keeps its place in the order, and the window takes that place as the
  // field on the wheel.
  for (const auto& cell : config.XianJunActCfgList) m_state.cells.Set(cell.CellID, cell);
  for (const auto& box : config.WeeklyCumuBootyCfgList) m_state.boxes.Set(box.CumuCnt, box);
  for (const auto& param : config.XianJunActParamCfgList) UpdateParam(param.FuncID, param.FuncValue);
}

// The server sends others too, for itself.
void XianJunBaoKuDataMgr::UpdateParam(uint32_t id, uint32_t value) {
  switch (id) {
    case 100: m_state.costMoneyType = static_cast<ResDef::CurrencyType>(value); break;
    case 101: m_state.oneCostMoneyCnt = value; break;
    case 102: m_state.multipCostMoneyCnt = value; break;
    case 103: m_state.freeInterval = value; break;
    case 107: m_state.multipTurnCnt = value; break;
    default: break;
  }
}

void XianJunBaoKuDataMgr::UpdateActData(const net::CSNotifyXianJunActData& data) {
  m_state.totalTurnCnt = data.TotalTurnCnt;
  m_state.xianYunValue = data.XianYunValue;
  m_state.lastFreeTime = data.LastFreeTime;
  m_state.nextWeekTime = data.NextWeekTime;
  // Replaced and not added to, so a box that the server no longer lists counts as not taken.
  m_state.takenBoxes.assign(data.AwardCumuBootyList.begin(), data.AwardCumuBootyList.end());
}

// A ring, whose slot `Idx` is the next to be written. Until it is full, nothing stands before its first slot.
void XianJunBaoKuDataMgr::UpdateRecord(const net::CSNotifyGlobalXianJunActData& ring) {
  m_state.records.clear();
  const size_t count = ring.GlobalDataList.size();
  // Walks backwards from the slot before `Idx`. Three records with `Idx` 3 are read as slots 2, 1,
  // 0. A full ring with `Idx` 2 gives 1, 0, then wraps to the last slot and ends at 2. An `Idx`
  // beyond the list yields no records.
  size_t slot = ring.Idx;
  for (size_t read = 0; read < count; ++read) {
    if (slot == 0 && count < net::XianJunRing::kSize) return;
    slot = slot == 0 ? net::XianJunRing::kSize - 1 : slot - 1;
    if (slot >= count) return;
    m_state.records.push_back(ring.GlobalDataList[slot]);
  }
}

// The exact second counts: a last free turn at 1000 and an interval of 600 make the next one free
// from 1600 on.
bool XianJunBaoKuDataMgr::IsFreeTurn() const { return TimeUtil::GetServerSeconds() >= NextFreeTime(); }

bool XianJunBaoKuDataMgr::CheckCumuAwardIsTake(uint32_t turns) const {
  return std::ranges::count(m_state.takenBoxes, turns) != 0;
}

bool XianJunBaoKuDataMgr::CheckCumuAwardCanTake(uint32_t turns) const {
  // Reaching the goal is enough: 10 turns open the box for 10.
  return m_state.totalTurnCnt >= turns && !CheckCumuAwardIsTake(turns);
}

bool XianJunBaoKuDataMgr::HasCumuAwardCanTake() const {
  for (const auto& [turns, box] : m_state.boxes) {
    if (CheckCumuAwardCanTake(turns)) return true;
  }
  return false;
}

}  // namespace TzGame
