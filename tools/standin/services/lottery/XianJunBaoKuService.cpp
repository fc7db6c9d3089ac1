// The immortal's treasury: a wheel that is always open, boxes for the turns of a week, and a ring of the great prizes
// that all roles see.
#include "GameProto/net/XianJunMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Draws.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// TakeTreasuryBox finds a box by `turns`, and claims are kept under the same number, so no two
// boxes may share one.
struct TreasuryBox {
  uint32_t turns = 0;
  std::string icon;
  RewardList rewards;
  STORED(TreasuryBox, turns, icon, rewards)
};

// Each id in `famedPrizes` must also stand in `pool.prizes`, since FillRing looks it up there and
// uses the row at once.
struct TreasuryPlan {
  uint32_t turnsAtOnce = 0;
  RewardList priceOnce;
  RewardList priceAtOnce;
  PrizePool pool;
  std::set<int64_t> famedPrizes;
  std::vector<TreasuryBox> boxes;
  STORED(TreasuryPlan, turnsAtOnce, priceOnce, priceAtOnce, pool, famedPrizes, boxes)
};

const DataFile<TreasuryPlan> kTreasury("baoku/treasury");

struct TreasuryState {
  Draws draws;
  Thresholds boxes;
  int week = 0;  // whose turns `boxes` counts
  STORED(TreasuryState, draws, boxes, week)
};

// For reading only: turns of a past week count as none, but nothing is reset or mailed here. That
// is left to the overload below, which may change the player.
Thresholds BoxesOfWeek(const Player& player) {
  const TreasuryState& state = player.Kept<TreasuryState>();
  return state.week == WeekOf(player.Now()) ? state.boxes : Thresholds();
}

// Whoever changes the count must come through here and not through `state.boxes`, so that the
// turns of an ended week are settled before new ones are added.
Thresholds& BoxesOfWeek(Player& player) {
  TreasuryState& state = player.Kept<TreasuryState>();
  const int week = WeekOf(player.Now());
  // The exchange stores the new week and hands back the old one, so the branch runs once, at the
  // first touch in a new week.
  if (std::exchange(state.week, week) != week) {
    // The old count is moved out and the new one starts empty; boxes that were reached but not
    // taken then go out by mail.
    const Thresholds ended = std::exchange(state.boxes, {});
    SendLeftovers(player, "仙君宝库", ended.Unclaimed(kTreasury->boxes, &TreasuryBox::turns, &TreasuryBox::rewards));
  }
  return state.boxes;
}

constexpr int kFirstWinners = 6;

// `Idx` is the slot to be written next. Once the list has its full size, the index wraps to 0 and
// the oldest name is overwritten.
void NameWinner(net::CSNotifyGlobalXianJunActData& ring, const std::string& name, const Prize& prize) {
  // The list grows only as far as the slot needs, and the max keeps it from shrinking. With 6
  // names and `Idx` 6 it grows to 7, and slot 6 is then written.
  if (ring.GlobalDataList.size() < net::XianJunRing::kSize)
    ring.GlobalDataList.resize(std::max<size_t>(ring.GlobalDataList.size(), ring.Idx + 1));
  ring.GlobalDataList[ring.Idx] = {name, prize.rewards};
  ring.Idx = (ring.Idx + 1) % net::XianJunRing::kSize;
}

// Before the first role comes, some of the computer's have been there.
void FillRing(Player& player) {
  // This runs before each login, so only an empty ring is filled; once a name stands in it, later
  // logins leave it as it is.
  if (!std::as_const(player).Shared<net::CSNotifyGlobalXianJunActData>().GlobalDataList.empty()) return;
  auto& ring = player.Shared<net::CSNotifyGlobalXianJunActData>();
  for (int winner = 0; winner < kFirstWinners; ++winner) {
    const int64_t prizeId = player.Luck().AnyOf(kTreasury->famedPrizes);
    const Role& role = *player.Luck().AnyOf(ComputerRoles(player.GetServer()));
    // The same call as for real winners, so `Idx` moves along and the first real one is written
    // behind these.
    NameWinner(ring, role.Base().RoleName, *FindIn(kTreasury->pool.prizes, &Prize::id, prizeId));
  }
}

// Only the first currency of the price is read, and a price without money gives 0.
uint32_t MoneyIn(const RewardList& price) {
  const auto& money = Rewards::AsPrice(price).money;
  return money.empty() ? 0 : static_cast<uint32_t>(money.begin()->second);
}

net::CSNotifyXianJunActCfg TreasuryConfig(const Player&) {
  net::CSNotifyXianJunActCfg message;
  for (const Prize& prize : kTreasury->pool.prizes) {
    message.XianJunActCfgList.push_back({.CellID = static_cast<uint32_t>(prize.id),
                                         .BootyList = prize.rewards,
                                         .ShowRate = RateOf(prize, kTreasury->pool)});
  }
  for (const TreasuryBox& box : kTreasury->boxes) {
    message.WeeklyCumuBootyCfgList.push_back({box.turns, box.icon, box.rewards});
  }
  // Pairs of a parameter's number and its value. The currency is read from the single price alone,
  // so both prices must use the same one, and `priceOnce` must hold money because its first entry
  // is read directly.
  message.XianJunActParamCfgList = {
      {100, static_cast<uint32_t>(Rewards::AsPrice(kTreasury->priceOnce).money.begin()->first)},
      {101, MoneyIn(kTreasury->priceOnce)},
      {102, MoneyIn(kTreasury->priceAtOnce)},
      {103, kTreasury->pool.freeSeconds},
      {107, kTreasury->turnsAtOnce}};
  return message;
}

