// The mystical treasure: ten hidden prizes, each found once, at prices that rise. Recharging gives score for its shop.
#include "GameProto/net/JiangHuActivityMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"

namespace StandIn {
namespace {

constexpr auto kMystical = ResDef::ActivityType::ACTIVITY_TYPE_JIANGHU_ACT;
constexpr auto kScore = ResDef::CurrencyType::CURRENCY_TREASURE_SCORE;

struct MysticalPlan {
  PrizePool pool;
  std::vector<RewardList> prices;  // of each find
  uint32_t compassId = 0;
  uint32_t scorePerYuan = 0;
  uint32_t scorePerCompass = 0;
  STORED(MysticalPlan, pool, prices, compassId, scorePerYuan, scorePerCompass)
};

const DataFile<MysticalPlan> kHunt("mystical/hunt");

// What a player does in one round of the activity; the next begins anew.
struct TreasureHunt {
  Draws draws;
  std::vector<int64_t> found;  // in this order
  STORED(TreasureHunt, draws, found)
};

net::CSNotifyJiangHuActCfg HuntConfig(const Player&) {
  net::CSNotifyJiangHuActCfg message = {.RmbToScore = kHunt->scorePerYuan,
                                        .ScoreToCompass = kHunt->scorePerCompass,
                                        .TreasureCompassID = kHunt->compassId};
  for (const Prize& prize : kHunt->pool.prizes) {
    message.CellList.push_back({static_cast<uint32_t>(prize.id), prize.rewards});
  }
  for (const RewardList& each : kHunt->prices) {
    const Price price = Rewards::AsPrice(each);
    net::CSJiangHuActConsumeEntry entry = {.FindCnt = static_cast<uint32_t>(message.ConsumeList.size() + 1)};
    for (const auto& [currency, amount] : price.money) {
      entry.MoneyType = currency;
      entry.MoneyCnt = static_cast<uint32_t>(amount);
    }
    for (const auto& [item, count] : price.goods) {
      entry.ItemID = item;
      entry.ItemCnt = static_cast<uint32_t>(count);
    }
    message.ConsumeList.push_back(entry);
  }
  return message;
}

net::CSNotifyJiangHuActData HuntData(const Player& player) {
  net::CSNotifyJiangHuActData message = {.TreasureScore = static_cast<uint32_t>(player.Balance(kScore))};
  for (const int64_t cell : ThisRound<TreasureHunt>(player, kMystical).found) {
    message.BootyList.push_back({static_cast<uint32_t>(cell)});
  }
  return message;
}

net::CSJiangHuActFindRes FindTreasure(Player& player, const net::CSJiangHuActFindReq&) {
  RequireOpen(player, kMystical);
  TreasureHunt& hunt = ThisRound<TreasureHunt>(player, kMystical);
  Require(hunt.found.size() < kHunt->prices.size(), "秘宝已尽归少侠囊中");
  player.Pay(Rewards::AsPrice(kHunt->prices[hunt.found.size()]));
  const Prize& prize = hunt.draws.Draw(player, kHunt->pool);
  hunt.found.push_back(prize.id);
  return {.BootyAwardList = prize.rewards};
}

void PrepareTreasureHunter(Player& player) {
  TreasureHunt& hunt = ThisRound<TreasureHunt>(player, kMystical);
  hunt.found = {2, 5, 7};
  hunt.draws.wonIds = {2, 5, 7};
  player.GrantItem(kHunt->compassId, 12);
}

}  // namespace

void RegisterMysticalTreasureService(Server& server) {
  Sync<net::CSNotifyJiangHuActCfg>(server, HuntConfig);
  Sync<net::CSNotifyJiangHuActData>(server, HuntData);
  Serve<net::CSJiangHuActFindReq>(server, FindTreasure);
  OnDeed(server, [](Player& player, const Deed& deed) {
    if (deed.kind != Deed::kRecharged || !RoundOf(player, kMystical).isOpen) return;
    player.Grant(kScore, deed.amount * kHunt->scorePerYuan);
  });
  // Until it opens, nobody has a use for compasses.
  OnDemand(server, [](const Player& player, Demand& demand) {
    if (!RoundOf(player, kMystical).isOpen) demand.Add(kHunt->compassId, 0);
  });
  OnVeteran(server, PrepareTreasureHunter);
}

}  // namespace StandIn
