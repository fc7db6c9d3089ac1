/*
 * Answers what on the board is reached, taken or ready, from a configuration and a progress
 * message that are kept apart. Cells go by the recharge of their own day, boxes by their progress,
 * and the great prize by totals. A day or box without a progress entry counts as zero and not
 * taken. The red point's checks are built from the same rules that the window uses.
 */
#include "GameLogic/welfare/fullrice/FullRiceActData.h"

#include <algorithm>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/login/LoginSaveData.h"
#include "GameProto/net/RiceFullBoard.h"
#include "QorProtoBase/Find.h"

namespace TzGame {
// One that lies on the diagonal belongs to no line.
void FullRiceActData::Update(const net::CSNotifyRiceFullActCfg& config) {
  m_cells = config.BaseCfgList;
  m_dayBoxes.clear();
  m_rowBoxes.clear();
  for (const auto& box : config.CumuCellCfgList) {
    // Column 2 in row 4 is the box of day 2, and column 4 in row 2 closes a row.
    if (box.ColPos < box.RowPos) m_dayBoxes.push_back(box);
    if (box.RowPos < box.ColPos) m_rowBoxes.push_back(box);
  }
}

std::vector<net::CSRiceFullBaseCfgEntry> FullRiceActData::CellsOfDay(uint32_t day) const {
  std::vector<net::CSRiceFullBaseCfgEntry> cells;
  std::ranges::copy_if(m_cells, std::back_inserter(cells), [day](const auto& cell) { return cell.Day == day; });
  return cells;
}

// The great prize is kept among the cells as day 0, so code that goes through all cells must leave
// that day out.
const net::CSRiceFullBaseCfgEntry* FullRiceActData::GetBigAwardCellCfg() const {
  return FindIn(m_cells, &net::CSRiceFullBaseCfgEntry::Day, 0);
}

const net::CSRiceFullCumuCellCfgEntry* FullRiceActData::BoxOfDay(uint32_t day) const {
  // For a day's box the column is the day's number.
  return FindIn(m_dayBoxes, &net::CSRiceFullCumuCellCfgEntry::ColPos, day);
}

const net::CSRiceFullDayDataEntry* FullRiceActData::FindDay(uint32_t day) const {
  return FindIn(m_data.DayDataList, &net::CSRiceFullDayDataEntry::DayID, day);
}

const net::CSRiceFullCumuBoxDataEntry* FullRiceActData::FindBox(uint32_t boxId) const {
  return FindIn(m_data.CumuBoxDataList, &net::CSRiceFullCumuBoxDataEntry::NOID, boxId);
}

uint32_t FullRiceActData::ChargeOfDay(uint32_t day) const {
  const auto* entry = FindDay(day);
  return entry != nullptr ? entry->DayCharge : 0;
}

uint32_t FullRiceActData::ProgressOf(const net::CSRiceFullCumuCellCfgEntry& box) const {
  const auto* entry = FindBox(box.NOID);
  return entry != nullptr ? entry->Progress : 0;
}

bool FullRiceActData::IsCellTaken(const net::CSRiceFullBaseCfgEntry& cell) const {
  const auto* entry = FindDay(cell.Day);
  return entry != nullptr && std::ranges::find(entry->RewardList, cell.CellID) != entry->RewardList.end();
}

// A past day's cell can still be taken, but only by that day's recharge. On day 3, a cell of day 2
// that needs 60 is ready if day 2 brought 60; what day 3 brought does not help.
bool FullRiceActData::CanTakeCell(const net::CSRiceFullBaseCfgEntry& cell) const {
  return !IsCellTaken(cell) && CurDay() >= cell.Day && ChargeOfDay(cell.Day) >= cell.NeedCharge;
}

bool FullRiceActData::IsBoxTaken(const net::CSRiceFullCumuCellCfgEntry& box) const {
  const auto* entry = FindBox(box.NOID);
  return entry != nullptr && entry->IsReward != 0;
}

bool FullRiceActData::CanTakeBox(const net::CSRiceFullCumuCellCfgEntry& box) const {
  return !IsBoxTaken(box) && ProgressOf(box) >= net::RiceFullBoard::kCellsOfLine;
}

// Either way is enough: all cells finished, or the total recharge at the prize's need. Without a
// configured prize the answer is false.
bool FullRiceActData::CheckCanGetBigAward() const {
  const net::CSRiceFullBaseCfgEntry* prize = GetBigAwardCellCfg();
  return prize != nullptr && !IsGetBigAward() &&
         (TotalFinCell() >= net::RiceFullBoard::kCells || TotalCharge() >= prize->NeedCharge);
}

bool FullRiceActData::CheckGetAwardRed() const {
  const auto canTakeBox = [this](const auto& box) { return CanTakeBox(box); };
  // Day 0 is skipped because the great prize has its own conditions, checked last.
  return std::ranges::any_of(m_cells, [this](const auto& cell) { return cell.Day != 0 && CanTakeCell(cell); }) ||
         std::ranges::any_of(m_dayBoxes, canTakeBox) || std::ranges::any_of(m_rowBoxes, canTakeBox) ||
         CheckCanGetBigAward();
}

bool FullRiceActData::CheckNewActRed() const {
  // The mark is held in memory and not saved, so it lasts only as long as this object.
  if (m_isSeen) return false;
  const DateTime left =
      TimeUtil::UTCToSvrLocalDateTime(ClientSaveData::Instance().GetSaveData<LoginSaveData>().m_lastLoginTime);
  const DateTime now = TimeUtil::GetSvrDateTime();
  // Calendar days on the server's clock are compared, not hours passed: a last login at 23:50
  // counts as another day at 00:10. The year and month keep the 5th of two months apart.
  return left.Year != now.Year || left.Month != now.Month || left.Day != now.Day;
}

}  // namespace TzGame
