// The exchange shops' service: every good can be had, limits end with their period, and a restock draws anew.
#include <gmock/gmock.h>

#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/net/ExchangeShopType.h"
#include "GameProto/net/IdleRewardMessages.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/MenPaiMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "Support/GameNative/ServedRole.h"

namespace StandIn {
namespace {

struct ExchangeShop : testing::Test {
  // A high level and a million of each currency in the table keep poverty and low level from being
  // the reason for a refusal in these tests.
  ExchangeShop() {
    server.Act(ann.Role(), [](Player& player) {
      player.Base().Level = 60;
      for (const auto& row : Table<ResDef::CurrencyTypeConfig>()) player.SetBalance(row.CurrencyType, 1'000'000);
    });
  }
  // Copies the goods out of the answer, so that callers can hold on to them while they send
  // further requests.
  std::vector<net::CSExchangeShopItemData> GoodsOf(int shop) {
    const auto& goods = ann.Ask<net::CSQueryExchangeShopRes>(net::CSQueryExchangeShopReq{static_cast<uint8_t>(shop)})
                            .ExchangeShopData.AllItemData.ExchangeShopItemData;
    return {goods.begin(), goods.end()};
  }
  std::string Buy(int shop, uint32_t number) {
    net::CSExchangeShopBuyReq request;
    request.ExchangeShopItemNO = number;
    request.Type = static_cast<uint8_t>(shop);
    return ann.Refusal(request);
  }