net::CSNotifyXianJunActData TreasuryData(const Player& player) {
  const Draws& draws = player.Kept<TreasuryState>().draws;
  // The player is const here, so this picks the overload that only reads: after a change of week
  // the client sees 0 turns even if nothing has been settled yet.
  const Thresholds boxes = BoxesOfWeek(player);
  // The turn count is that of the week, while the count since the last grand prize comes from
  // `draws` and runs on across weeks.
  net::CSNotifyXianJunActData message = {.TotalTurnCnt = static_cast<uint32_t>(boxes.progress),
                                         .XianYunValue = static_cast<uint32_t>(draws.countSinceGrand),
                                         .LastFreeTime = draws.lastFreeTime,
                                         .NextWeekTime = StartOfWeek(WeekOf(player.Now()) + 1)};
  // The keys are the turn numbers of the boxes already taken; the times are not sent.
  for (const auto& [turns, time] : boxes.claimTimes) {
    message.AwardCumuBootyList.push_back(static_cast<uint32_t>(turns));
  }
  return message;
}

net::CSXianJunActTurnRes OpenTreasury(Player& player, const net::CSXianJunActTurnReq& request) {
  Require(request.TurnCnt == 1 || request.TurnCnt == kTreasury->turnsAtOnce, "没有这样的开法");
  TreasuryState& state = player.Kept<TreasuryState>();
  const bool isSingle = request.TurnCnt == 1;
  // The order of the test matters: for many turns TakeFree is not even asked, so the free turn is
  // left for a single one.
  if (!isSingle || !state.draws.TakeFree(player, kTreasury->pool)) {
    player.Pay(Rewards::AsPrice(isSingle ? kTreasury->priceOnce : kTreasury->priceAtOnce));
  }

  net::CSXianJunActTurnRes answer;
  for (uint32_t turn = 0; turn < request.TurnCnt; ++turn) {
    const Prize& prize = state.draws.Draw(player, kTreasury->pool);
    answer.HitCellList.HitCellID.push_back(static_cast<uint32_t>(prize.id));
    for (const auto& reward : prize.rewards.AwardItem) answer.BootyAwardList.AwardItem.push_back(reward);
    // Only famed prizes enter the shared ring; the others show up in the answer alone.
    if (kTreasury->famedPrizes.contains(prize.id)) {
      NameWinner(player.Shared<net::CSNotifyGlobalXianJunActData>(), player.Base().RoleName, prize);
    }
  }
  // Asked for by BoxesOfWeek so that the first turns of a new week do not land on the old count.
  BoxesOfWeek(player).progress += request.TurnCnt;
  return answer;
}

net::CSGetXianJunActBoxAwardRes TakeTreasuryBox(Player& player, const net::CSGetXianJunActBoxAwardReq& request) {
  const TreasuryBox& box = Require(FindIn(kTreasury->boxes, &TreasuryBox::turns, request.CumuCnt), "没有这份奖励");
  // The claim comes before the grant, so a refused claim gives nothing. If the week has changed,
  // the old boxes have been settled by mail and this claim is measured against the new count.
  BoxesOfWeek(player).Claim(player, box.turns);
  return {.CumuCnt = request.CumuCnt, .BootyAwardList = player.Grant(box.rewards)};
}

}  // namespace

void RegisterXianJunBaoKuService(Server& server) {
  Sync<net::CSNotifyXianJunActCfg>(server, TreasuryConfig);
  Sync<net::CSNotifyXianJunActData>(server, TreasuryData);
  Sync<net::CSNotifyGlobalXianJunActData>(
      server, [](const Player& player) { return player.Shared<net::CSNotifyGlobalXianJunActData>(); });

  Serve<net::CSXianJunActTurnReq>(server, OpenTreasury);
  Serve<net::CSGetXianJunActBoxAwardReq>(server, TakeTreasuryBox);
  // Called for its side effect alone: it settles the ended week, and the returned count is not
  // needed.
  OnNewWeek(server, [](Player& player) { BoxesOfWeek(player); });
  BeforeLogin(server, FillRing);
  OnVeteran(server, [](Player& player) {
    TreasuryState& state = player.Kept<TreasuryState>();
    // Both counts are 36, which means that none of the veteran's draws has hit a grand prize.
    state.draws.count = state.draws.countSinceGrand = 36;
    state.draws.lastFreeTime = player.Now() - 5 * kHour;
    // Going through BoxesOfWeek also stamps the current week; written straight into the state, the
    // 36 turns would pass for those of another week.
    BoxesOfWeek(player).progress = 36;
    // The box for 5 turns stands as taken, so the veteran has both a taken box and turns that
    // count towards others.
    BoxesOfWeek(player).claimTimes[5] = player.Now();
  });
}

}  // namespace StandIn
