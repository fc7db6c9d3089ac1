// The snatch lottery: tickets buy numbers in a treasure's round, and one number wins it. The rounds follow the clock
// alone; made-up players fill each of them by its draw, and hold all numbers that no real role has bought. The
// activity's parameter says what gives tickets: 1 recharging, 2 spending diamonds.
#include <ranges>

#include "GameProto/net/SnatchTreasureKind.h"
#include "GameProto/net/SnatchTreasureMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Calendar.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

constexpr auto kSnatch = ResDef::ActivityType::ACTIVITY_TYPE_SNATCH_TREASURE;
constexpr auto kTicket = ResDef::CurrencyType::CURRENCY_DUOBAO_TICKET;
constexpr auto kPoint = ResDef::CurrencyType::CURRENCY_DUOBAO_POINT;
constexpr int32_t kFirstNumber = 10'001;
constexpr uint32_t kStepsOfCrowd = 20;  // in which the made-up players buy
constexpr uint32_t kRecordsPerLane = 8;
constexpr size_t kMostOwnRecords = 200;  // that the message holds

struct SnatchCell {
  uint32_t id = 0;
  RewardList rewards;
  uint32_t rounds = 1;  // in a row, before the lane's next treasure comes
  uint32_t tickets = 0;
  uint32_t least = 1;  // of a role's first entry in a round
  uint32_t most = 0;   // of one role in a round
  STORED(SnatchCell, id, rewards, rounds, tickets, least, most)
};

struct SnatchLane {
  uint32_t minutes = 0;  // until the draw
  std::vector<SnatchCell> cells;
  STORED(SnatchLane, minutes, cells)
};

struct SnatchPlan {
  uint32_t yuanPerTicket = 0;
  uint32_t diamondsPerTicket = 0;
  uint32_t pointsPerTicket = 0;
  uint32_t pauseMinutes = 0;
  std::vector<SnatchLane> lanes;
  STORED(SnatchPlan, yuanPerTicket, diamondsPerTicket, pointsPerTicket, pauseMinutes, lanes)
};

const DataFile<SnatchPlan> kHall("snatch/hall");

// A role's numbers in one round.
struct SnatchEntry {
  uint64_t roleId = 0;
  int activity = 0;
  uint32_t cellId = 0;
  uint32_t round = 0;
  uint32_t drawTime = 0;
  std::vector<int32_t> numbers;
  bool isSettled = false;
  STORED(SnatchEntry, roleId, activity, cellId, round, drawTime, numbers, isSettled)
};

struct SnatchEntries {
  std::vector<SnatchEntry> all;
  STORED(SnatchEntries, all)
};

// What a player does in one run of the activity; the next begins anew.
struct SnatchPurse {
  int64_t counted = 0;  // yuan or diamonds that have not made a ticket yet
  int64_t tickets = 0;  // to fetch
  STORED(SnatchPurse, counted, tickets)
};

// One round of a treasure, in its place in time.
struct SnatchRun {
  const SnatchCell* cell = nullptr;
  const SnatchCell* nextCell = nullptr;  // of its lane
  int activity = 0;
  uint32_t round = 0;
  uint32_t openTime = 0;
  uint32_t drawTime = 0;
  uint32_t nextTime = 0;  // 0 for the last
};

uint32_t SecondsPerRun(const SnatchLane& lane) { return (lane.minutes + kHall->pauseMinutes) * kMinute; }

// The activity's end draws what still runs.
SnatchRun RunAt(const SnatchLane& lane, const Round& activity, uint32_t index) {
  uint32_t cycle = 0;
  for (const SnatchCell& cell : lane.cells) cycle += cell.rounds;
  uint32_t rest = index % cycle;
  size_t place = 0;
  while (rest >= lane.cells[place].rounds) rest -= lane.cells[place++].rounds;
  const SnatchCell& cell = lane.cells[place];

  SnatchRun run = {.cell = &cell, .nextCell = &lane.cells[(place + 1) % lane.cells.size()], .activity = activity.id};
  run.round = index / cycle * cell.rounds + rest + 1;
  run.openTime = activity.openTime + index * SecondsPerRun(lane);
  run.drawTime = std::min(run.openTime + lane.minutes * kMinute, activity.endTime);
  run.nextTime = run.openTime + SecondsPerRun(lane);
  if (run.nextTime >= activity.endTime) run.nextTime = 0;
  return run;
}

