// The board of three days: recharges reach its cells, cells that were taken fill its lines, and a full line opens its
// box.
#include "GameProto/net/IslandGiftMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using RiceCell = net::CSRiceFullBaseCfgEntry;
using RiceBox = net::CSRiceFullCumuCellCfgEntry;

// Turns recharges into charges by day, lets a cell be taken once its own day's charge is high
// enough, and opens a box once the cells taken in its line are enough. RiceRound holds the
// progress, and RiceCellState and RiceBoxState derive every claim state from it, both for requests
// and for the mail at the end of the round. Taking a cell therefore moves the boxes and the great
// prize forward without further bookkeeping. The great prize is a cell too, marked by Day 0.
const DataFile<net::CSNotifyRiceFullActCfg> kRiceBoard("fullrice/board");

constexpr auto kFullRice = ResDef::ActivityType::ACTIVITY_TYPE_RICE_FULL_ACT;
// What a yuan counts for.
constexpr int64_t kRicePerYuan = 10;

// Stores only what was charged and taken; progress and claim states are worked out from it when
// asked for. The great prize has its own flag and is not in cells, so cells.size() counts ordinary
// cells alone.
struct RiceRound {
  std::map<int, int64_t> charges;  // by day
  std::set<uint32_t> cells;        // taken
  std::set<uint32_t> boxes;        // taken
  bool hasGreatPrize = false;
  STORED(RiceRound, charges, cells, boxes, hasGreatPrize)

  int64_t ChargeOf(int day) const { return charges.contains(day) ? charges.at(day) : 0; }
  int64_t TotalCharge() const {
    int64_t total = 0;
    for (const auto& [day, charge] : charges) total += charge;
    return total;
  }
};

uint32_t RiceProgress(const RiceRound& round, const RiceBox& box) {
  return static_cast<uint32_t>(std::ranges::count_if(kRiceBoard->BaseCfgList, [&](const RiceCell& cell) {
    // The box's own position tells its line: one at ColPos 2, RowPos 4 counts column 2, and one at
    // ColPos 4, RowPos 2 counts row 2. Equal positions count the row.
    const bool isInLine = box.ColPos < box.RowPos ? cell.ColPos == box.ColPos : cell.RowPos == box.RowPos;
    // Day 0 is left out, since the great prize belongs to no line.
    return cell.Day != 0 && isInLine && round.cells.contains(cell.CellID);
  }));
}

net::CSNotifyRiceFullActData RiceState(const Player& player) {
  const RiceRound& round = ThisRound<RiceRound>(player, kFullRice);
  // The round's day may run past the board's last day, so it is capped at kDays for the client.
  net::CSNotifyRiceFullActData message = {
      .Day = static_cast<uint32_t>(std::min(RoundOf(player, kFullRice).day, net::RiceFullBoard::kDays)),
      .TotalCharge = static_cast<uint32_t>(round.TotalCharge()),
      .TotalFinCell = static_cast<uint32_t>(round.cells.size()),
      .IsGetBigAward = round.hasGreatPrize};
  for (int day = 1; day <= net::RiceFullBoard::kDays; ++day) {
    auto& entry = message.DayDataList.add();
    entry.DayID = static_cast<uint32_t>(day);
    entry.DayCharge = static_cast<uint32_t>(round.ChargeOf(day));
    for (const RiceCell& cell : kRiceBoard->BaseCfgList) {
      if (cell.Day == entry.DayID && round.cells.contains(cell.CellID)) entry.RewardList.push_back(cell.CellID);
    }
  }
  for (const RiceBox& box : kRiceBoard->CumuCellCfgList) {
    message.CumuBoxDataList.push_back({box.NOID, RiceProgress(round, box), round.boxes.contains(box.NOID)});
  }
  return message;
}

ClaimState RiceCellState(const RiceRound& round, const RiceCell& cell) {
  if (cell.Day == 0) {
    if (round.hasGreatPrize) return ClaimState::Taken;
    // Two ways lead to the great prize: all ordinary cells taken, or a total charge over the days
    // that reaches its NeedCharge.
    const bool isReached = round.cells.size() >= net::RiceFullBoard::kCells || round.TotalCharge() >= cell.NeedCharge;
    return isReached ? ClaimState::Ready : ClaimState::Open;
  }
  if (round.cells.contains(cell.CellID)) return ClaimState::Taken;
  // Only the charge of the cell's own day counts: 500 on day 1 and 100 on day 2 do not open a day
  // 2 cell that needs 300. The current day is not asked for, so a cell reached on day 1 can still
  // be taken on day 3.
  return round.ChargeOf(static_cast<int>(cell.Day)) >= cell.NeedCharge ? ClaimState::Ready : ClaimState::Open;
}

