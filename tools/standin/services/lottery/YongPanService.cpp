// The layered draw: six layers of prizes, and one prize on each but the last that leads to the next.
#include "GameProto/net/MysteryShopMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"

namespace StandIn {
namespace {

constexpr auto kPeak = ResDef::ActivityType::ACTIVITY_TYPE_PEAK_ACT;

struct ClimbPrice {
  uint32_t draws = 0;
  RewardList price;
  float discount = 0;  // in tenths of the full price
  STORED(ClimbPrice, draws, price, discount)
};

struct PeakPlan {
  std::vector<ClimbPrice> prices;
  uint32_t freeSeconds = 0;
  // From below. The grand prizes lead upwards; that of the last is the best of all.
  std::vector<PrizePool> layers;
  STORED(PeakPlan, prices, freeSeconds, layers)
};

const DataFile<PeakPlan> kPeakPlan("yongpan/peak");

// What a player does in one round of the activity; the next begins anew.
struct Climb {
  Draws draws;
  size_t layer = 0;  // counted from 0
  uint32_t nextFreeTime = 0;
  STORED(Climb, draws, layer, nextFreeTime)
};

net::CSNotifyPeakActCfg PeakConfig(const Player&) {
  net::CSNotifyPeakActCfg message;
  for (const ClimbPrice& price : kPeakPlan->prices) {
    const auto [currency, amount] = *Rewards::AsPrice(price.price).money.begin();
    message.DrawCfgList.push_back({price.draws, currency, static_cast<int32_t>(amount), price.discount});
  }
  uint32_t layer = 0;
  for (const PrizePool& pool : kPeakPlan->layers) {
    ++layer;
    const bool isLast = layer == kPeakPlan->layers.size();
    for (const Prize& prize : pool.prizes) {
      message.RewardCfgList.push_back({.DangWei = layer,
                                       .AwardNO = static_cast<uint32_t>(prize.id),
                                       .BootyAwardList = prize.rewards,
                                       .IsEnterNext = prize.isGrand && !isLast,
                                       .ShowRate = RateOf(prize, pool)});
    }
  }
  return message;
}

net::CSNotifyPeakActData PeakData(const Player& player) {
  const Climb& climb = ThisRound<Climb>(player, kPeak);
  net::CSNotifyPeakActData message = {.FreeResetTime = climb.nextFreeTime,
                                      .FloorCnt = static_cast<uint32_t>(climb.layer + 1)};
  for (auto record = climb.draws.records.rbegin(); record != climb.draws.records.rend(); ++record) {
    message.RecordList.push_back(static_cast<uint32_t>(record->prizeId));
  }
  return message;
}

net::CSPeakActDrawRes ClimbPeak(Player& player, const net::CSPeakActDrawReq& request) {
  RequireOpen(player, kPeak);
  const ClimbPrice& price = Require(FindIn(kPeakPlan->prices, &ClimbPrice::draws, request.DrawCnt), "没有这样的攀法");
  Climb& climb = ThisRound<Climb>(player, kPeak);
  if (request.DrawCnt == 1 && player.Now() >= climb.nextFreeTime) {
    climb.nextFreeTime = player.Now() + kPeakPlan->freeSeconds;
  } else {
    player.Pay(Rewards::AsPrice(price.price));
  }

  // The prize that the client's light stops on: of the layer where he began, and the one that led him on if one did.
  net::CSPeakActDrawRes answer;
  const size_t start = climb.layer;
  for (uint32_t draw = 0; draw < request.DrawCnt; ++draw) {
    const Prize& prize = climb.draws.Draw(player, kPeakPlan->layers[climb.layer]);
    for (const auto& reward : prize.rewards.AwardItem) answer.BootyAwardList.AwardItem.push_back(reward);
    if (climb.layer == start && (draw == 0 || prize.isGrand)) answer.AwardNO = static_cast<int32_t>(prize.id);
    if (prize.isGrand && climb.layer + 1 < kPeakPlan->layers.size()) ++climb.layer;
  }
  return answer;
}

void PrepareClimber(Player& player) {
  Climb& climb = ThisRound<Climb>(player, kPeak);
  climb.layer = 2;
  climb.nextFreeTime = player.Now() + 19 * kHour;
  for (const int64_t prize : {103, 101, 105, 202, 204, 201}) climb.draws.records.push_back({prize, player.Now()});
}

}  // namespace

void RegisterYongPanService(Server& server) {
  Sync<net::CSNotifyPeakActCfg>(server, PeakConfig);
  Sync<net::CSNotifyPeakActData>(server, PeakData);
  Serve<net::CSPeakActDrawReq>(server, ClimbPeak);
  OnVeteran(server, PrepareClimber);
}

}  // namespace StandIn
