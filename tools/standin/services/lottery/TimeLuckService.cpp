// The time-luck draw: the role puts a prize into each box of a board, and draws hit boxes.
#include "GameProto/net/TimeLuckMessages.h"
#include "standin/Service.h"
#include "standin/play/ComputerRoles.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

constexpr auto kTimeLuck = ResDef::ActivityType::ACTIVITY_TYPE_TIME_LUCK_ACT;
constexpr size_t kWinnersKept = 20;
constexpr int kFirstLuckyOnes = 6;

struct LuckDraw {
  uint32_t count = 0;
  RewardList price;
  RewardList tickets;  // taken in its place
  STORED(LuckDraw, count, price, tickets)
};

// What can be put into the boxes of one type.
struct LuckPool {
  uint32_t type = 0;
  std::set<int64_t> boxes;
  std::vector<Prize> prizes;
  STORED(LuckPool, type, boxes, prizes)
};

struct LuckGoal {
  uint32_t draws = 0;
  RewardList rewards;
  STORED(LuckGoal, draws, rewards)
};

struct LuckPlan {
  std::vector<LuckDraw> draws;
  PrizePool board;  // the boxes themselves, which hold nothing
  std::vector<LuckPool> pools;
  std::vector<LuckGoal> goals;
  STORED(LuckPlan, draws, board, pools, goals)
};

const DataFile<LuckPlan> kLuck("timeluck/luck");

// What a player does in one round of the activity; the next begins anew.
struct LuckState {
  Draws draws;
  Thresholds goals;
  std::map<int64_t, int64_t> choices;  // prizes by box
  STORED(LuckState, draws, goals, choices)
};

const LuckPool& PoolOfBox(int64_t boxId) {
  const auto pool =
      std::ranges::find_if(kLuck->pools, [=](const LuckPool& each) { return each.boxes.contains(boxId); });
  Require(pool != kLuck->pools.end(), "没有这座星位");
  return *pool;
}

const Prize& PrizeInBox(int64_t boxId, int64_t prizeId) {
  return Require(FindIn(PoolOfBox(boxId).prizes, &Prize::id, prizeId), "此处放不下这件宝物");
}

void NameLuckyOne(net::CSNotifyGlobalTimeLuckActData& news, const std::string& name, const RewardList& rewards) {
  std::vector<net::CSGlobalTimeLuckActDataEntry> winners(news.GlobalDataList.begin(), news.GlobalDataList.end());
  winners.push_back({name, rewards});
  if (winners.size() > kWinnersKept) winners.erase(winners.begin());
  news.GlobalDataList.assign(winners);
}

// Before the first role comes, some of the computer's have been lucky.
void FillLuckNews(Player& player) {
  if (!std::as_const(player).Shared<net::CSNotifyGlobalTimeLuckActData>().GlobalDataList.empty()) return;
  auto& news = player.Shared<net::CSNotifyGlobalTimeLuckActData>();
  for (int winner = 0; winner < kFirstLuckyOnes; ++winner) {
    const LuckPool& pool = kLuck->pools[static_cast<size_t>(winner % 2)];
    const Role& role = *player.Luck().AnyOf(ComputerRoles(player.GetServer()));
    NameLuckyOne(news, role.Base().RoleName, player.Luck().AnyOf(pool.prizes).rewards);
  }
}

net::CSNotifyTimeLuckActCfg LuckConfig(const Player&) {
  net::CSNotifyTimeLuckActCfg message = {.FreeTimeInerval = kLuck->board.freeSeconds};
  for (const LuckPool& pool : kLuck->pools) {
    for (const int64_t box : pool.boxes) {
      const Prize& place = *FindIn(kLuck->board.prizes, &Prize::id, box);
      message.BaseCfgList.push_back({static_cast<uint32_t>(box), pool.type, RateOf(place, kLuck->board)});
    }
    net::CSTimeLuckActAwardPoolCfgEntry entry = {.AwardType = pool.type};
    for (const Prize& prize : pool.prizes) {
      entry.BootyAwardCfgList.push_back({static_cast<uint32_t>(prize.id), prize.rewards});
    }
    message.AwardPoolCfgList.push_back(entry);
  }
  for (const LuckGoal& goal : kLuck->goals) message.ProgressAwardCfgList.push_back({goal.draws, goal.rewards});
  for (const LuckDraw& draw : kLuck->draws) {
    const auto [currency, amount] = *Rewards::AsPrice(draw.price).money.begin();
    const auto [ticket, count] = *Rewards::AsPrice(draw.tickets).goods.begin();
    message.LotteryTypeCfgList.push_back({.LotteryCnt = draw.count,
                                          .MoneyType = currency,
                                          .MoneyCnt = static_cast<int32_t>(amount),
                                          .ItemID = static_cast<int32_t>(ticket),
                                          .ItemCnt = static_cast<int32_t>(count)});
  }
  return message;
}

net::CSNotifyTimeLuckActData LuckData(const Player& player) {
  const LuckState& state = ThisRound<LuckState>(player, kTimeLuck);
  net::CSNotifyTimeLuckActData message = {.IsTotal = 1,
                                          .AllLotteryCnt = static_cast<uint32_t>(state.goals.progress),
                                          .CurLotteryCnt = static_cast<uint32_t>(state.draws.count),
                                          .LuckValue = static_cast<uint32_t>(state.draws.countSinceGrand),
                                          .LastFreeTime = state.draws.lastFreeTime};
  for (const auto& [box, prize] : state.choices) {
    message.BaseDataList.push_back({static_cast<uint32_t>(box), static_cast<uint32_t>(prize)});
  }
  for (const auto& [draws, time] : state.goals.claimTimes) {
    message.ProgressAwardDataList.push_back({static_cast<uint32_t>(draws), time, 1});
  }
  return message;
}