void MarkTaken(RiceRound& round, const RiceCell& cell) {
  if (cell.Day == 0) {
    round.hasGreatPrize = true;
  } else {
    round.cells.insert(cell.CellID);
  }
}

net::CSRiceFullActCellRes TakeRiceCell(Player& player, const net::CSRiceFullActCellReq& request) {
  RequireOpen(player, kFullRice);
  const RiceCell& cell = Require(FindIn(kRiceBoard->BaseCfgList, &RiceCell::CellID, request.CellID), "没有这一格");
  RiceRound& round = ThisRound<RiceRound>(player, kFullRice);
  RequireReady(RiceCellState(round, cell));
  // Marked after the state was checked and before the grant, so a repeated request finds the cell
  // Taken.
  MarkTaken(round, cell);
  return {.BootyAwardList = player.Grant(cell.BootyList)};
}

ClaimState RiceBoxState(const RiceRound& round, const RiceBox& box) {
  if (round.boxes.contains(box.NOID)) return ClaimState::Taken;
  return RiceProgress(round, box) >= net::RiceFullBoard::kCellsOfLine ? ClaimState::Ready : ClaimState::Open;
}

net::CSRiceFullActCumuBoxRes TakeRiceBox(Player& player, const net::CSRiceFullActCumuBoxReq& request) {
  RequireOpen(player, kFullRice);
  const RiceBox& box = Require(FindIn(kRiceBoard->CumuCellCfgList, &RiceBox::NOID, request.NOID), "没有这个宝箱");
  RiceRound& round = ThisRound<RiceRound>(player, kFullRice);
  RequireReady(RiceBoxState(round, box));
  round.boxes.insert(box.NOID);
  return {.BootyAwardList = player.Grant(box.BootyList)};
}

// All that he could still have taken: the cells first, since they fill the lines.
void SendRiceLeftovers(Player& player, RiceRound round) {
  RewardList rewards;
  // Cells of a day go first and the great prize second: the cells marked in the first pass may
  // bring cells.size() up to kCells, which makes the prize Ready.
  for (const bool isOfDay : {true, false}) {
    for (const RiceCell& cell : kRiceBoard->BaseCfgList) {
      if ((cell.Day != 0) != isOfDay || RiceCellState(round, cell) != ClaimState::Ready) continue;
      MarkTaken(round, cell);
      Rewards::Add(rewards, cell.BootyList);
    }
  }
  for (const RiceBox& box : kRiceBoard->CumuCellCfgList) {
    // Runs after both passes, so lines filled just above count. Boxes need no mark, as each is
    // visited once and none depends on another.
    if (RiceBoxState(round, box) == ClaimState::Ready) Rewards::Add(rewards, box.BootyList);
  }
  SendLeftovers(player, "五谷丰登", rewards);
}

}  // namespace

void RegisterFullRiceService(Server& server) {
  Sync<net::CSNotifyRiceFullActCfg>(server, [](const Player&) { return *kRiceBoard; });
  Sync<net::CSNotifyRiceFullActData>(server, RiceState);
  Serve<net::CSRiceFullActCellReq>(server, TakeRiceCell);
  Serve<net::CSRiceFullActCumuBoxReq>(server, TakeRiceBox);
  OnDeed(server, [](Player& player, const Deed& deed) {
    const Round round = RoundOf(player, kFullRice);
    if (deed.kind != Deed::kRecharged || !round.isOpen) return;
    // A recharge of 6 adds 60 to the day on which it was made. Several recharges on one day add
    // up, since operator[] starts a new day at 0.
    ThisRound<RiceRound>(player, kFullRice).charges[round.day] += deed.amount * kRicePerYuan;
  });
  OnRoundOver<RiceRound>(server, kFullRice, SendRiceLeftovers);
  OnVeteran(server, [](Player& player) {
    RiceRound& round = ThisRound<RiceRound>(player, kFullRice);
    // As much as 128 yuan would bring on day 1.
    round.charges[1] = 1280;
    round.cells = {41511, 41512};
  });
}

}  // namespace StandIn
