// The mystery shop: in each round a role draws one discount, and buys at that.
#include "GameProto/net/MysteryShopMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Purchases.h"

namespace StandIn {
namespace {

// The discount is the percentage that is left to pay: 80 means 80 of 100. The weight is its chance
// relative to the others.
struct MysteryDiscount {
  uint32_t discount = 0;
  int weight = 0;
  STORED(MysteryDiscount, discount, weight)
};

// The config goes to the client as it stands; the limit stays here and reaches the client only as
// what is left of it.
struct MysteryGoods {
  net::CSMysteryShopActItemCfg config;
  int limit = 0;
  STORED(MysteryGoods, config, limit)
};

struct MysteryShopFile {
  std::vector<MysteryDiscount> discounts;
  std::vector<MysteryGoods> goods;
  STORED(MysteryShopFile, discounts, goods)
};

// What a role did in one round. A discount of 0 means that none was drawn yet, and the draw, the
// price and the red mark all rely on that.
struct MysteryVisit {
  uint32_t discount = 0;
  bool isSeen = false;
  Purchases purchases;
  STORED(MysteryVisit, discount, isSeen, purchases)
};

const DataFile<MysteryShopFile> kMysteryShop("shop/mysteryShop");

constexpr auto kMysteryActivity = ResDef::ActivityType::ACTIVITY_TYPE_MYSTERY_SHOP_ACT;

// The full price before the draw. After it 99 at 85 gives 8415 / 100, so 84: fractions are
// dropped. The product is taken in 64 bits so that a high price does not overflow.
int32_t MysteryPrice(const MysteryGoods& goods, const MysteryVisit& visit) {
  return static_cast<int32_t>(visit.discount == 0 ? goods.config.TotalPrice
                                                  : int64_t{goods.config.TotalPrice} * visit.discount / 100);
}

// The handlers get the visit through this, so a closed activity is refused before anything in it
// changes. MysteryData reads the visit without that check.
MysteryVisit& OpenVisit(Player& player) {
  RequireOpen(player, kMysteryActivity);
  return ThisRound<MysteryVisit>(player, kMysteryActivity);
}

net::CSNotifyMysteryShopActCfg MysteryConfig(const Player&) {
  net::CSNotifyMysteryShopActCfg config;
  for (const MysteryGoods& goods : kMysteryShop->goods) config.ItemCfgList.push_back(goods.config);
  return config;
}

net::CSNotifyMysteryShopActData MysteryData(const Player& player) {
  const MysteryVisit& visit = ThisRound<MysteryVisit>(player, kMysteryActivity);
  // The red mark goes out once the role has either clicked or drawn.
  net::CSNotifyMysteryShopActData data = {.Discount = visit.discount, .HasRed = !visit.isSeen && visit.discount == 0};
  for (const MysteryGoods& goods : kMysteryShop->goods) {
    data.ItemDataList.push_back({.ID = static_cast<int32_t>(goods.config.ID),
                                 .Price = MysteryPrice(goods, visit),
                                 .LeftItemCnt = goods.limit - visit.purchases.CountOf(player, goods.config.ID).total});
  }
  return data;
}

net::CSMysteryShopActLotteryRes DrawDiscount(Player& player, const net::CSMysteryShopActLotteryReq&) {
  MysteryVisit& visit = OpenVisit(player);
  // Any drawn discount differs from 0 and so bars a second draw in the same round.
  Require(visit.discount == 0, "本期已经抽过折扣");
  const auto* drawn = player.Luck().ByWeight(kMysteryShop->discounts, &MysteryDiscount::weight);
  // The draw gives null when no discount has a weight, and the request is then refused with the
  // visit unchanged.
  visit.discount = Require(drawn, "本期没有折扣").discount;
  return {.Discount = visit.discount};
}

net::CSMysteryShopActBuyItemRes BuyMysteryGoods(Player& player, const net::CSMysteryShopActBuyItemReq& request) {
  MysteryVisit& visit = OpenVisit(player);
  // Without this check MysteryPrice would take the 0 for no discount and charge the full price.
  Require(visit.discount != 0, "请先抽取折扣");
  for (const MysteryGoods& goods : kMysteryShop->goods) {
    if (goods.config.ID != request.ID) continue;
    // Recorded under the config's ID, by which MysteryData looks up the count for LeftItemCnt.
    // Both have to use the same one.
    visit.purchases.Record(player, {.id = request.ID, .limit = goods.limit});
    player.Pay(goods.config.CurrencyType, MysteryPrice(goods, visit));
    return {.BootyAwardList = player.GrantItem(goods.config.ItemID, goods.config.ItemCnt)};
  }
  Refuse("没有这件商品");
}

}  // namespace

void RegisterMysteryShopService(Server& server) {
  Sync<net::CSNotifyMysteryShopActCfg>(server, MysteryConfig);
  Sync<net::CSNotifyMysteryShopActData>(server, MysteryData, Pushed::AfterAnswer);
  Serve<net::CSMysteryShopActLotteryReq>(server, DrawDiscount);
  Serve<net::CSMysteryShopActBuyItemReq>(server, BuyMysteryGoods);
  // Marks the visit as seen without a draw, so the discount can still be drawn later.
  Serve<net::CSMysteryShopActClickReq>(server, [](Player& player, const auto&) { OpenVisit(player).isSeen = true; });
}

}  // namespace StandIn
