// The island gift: each prize of the board is won once, at rising prices.
#include "GameProto/net/IslandGiftMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Draws.h"

namespace StandIn {
namespace {

constexpr auto kIslandGift = ResDef::ActivityType::ACTIVITY_TYPE_ISLAND_GIFT;

struct IslandTierPlan {
  std::string name;
  std::vector<Prize> prizes;
  STORED(IslandTierPlan, name, prizes)
};

struct IslandPlan {
  int priceLadder = 0;
  std::vector<IslandTierPlan> tiers;  // the top first
  STORED(IslandPlan, priceLadder, tiers)
};

const DataFile<IslandPlan> kIslandPlan("island/board");

PrizePool IslandPool() {
  PrizePool pool = {.hasNoRepeats = true};
  for (const IslandTierPlan& tier : kIslandPlan->tiers) {
    pool.prizes.insert(pool.prizes.end(), tier.prizes.begin(), tier.prizes.end());
  }
  return pool;
}

net::CSNotifyIslandGiftCfg IslandBoard(const Player&) {
  net::CSNotifyIslandGiftCfg message = {.LadderPriceID = kIslandPlan->priceLadder};
  uint32_t number = 0;
  for (const IslandTierPlan& tier : kIslandPlan->tiers) {
    ++number;
    for (const Prize& prize : tier.prizes) {
      message.CellCfgList.push_back({static_cast<uint32_t>(prize.id), number, tier.name, prize.rewards});
    }
  }
  return message;
}

net::CSNotifyIslandGiftData IslandProgress(const Player& player) {
  const Draws& draws = ThisRound<Draws>(player, kIslandGift);
  net::CSNotifyIslandGiftData message = {.TotalDrawCnt = static_cast<uint32_t>(draws.count)};
  for (const int64_t prizeId : draws.wonIds) message.AwardList.push_back({static_cast<uint32_t>(prizeId)});
  return message;
}

net::CSIslandGiftDrawRes DrawOnIsland(Player& player, const net::CSIslandGiftDrawReq&) {
  RequireOpen(player, kIslandGift);
  const PrizePool pool = IslandPool();
  Draws& draws = ThisRound<Draws>(player, kIslandGift);
  Require(std::cmp_less(draws.count, pool.prizes.size()), "十座孤岛皆已寻遍");
  player.Pay(Price::Ladder(kIslandPlan->priceLadder, draws.count + 1));
  const Prize& prize = draws.Draw(player, pool);
  return {.HitCellID = static_cast<uint32_t>(prize.id), .BootyAwardList = prize.rewards};
}

}  // namespace

void RegisterIslandGiftService(Server& server) {
  Sync<net::CSNotifyIslandGiftCfg>(server, IslandBoard);
  Sync<net::CSNotifyIslandGiftData>(server, IslandProgress);
  Serve<net::CSIslandGiftDrawReq>(server, DrawOnIsland);
}

}  // namespace StandIn