net::CSTimeLuckActChooseAwardRes ChoosePrizes(Player& player, const net::CSTimeLuckActChooseAwardReq& request) {
  RequireOpen(player, kTimeLuck);
  auto& choices = ThisRound<LuckState>(player, kTimeLuck).choices;
  for (const auto& choice : request.ChooseDataList) {
    PrizeInBox(choice.GridID, choice.BootyID);
    choices[choice.GridID] = choice.BootyID;
  }
  std::set<int64_t> placed;
  for (const auto& [box, prize] : choices) Require(placed.insert(prize).second, "同一件宝物只可放入一座星位");
  return {};
}

void PayForLuck(Player& player, Draws& draws, const LuckDraw& draw) {
  if (draw.count == 1 && draws.TakeFree(player, kLuck->board)) return;
  const Price tickets = Rewards::AsPrice(draw.tickets);
  player.Pay(player.CanPay(tickets) ? tickets : Rewards::AsPrice(draw.price));
}

net::CSTimeLuckActLotteryRes TryLuck(Player& player, const net::CSTimeLuckActLotteryReq& request) {
  RequireOpen(player, kTimeLuck);
  const LuckDraw& draw = Require(FindIn(kLuck->draws, &LuckDraw::count, request.LotteryCnt), "没有这样的转法");
  LuckState& state = ThisRound<LuckState>(player, kTimeLuck);
  Require(state.choices.size() == kLuck->board.prizes.size(), "星位尚有空缺，少侠先择好宝物");
  PayForLuck(player, state.draws, draw);

  net::CSTimeLuckActLotteryRes answer;
  for (uint32_t turn = 0; turn < draw.count; ++turn) {
    const int64_t box = state.draws.Draw(player, kLuck->board).id;
    const Prize& prize = PrizeInBox(box, state.choices.at(box));
    answer.HitGridData.HitGridList.push_back(static_cast<uint32_t>(box));
    for (const auto& reward : player.Grant(prize.rewards).AwardItem) answer.BootyAwardList.AwardItem.push_back(reward);
    if (PoolOfBox(box).type != kLuck->pools.back().type) {
      NameLuckyOne(player.Shared<net::CSNotifyGlobalTimeLuckActData>(), player.Base().RoleName, prize.rewards);
    }
  }
  state.goals.progress += draw.count;
  return answer;
}

net::CSTimeLuckActRecvAwardRes TakeLuckGoal(Player& player, const net::CSTimeLuckActRecvAwardReq& request) {
  RequireOpen(player, kTimeLuck);
  const LuckGoal& goal = Require(FindIn(kLuck->goals, &LuckGoal::draws, request.LotteryCnt), "没有这份奖励");
  ThisRound<LuckState>(player, kTimeLuck).goals.Claim(player, goal.draws);
  return {.BootyAwardList = player.Grant(goal.rewards)};
}

// He has filled his board, and waits for his next free draw.
void PrepareLuckyVeteran(Player& player) {
  LuckState& state = ThisRound<LuckState>(player, kTimeLuck);
  for (const LuckPool& pool : kLuck->pools) {
    auto prize = pool.prizes.begin();
    for (const int64_t box : pool.boxes) state.choices[box] = (prize++)->id;
  }
  state.draws.count = state.draws.countSinceGrand = 36;
  state.draws.lastFreeTime = player.Now() - 5 * kHour;
  state.goals.progress = 36;
  state.goals.claimTimes[10] = player.Now();
}

}  // namespace

void RegisterTimeLuckService(Server& server) {
  Sync<net::CSNotifyTimeLuckActCfg>(server, LuckConfig);
  Sync<net::CSNotifyTimeLuckActData>(server, LuckData);
  Sync<net::CSNotifyGlobalTimeLuckActData>(
      server, [](const Player& player) { return player.Shared<net::CSNotifyGlobalTimeLuckActData>(); });

  Serve<net::CSTimeLuckActChooseAwardReq>(server, ChoosePrizes);
  Serve<net::CSTimeLuckActLotteryReq>(server, TryLuck);
  Serve<net::CSTimeLuckActRecvAwardReq>(server, TakeLuckGoal);
  OnRoundOver<LuckState>(server, kTimeLuck, [](Player& player, const LuckState& state) {
    SendLeftovers(player, "时来运转", state.goals.Unclaimed(kLuck->goals, &LuckGoal::draws, &LuckGoal::rewards));
    // The luck that he has paid for ends with a grand prize alone.
    player.Kept<LuckState>(EnumName(kTimeLuck)).draws.countSinceGrand = state.draws.countSinceGrand;
  });
  // Until it opens, nobody has a use for its tickets.
  OnDemand(server, [](const Player& player, Demand& demand) {
    if (RoundOf(player, kTimeLuck).isOpen) return;
    for (const LuckDraw& draw : kLuck->draws) {
      for (const auto& [ticketId, count] : Rewards::AsPrice(draw.tickets).goods) demand.Add(ticketId, 0);
    }
  });
  BeforeLogin(server, FillLuckNews);
  OnVeteran(server, PrepareLuckyVeteran);
}

}  // namespace StandIn