uint32_t CurrentIndex(const SnatchLane& lane, const Round& activity, uint32_t now) {
  return (std::min(now, activity.endTime - 1) - activity.openTime) / SecondsPerRun(lane);
}

int32_t WinningNumber(int activity, const SnatchCell& cell, uint32_t round) {
  Dice luck((static_cast<uint64_t>(activity) << 32) + cell.id * 100'003ull + round);
  return kFirstNumber + static_cast<int32_t>(luck.Below(cell.tickets));
}

bool IsOfRun(const SnatchEntry& entry, const SnatchRun& run) {
  return entry.activity == run.activity && entry.cellId == run.cell->id && entry.round == run.round;
}

const SnatchEntry* EntryIn(const Player& player, const SnatchRun& run) {
  return FindIf(player.Shared<SnatchEntries>().all,
                [&](const SnatchEntry& entry) { return entry.roleId == player.Id() && IsOfRun(entry, run); });
}

uint32_t TicketsTaken(const Player& player, const SnatchRun& run) {
  if (player.Now() >= run.drawTime) return run.cell->tickets;
  const uint32_t step = (player.Now() - run.openTime) * kStepsOfCrowd / (run.drawTime - run.openTime);
  size_t taken = run.cell->tickets * step / kStepsOfCrowd;
  for (const SnatchEntry& entry : player.Shared<SnatchEntries>().all) {
    if (IsOfRun(entry, run)) taken += entry.numbers.size();
  }
  return std::min(static_cast<uint32_t>(taken), run.cell->tickets);
}

const net::CSRoleBaseData& WinnerOf(const Player& player, const SnatchRun& run) {
  const int32_t number = WinningNumber(run.activity, *run.cell, run.round);
  for (const SnatchEntry& entry : player.Shared<SnatchEntries>().all) {
    if (IsOfRun(entry, run) && std::ranges::count(entry.numbers, number) > 0) {
      if (const Role* role = player.GetServer().FindRole(entry.roleId)) return role->Base();
    }
  }
  const std::vector<Role*> crowd = ComputerRoles(player.GetServer());
  return crowd[static_cast<size_t>(number * 7 + run.round) % crowd.size()]->Base();
}

net::CSNotifyDuoBaoActCfg HallConfig(const Player&) {
  net::CSNotifyDuoBaoActCfg message = {.RmbToTicket = kHall->yuanPerTicket,
                                       .DiamondToTicket = kHall->diamondsPerTicket};
  for (const SnatchLane& lane : kHall->lanes) {
    for (const SnatchCell& cell : lane.cells) {
      message.CfgList.push_back({cell.id, cell.rewards, cell.rounds, cell.tickets, cell.least, cell.most});
    }
  }
  return message;
}

std::optional<net::CSNotifyDuoBaoActData> HallData(const Player& player) {
  const Round activity = RoundOf(player, kSnatch);
  if (!activity.isOpenOrInGrace) return std::nullopt;
  net::CSNotifyDuoBaoActData message;
  for (const SnatchLane& lane : kHall->lanes) {
    const SnatchRun run = RunAt(lane, activity, CurrentIndex(lane, activity, player.Now()));
    const SnatchEntry* own = EntryIn(player, run);
    net::CSDuoBaoActCellDataEntry cell = {.CellID = run.cell->id,
                                          .CurrRound = run.round,
                                          .TicketNum = TicketsTaken(player, run),
                                          .PlayerTicketNum = own ? static_cast<uint32_t>(own->numbers.size()) : 0};
    if (player.Now() >= run.drawTime) {
      const net::CSRoleBaseData& winner = WinnerOf(player, run);
      cell.AwardTime = run.drawTime;
      cell.NextRoundTime = run.nextTime;
      cell.RoleName = winner.RoleName;
      cell.WorldID = winner.WorldID;
    }
    message.CurrCellDataList.push_back(cell);
    message.NextCellIdList.push_back(static_cast<int32_t>(run.nextCell->id));
  }
  return message;
}

net::CSNotifyDuoBaoActPlayerData PurseData(const Player& player) {
  return {.DuoBaoPoint = static_cast<uint32_t>(player.Balance(kPoint)),
          .DuoBaoTicket = static_cast<uint32_t>(player.Balance(kTicket)),
          .ToFetchDuoBaoTicket = static_cast<uint32_t>(ThisRound<SnatchPurse>(player, kSnatch).tickets)};
}

const SnatchCell* CellOf(uint32_t id) {
  for (const SnatchLane& lane : kHall->lanes) {
    if (const SnatchCell* cell = FindIn(lane.cells, &SnatchCell::id, id)) return cell;
  }
  return nullptr;
}

net::CSNotifyDuoBaoActPlayerRecord OwnRecords(Player& player, const net::CSDuoBaoActPlayerRecordReq&) {
  net::CSNotifyDuoBaoActPlayerRecord message;
  const net::CSNotifyDuoBaoActData running = HallData(player).value_or(net::CSNotifyDuoBaoActData());
  for (const SnatchEntry& entry : std::as_const(player).Shared<SnatchEntries>().all | std::views::reverse) {
    const SnatchCell* cell = CellOf(entry.cellId);
    const bool isCurrent = entry.activity == RoundOf(player, kSnatch).id;
    if (entry.roleId != player.Id() || !isCurrent || cell == nullptr) continue;
    if (message.RecordList.size() == kMostOwnRecords) break;
    const bool isDrawn = player.Now() >= entry.drawTime;
    const int32_t prize = WinningNumber(entry.activity, *cell, entry.round);
    net::CsDuoBaoPlayerRecordEntry record = {.CellID = entry.cellId, .Round = entry.round, .IsAward = isDrawn};
    for (const int32_t number : entry.numbers) record.RandNumList.push_back(number);
    record.IsPlayerAward = isDrawn && std::ranges::count(entry.numbers, prize) > 0;
    record.AwardNum = isDrawn ? static_cast<uint32_t>(prize) : 0;
    record.TotalTicketNum = cell->tickets;
    const auto* current = FindIn(running.CurrCellDataList, &net::CSDuoBaoActCellDataEntry::CellID, cell->id);
    if (!isDrawn && current != nullptr) record.TotalTicketNum = current->TicketNum;
    message.RecordList.push_back(record);
  }
  return message;
}

net::CSNotifyDuoBaoActRecord AllRecords(Player& player, const net::CSDuoBaoActRecordReq&) {
  const Round activity = RoundOf(player, kSnatch);
  std::vector<SnatchRun> drawn;
  for (const SnatchLane& lane : kHall->lanes) {
    const uint32_t current = activity.id != 0 ? CurrentIndex(lane, activity, player.Now()) + 1 : 0;
    for (uint32_t index = current - std::min(current, kRecordsPerLane); index < current; ++index) {
      const SnatchRun run = RunAt(lane, activity, index);
      if (run.drawTime <= player.Now()) drawn.push_back(run);
    }
  }
  std::ranges::stable_sort(drawn, std::greater(), &SnatchRun::drawTime);

  net::CSNotifyDuoBaoActRecord message;
  for (const SnatchRun& run : drawn) {
    const net::CSRoleBaseData& winner = WinnerOf(player, run);
    message.RecordList.push_back({run.cell->id, run.round,
                                  static_cast<uint32_t>(WinningNumber(run.activity, *run.cell, run.round)),
                                  winner.RoleID, winner.RoleName, winner.WorldID});
  }
  return message;
}

SnatchRun RequireRunning(const Player& player, uint32_t cellId) {
  const Round activity = RequireOpen(player, kSnatch);
  for (const SnatchLane& lane : kHall->lanes) {
    const SnatchRun run = RunAt(lane, activity, CurrentIndex(lane, activity, player.Now()));
    if (run.cell->id != cellId) continue;
    Require(player.Now() < run.drawTime, "此轮已经开奖，请静候下一轮");
    return run;
  }
  Refuse("这件宝物眼下不在台上");
}

// Any that no other role has bought.
std::vector<int32_t> DrawNumbers(const Player& player, Dice& luck, const SnatchRun& run, uint32_t count) {
  std::vector<int32_t> free;
  for (uint32_t i = 0; i < run.cell->tickets; ++i) free.push_back(kFirstNumber + static_cast<int32_t>(i));
  for (const SnatchEntry& entry : player.Shared<SnatchEntries>().all) {
    if (!IsOfRun(entry, run)) continue;
    std::erase_if(free, [&](int32_t number) { return std::ranges::count(entry.numbers, number) > 0; });
  }
  std::vector<int32_t> drawn;
  for (uint32_t i = 0; i < count; ++i) {
    const auto pick = free.begin() + luck.Below(std::ssize(free));
    drawn.push_back(*pick);
    free.erase(pick);
  }
  std::ranges::sort(drawn);
  return drawn;
}

void EnterRun(Player& player, const SnatchRun& run, const std::vector<int32_t>& numbers) {
  auto& all = player.Shared<SnatchEntries>().all;
  std::erase_if(all, [&](const SnatchEntry& entry) { return entry.activity != run.activity && entry.isSettled; });
  const auto own = std::ranges::find_if(
      all, [&](const SnatchEntry& entry) { return entry.roleId == player.Id() && IsOfRun(entry, run); });
  if (own != all.end()) {
    own->numbers.insert(own->numbers.end(), numbers.begin(), numbers.end());
    std::ranges::sort(own->numbers);
  } else {
    all.push_back({player.Id(), run.activity, run.cell->id, run.round, run.drawTime, numbers});
  }
}

net::CSDuoBaoActInputRes EnterTickets(Player& player, const net::CSDuoBaoActInputReq& request) {
  const SnatchRun run = RequireRunning(player, request.CellID);
  const SnatchEntry* own = EntryIn(player, run);
  const uint32_t held = own ? static_cast<uint32_t>(own->numbers.size()) : 0;
  Require(request.TicketNum >= (held > 0 ? 1 : run.cell->least), "投入的夺宝券太少");
  Require(request.TicketNum <= run.cell->most - held, "此轮投入的夺宝券已达上限");
  const uint32_t left = run.cell->tickets - TicketsTaken(player, run);
  Require(left > 0, "此轮的号码已被抢光，请静候下一轮");
  Require(request.TicketNum <= left, "此轮的号码所剩无几，请减少投入");
  player.Pay(kTicket, request.TicketNum);

  const std::vector<int32_t> numbers = DrawNumbers(player, player.Luck(), run, request.TicketNum);
  EnterRun(player, run, numbers);
  net::CSDuoBaoActInputRes answer = {.DuoBaoPoint = request.TicketNum * kHall->pointsPerTicket};
  for (const int32_t number : numbers) answer.RandNumList.push_back(number);
  player.Grant(kPoint, answer.DuoBaoPoint);
  return answer;
}

void FetchTickets(Player& player, const net::CSDuoBaoActFetchTicketReq&) {
  RequireOpen(player, kSnatch);
  SnatchPurse& purse = ThisRound<SnatchPurse>(player, kSnatch);
  Require(purse.tickets > 0, "眼下没有可领的夺宝券");
  player.Grant(kTicket, std::exchange(purse.tickets, 0));
}

void EarnTickets(Player& player, const Deed& deed) {
  const bool isSpending =
      deed.kind == Deed::kSpent && deed.subject == static_cast<int64_t>(ResDef::CurrencyType::CURRENCY_DIAMOND);
  if (!isSpending && deed.kind != Deed::kRecharged) return;
  const Round activity = RoundOf(player, kSnatch);
  if (!activity.isOpen || isSpending == (activity.param == net::SnatchTreasureKind::kByCharge)) return;
  const uint32_t price = isSpending ? kHall->diamondsPerTicket : kHall->yuanPerTicket;
  SnatchPurse& purse = ThisRound<SnatchPurse>(player, kSnatch);
  purse.counted += deed.amount;
  purse.tickets += purse.counted / price;
  purse.counted %= price;
}

// The winner may have been away; he finds his mail.
void SettleEntries(Player& player) {
  const auto isDue = [&player](const SnatchEntry& entry) {
    return entry.roleId == player.Id() && !entry.isSettled && entry.drawTime <= player.Now();
  };
  if (std::ranges::none_of(std::as_const(player).Shared<SnatchEntries>().all, isDue)) return;
  for (SnatchEntry& entry : player.Shared<SnatchEntries>().all) {
    if (!isDue(entry)) continue;
    entry.isSettled = true;
    const SnatchCell* cell = CellOf(entry.cellId);
    if (cell == nullptr) continue;
    const int32_t prize = WinningNumber(entry.activity, *cell, entry.round);
    if (std::ranges::count(entry.numbers, prize) == 0) continue;
    SendMail(player, {.sender = "夺宝阁",
                      .title = "夺宝中奖",
                      .content = Format("恭喜少侠！你的号码{0}拔得头筹，宝物随信奉上，请查收。", prize),
                      .attachment = cell->rewards});
  }
}

void PrepareSnatcher(Player& player) {
  player.SetBalance(kTicket, 60);
  player.SetBalance(kPoint, 1'280);
  ThisRound<SnatchPurse>(player, kSnatch).tickets = 12;
  const Round activity = RoundOf(player, kSnatch);
  Dice luck(player.Id());
  for (const SnatchLane& lane : std::span(kHall->lanes).first(3)) {
    const uint32_t index = CurrentIndex(lane, activity, player.Now());
    for (const uint32_t age : {0, 1}) {
      if (index < age) continue;
      const SnatchRun run = RunAt(lane, activity, index - age);
      EnterRun(player, run, DrawNumbers(player, luck, run, run.cell->least + 2));
    }
  }
}

}  // namespace

void RegisterSnatchTreasureService(Server& server) {
  Sync<net::CSNotifyDuoBaoActCfg>(server, HallConfig);
  Sync<net::CSNotifyDuoBaoActData>(server, HallData);
  Sync<net::CSNotifyDuoBaoActPlayerData>(server, PurseData);
  Serve<net::CSDuoBaoActDataReq>(server, [](Player& player, const auto&) {
    player.Resend<net::CSNotifyDuoBaoActCfg>();
    player.Resend<net::CSNotifyDuoBaoActData>();
    player.Resend<net::CSNotifyDuoBaoActPlayerData>();
  });
  Serve<net::CSDuoBaoActInputReq>(server, EnterTickets);
  Serve<net::CSDuoBaoActFetchTicketReq>(server, FetchTickets);
  Serve<net::CSDuoBaoActPlayerRecordReq>(server, OwnRecords);
  Serve<net::CSDuoBaoActRecordReq>(server, AllRecords);
  OnDeed(server, EarnTickets);
  OnTick(server, SettleEntries);
  // The records and the points' shop stay open.
  OnGrace(server, kSnatch, [](const Player& player) {
    return player.Balance(kPoint) > 0 ||
           std::ranges::any_of(player.Shared<SnatchEntries>().all, [&player](const SnatchEntry& entry) {
             return entry.roleId == player.Id() && entry.activity == RoundOf(player, kSnatch).id;
           });
  });
  OnRoundOver<SnatchPurse>(server, kSnatch, [](Player& player, const SnatchPurse& purse) {
    if (purse.tickets > 0) SendLeftovers(player, "夺宝阁", Rewards::Money(kTicket, purse.tickets));
  });
  OnVeteran(server, PrepareSnatcher);
}

}  // namespace StandIn