  Server server{ServedRole::Options()};
  ServedRole ann{server};
};

constexpr int kCardShop = static_cast<int>(net::ExchangeShopType::EXCHANGE_SHOP_CARD);

TEST_F(ExchangeShop, EveryGoodCanBeHad) {
  // Shop types count from 1, and EXCHANGE_SHOP_MAX is the bound behind the last one.
  for (int shop = 1; shop < static_cast<int>(net::ExchangeShopType::EXCHANGE_SHOP_MAX); ++shop) {
    const auto goods = GoodsOf(shop);
    EXPECT_GE(goods.size(), 3u) << shop;
    for (const auto& good : goods) EXPECT_EQ(Buy(shop, good.ExchangeShopItemNO), "") << good.ExchangeShopItemNO;
  }
}

TEST_F(ExchangeShop, WhatOnlyAwakensIsOfNoUseOnceThatIsAwake) {
  constexpr uint32_t kSoulOfTheSword = 30001;
  constexpr uint32_t kPlanOfTheOx = 32012;
  server.RunGm(ann.Role(), "openfunc");
  for (const uint32_t itemId : {kSoulOfTheSword, kPlanOfTheOx}) EXPECT_TRUE(ann.Player().HasUseFor(itemId)) << itemId;
  // Gives the items with which the two are awakened; once that is done, HasUseFor must turn false
  // for both.
  ann.Give("七曜星魂×5, 木牛图纸×3");
  EXPECT_EQ(ann.Refusal(net::CSActivateLingQiReq{1}), "");
  EXPECT_EQ(ann.Refusal(net::CSActivateTianGongReq{2}), "");
  for (const uint32_t itemId : {kSoulOfTheSword, kPlanOfTheOx}) EXPECT_FALSE(ann.Player().HasUseFor(itemId)) << itemId;
}

TEST_F(ExchangeShop, GoodsStayOnOfferHoweverManyOneHas) {
  server.RunGm(ann.Role(), "openfunc");
  const auto numbersOf = [](const auto& goods) {
    std::vector<uint32_t> numbers;
    for (const auto& good : goods) numbers.push_back(good.ExchangeShopItemNO);
    return numbers;
  };
  for (int shop = 1; shop < static_cast<int>(net::ExchangeShopType::EXCHANGE_SHOP_MAX); ++shop) {
    const auto shown = numbersOf(GoodsOf(shop));
    for (const uint32_t number : shown) {
      // Buys until the server refuses. This ends only because a limit or the purse runs out at
      // some time; a free good without a limit would keep the loop going for ever.
      while (Buy(shop, number).empty()) {
      }
    }
    ann.Skip(600);
    // The same numbers must come back in the same order, since vectors are compared: goods that
    // are bought out stay in their places.
    EXPECT_EQ(numbersOf(GoodsOf(shop)), shown) << shop;
  }
}

TEST_F(ExchangeShop, ASectKeepsItsOwnGoodsForItsMembers) {
  const uint32_t ofFirstSect = 34003, ofSecond = 34004;
  // Before she joins, a sect's good is refused as if it were not on offer at all. Joining sect 1
  // opens 34003 but leaves 34004 of the other sect closed.
  EXPECT_EQ(Buy(1, ofFirstSect), "这件商品已经下架");
  ann.Ask<net::CSJoinMenPaiRes>(net::CSJoinMenPaiReq{1});
  EXPECT_EQ(Buy(1, ofFirstSect), "");
  EXPECT_EQ(Buy(1, ofSecond), "这件商品已经下架");
}

TEST_F(ExchangeShop, ALimitEndsWithItsPeriod) {
  const uint32_t weekly = 401, daily = 402;
  // The good must be on offer in shop 4, as the result of FindIn is used without a check. The
  // goods are kept in a local because that result points into them.
  const auto boughtCount = [&](uint32_t number) {
    const auto goods = GoodsOf(4);
    return FindIn(goods, &net::CSExchangeShopItemData::ExchangeShopItemNO, number)->BuyCnt;
  };
  // Two purchases of each: for the daily good that is the whole limit, as the next line shows.
  for (const uint32_t number : {weekly, weekly, daily, daily}) EXPECT_EQ(Buy(4, number), "");
  EXPECT_EQ(Buy(4, daily), "此物已换完");
  EXPECT_EQ(Buy(3, daily), "这件商品已经下架") << "asked of another shop";
  // The day has to pass before the week. It clears the daily count and leaves the weekly one at 2;
  // skipping a week at once would clear both and not tell the periods apart.
  ann.Skip(kDay);
  EXPECT_EQ(boughtCount(daily), 0u);
  EXPECT_EQ(boughtCount(weekly), 2u);
  ann.Skip(kWeek);
  EXPECT_EQ(boughtCount(weekly), 0u);
}

TEST_F(ExchangeShop, ARestockCostsMoreEachTimeAndBringsOtherCards) {
  EXPECT_EQ(ann.Refusal(net::CSExchangeShopRefreshReq{4}), "这里的货物不能刷新");
  const auto numbers = [&] {
    std::vector<uint32_t> list;
    for (const auto& good : GoodsOf(kCardShop)) list.push_back(good.ExchangeShopItemNO);
    return list;
  };
  const auto first = numbers();
  // The list is drawn once and kept, so a mere query must not bring other cards.
  EXPECT_EQ(first, numbers()) << "asking changes nothing";
  const auto diamonds = [&] { return ann.Player().Base().Diamond; };
  const uint32_t before = diamonds();
  for (int restock = 0; restock < 6; ++restock) EXPECT_EQ(ann.Refusal(net::CSExchangeShopRefreshReq{kCardShop}), "");
  // The price climbs by steps and then stays at 50: six restocks cost 210 in all.
  EXPECT_EQ(before - diamonds(), 10u + 20 + 30 + 50 + 50 + 50);
  EXPECT_NE(first, numbers());
}

TEST_F(ExchangeShop, NobodyPaysForARestockThatBringsTheSameAgain) {
  for (const int cardId : {26103, 26106, 26109, 26112, 26114, 26115}) {  // so that each place has one that he needs
    server.Act(ann.Role(), [&](Player& player) { player.GrantItem(cardId, 1000); });
  }
  const uint32_t shown = GoodsOf(kCardShop)[0].ExchangeShopItemNO;
  const uint32_t diamonds = ann.Player().Base().Diamond;
  // With those six cards in plenty, each place has a single card left that is still needed, so a
  // new draw could only show the same ones. The restock is refused before any diamonds are taken,
  // as the next check proves.
  EXPECT_EQ(ann.Refusal(net::CSExchangeShopRefreshReq{kCardShop}), "眼下没有别的货物可换");
  EXPECT_EQ(ann.Player().Base().Diamond, diamonds);
  EXPECT_EQ(Buy(kCardShop, shown), "");
  // One good has been bought since, so a restock now changes something, even if it draws the same
  // cards, and is accepted.
  EXPECT_EQ(ann.Refusal(net::CSExchangeShopRefreshReq{kCardShop}), "");
}

TEST_F(ExchangeShop, APlaceShowsACardThatABondStillNeedsOrElseAnyOther) {
  constexpr int kDearest[] = {26113, 26114, 26115};  // rivals for the last place
  const auto own = [&](int cardId) { server.Act(ann.Role(), [&](Player& player) { player.GrantItem(cardId, 10); }); };
  // Looks at the last place on twenty days. The set drops repeats and sorts the cards, which is
  // why the result can be compared with kDearest in ascending order.
  const auto drawnCards = [&] {
    std::set<int> drawn;
    for (int day = 0; day < 20; ++day) {
      ann.Skip(kDay);
      const auto goods = GoodsOf(kCardShop);
      EXPECT_EQ(goods.size(), 9u);
      drawn.insert(static_cast<int>(goods.back().ItemID));
    }
    return drawn;
  };
  own(kDearest[0]);
  own(kDearest[2]);
  // She has enough of 26113 and 26115, so 26114 is the one card still needed there and must show
  // on all twenty days.
  EXPECT_THAT(drawnCards(), testing::ElementsAre(kDearest[1]));
  own(kDearest[1]);
  // Now none of the three is needed and any may appear. If they are drawn evenly, the chance that
  // twenty days miss one of them is about 3 × (2/3)^20, less than one in a thousand.
  EXPECT_THAT(drawnCards(), testing::ElementsAreArray(kDearest));
}

}  // namespace
}  // namespace StandIn
