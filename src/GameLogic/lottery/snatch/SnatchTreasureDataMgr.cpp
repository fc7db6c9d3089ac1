/*
 * Keeps the state of the snatch lottery as the server pushes it and answers questions about
 * treasures, rounds and records. An update replaces its part of the state and then raises
 * OnSnatchTreasureDataChange, so that listeners read the new values. The configuration is the base
 * for the rest: prizes, round cycles and ticket totals are looked up in it by cell id.
 */
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"

#include <algorithm>
#include <tuple>

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/lottery/snatch/SnatchTreasureNetMgr.h"
#include "QorProtoBase/Find.h"

namespace TzGame {

void SnatchTreasureDataMgr::OnLoginData() {
  if (ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_SNATCH_TREASURE)) {
    SnatchTreasureNetMgr::DuoBaoActDataReq();
  }
}

void SnatchTreasureDataMgr::UpdateActCfg(const net::CSNotifyDuoBaoActCfg& config) {
  m_state.config = config;
  ISnatchTreasureUI::OnSnatchTreasureDataChange();
}

void SnatchTreasureDataMgr::UpdateActData(const net::CSNotifyDuoBaoActData& data) {
  m_state.data = data;
  // The list is built anew from the configuration held at this moment, and ids unknown to it are
  // skipped. A later configuration does not fill them in; the next data does.
  m_state.nextAwards = {};
  for (const int32_t cellId : data.NextCellIdList) {
    const net::CSDuoBaoActCfgEntry* cell = GetActCfgEntry(static_cast<uint32_t>(cellId));
    if (cell == nullptr) continue;
    for (const net::CSBootyAwardItem& award : cell->BootyList.AwardItem) m_state.nextAwards.AwardItem.push_back(award);
  }
  ISnatchTreasureUI::OnSnatchTreasureDataChange();
}

void SnatchTreasureDataMgr::UpdateActPlayerData(const net::CSNotifyDuoBaoActPlayerData& data) {
  m_state.ticketsToFetch = data.ToFetchDuoBaoTicket;
  ISnatchTreasureUI::OnSnatchTreasureDataChange();
}

void SnatchTreasureDataMgr::UpdateActPlayerRecord(const net::CSNotifyDuoBaoActPlayerRecord& records) {
  m_state.ownRecords = records;
  const auto order = [](const net::CsDuoBaoPlayerRecordEntry& record) {
    const bool isSettled = record.IsAward != 0 || record.IsPlayerAward != 0;
    // False sorts before true, so waiting records lead, and the negated id puts higher cells
    // first: waiting cells 2 and 5 and a settled 7 become 5, 2, 7. The id is widened before the
    // minus so that it cannot wrap or overflow. Equal records keep the server's order.
    return std::tuple(isSettled, -int64_t{record.CellID});
  };
  std::ranges::stable_sort(m_state.ownRecords.RecordList, {}, order);
  ISnatchTreasureUI::OnSnatchTreasureDataChange();
  // The records open their window by arriving, after the data they show has been stored.
  ISnatchTreasureUI::ShowTreasureRecordUI();
}

void SnatchTreasureDataMgr::UpdateActSvrRecord(const net::CSNotifyDuoBaoActRecord& records) {
  m_state.allRecords = records;
  ISnatchTreasureUI::OnSnatchTreasureDataChange();
}

const net::CSDuoBaoActCfgEntry* SnatchTreasureDataMgr::GetActCfgEntry(uint32_t cellId) const {
  // The result points into the stored configuration, so it must not be kept beyond the next
  // UpdateActCfg or a logout. The same holds for PrizeOf.
  return FindIn(m_state.config.CfgList, &net::CSDuoBaoActCfgEntry::CellID, cellId);
}

const net::CSDuoBaoActCellDataEntry* SnatchTreasureDataMgr::GetCurCellDataEntry(uint32_t cellId) const {
  return FindIn(m_state.data.CurrCellDataList, &net::CSDuoBaoActCellDataEntry::CellID, cellId);
}

const net::CSBootyAwardItem* SnatchTreasureDataMgr::PrizeOf(uint32_t cellId) const {
  const net::CSDuoBaoActCfgEntry* cell = GetActCfgEntry(cellId);
  return cell != nullptr && !cell->BootyList.AwardItem.empty() ? &cell->BootyList.AwardItem[0] : nullptr;
}

SnatchRound SnatchTreasureDataMgr::RoundOf(uint32_t cellId, uint32_t round) const {
  const net::CSDuoBaoActCfgEntry* cell = GetActCfgEntry(cellId);
  // A cycle of length 0 would make the remainder below divide by zero.
  if (cell == nullptr || cell->Round == 0) return {.inCycle = round};
  const uint32_t rest = round % cell->Round;
  // The last round of a cycle leaves no remainder and must read as the full length, not 0. With a
  // cycle of 10, round 23 is the 3rd with 7 left, and round 20 is the 10th with 0 left.
  const uint32_t inCycle = rest == 0 ? cell->Round : rest;
  return {.inCycle = inCycle, .left = cell->Round - inCycle};
}

uint32_t SnatchTreasureDataMgr::TotalTicketsOf(uint32_t cellId) const {
  const net::CSDuoBaoActCfgEntry* cell = GetActCfgEntry(cellId);
  return cell != nullptr ? cell->TotalTicketNum : 1;
}

}  // namespace TzGame
