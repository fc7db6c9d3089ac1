// Recharge, adverts and topping up, played against the stand-in server on a desktop.
#include <gmock/gmock.h>

#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/ads/WatchADGetXiuweiUI.h"
#include "GameLogic/shop/charge/TestPaymentUI.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/net/CSActLogoutReq.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Json.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using ResDef::FuncIdDef;
using testing::ElementsAre;

// Order goes the client's way, with its checks, tips and payment window. OrderDirectly and Pay put
// their requests straight to the server's HTTP side, so they also work while the game connection
// is cut.
struct TopUp : PlayedGame {
  void Order(uint32_t goodsId) {
    Wait(2.1);
    ShopDataMgr::Instance().UpdateDataFromSrv();
    ShopNetMsgMgr::Instance().ChargeCheckReq(goodsId);
    Wait(0.5);
  }
  JsonValue Get(const std::string& target) {
    return JsonValue::Parse(Server().Http().Answer(StandIn::HttpRequest::For(target))->body).value();
  }
  JsonValue OrderDirectly(uint32_t goodsId) {
    const uint32_t uin = DataCenterSys::Instance().GetUserLoginId();
    return Get(Format("/order?uin={0}&roleid={1}&goodid={2}", uin, CurrentRole()->roleid(), goodsId));
  }
  // A result of 0 means that the order was credited. Other values are refusals.
  int Pay(const JsonValue& order) { return Get("/pay?order=" + order["OrderID"].Text())["ret"].AsInt(); }
};

TEST_F(TopUp, OnlyTheFirstPackBringsItsBonusAndNothingComesUnpaid) {
  const uint32_t before = CurrentRole()->Diamond();
  Order(12001);
  // Closing the payment window leaves the order unpaid, so it must not count as a charge.
  Tap("m_btnClose");
  EXPECT_FALSE(ShopDataMgr::Instance().CheckIsYHaveCharge());
  // Both figures are measured from the start: the first pack brings 120 with its bonus, the second
  // 60 without it, which makes 180.
  for (const uint32_t gained : {120, 180}) {
    Order(12001);
    Tap("m_btnPay");
    Await("the diamonds", [&] { return CurrentRole()->Diamond() == before + gained; });
    Restart();
    EXPECT_FALSE(ShopDataMgr::Instance().IsFirstBuy(12001));
  }
}

TEST_F(TopUp, NobodyOrdersAgainWhileHisOrderTakesItsTime) {
  // The route gives no answer, so the order stays pending for as long as the test looks.
  Server().Http().Route("/order", [](const StandIn::HttpRequest&) { return std::nullopt; });
  IShopUI::ShowQuickBuyUI();
  Wait(1);
  Hold({147, 569});
  Release();
  Wait(2.5);
  // While the answer is out, the waiting window lies on top and keeps a second order from being
  // tapped.
  EXPECT_EQ(TopWindow(), "WaitingUI");
}

TEST_F(TopUp, AnOrderIsCreditedOnceAndWithinItsLimit) {
  static constexpr uint32_t kDailyBag = 12011;
  const auto isOffered = [] {
    return std::ranges::count(ShopDataMgr::Instance().GetCurGiftBagDatas(), kDailyBag, &GiftBagData::GoodsID) == 1;
  };
  const JsonValue pack = OrderDirectly(12001);
  EXPECT_EQ(Pay(pack), 0);
  // The same order paid a second time is refused.
  EXPECT_NE(Pay(pack), 0);

  EXPECT_NE(OrderDirectly(kDailyBag)["ret"].AsInt(), 0) << "before chapter 3";
  // Finishing chapter 2 brings him to chapter 3, from which the bag can be ordered.
  Gm("finchapter 2");
  const JsonValue first = OrderDirectly(kDailyBag);
  // Both orders are made before either is paid, so the limit of one a day has to be checked again
  // at payment: the first is credited and the second refused.
  const JsonValue second = OrderDirectly(kDailyBag);
  EXPECT_EQ(Pay(first), 0);
  EXPECT_NE(Pay(second), 0);
  EXPECT_NE(OrderDirectly(kDailyBag)["ret"].AsInt(), 0);
  Order(kDailyBag);
  EXPECT_THAT(TakeTips(), testing::Contains("今日已达购买上限"));
  EXPECT_FALSE(isOffered());
  Skip(24 * 3600);
  Await("the new day's bag", isOffered);
}

TEST_F(TopUp, WhatIsPaidWithoutAConnectionIsShownOnceThereIsOne) {
  const auto payOffline = [this] {
    const JsonValue order = OrderDirectly(12001);
    // New connections are refused before the present ones are closed. The other way round, the
    // client could reconnect before the payment.
    Server().Game().SetAccepting(false);
    Server().Game().CloseAll();
    EXPECT_EQ(Pay(order), 0);
    Wait(1);
    EXPECT_FALSE(IsShown("GetRewardUI"));
  };
  payOffline();
  Server().Game().SetAccepting(true);
  // The client has to find its way back by itself, which may take several tries, hence the long
  // limit. The second round restarts it instead.
  Await("GetRewardUI", 30);
  TapAt({20, 20});
  payOffline();
  Restart();
  Await("GetRewardUI");
  EXPECT_EQ(TopWindow(), "GetRewardUI") << "in front of the home screen";
  TakeProblems();  // that the line was cut
}

TEST_F(TopUp, WhatIsToldToADeadLineIsShownAfterItAndWhatWasSeenIsNotShownAgain) {
  const auto reconnect = [this] {
    Server().Game().CloseAll();
    Wait(3);
    TakeProblems();  // that the line was cut
  };
  static constexpr uint32_t kDicePack = 44761;  // that is told by its hunt's own message
  Gm("finchapter 2");
  Gm("startact 73");
  // The line stays up but the messages are lost, so the server has told of the rewards and the
  // client knows nothing of them.
  Server().Game().Faults() = {.dropNext = 1000};
  for (const uint32_t goodsId : {12011u, 12001u, kDicePack}) EXPECT_EQ(Pay(OrderDirectly(goodsId)), 0);
  Server().Game().Faults() = {};
  EXPECT_FALSE(IsShown("GetRewardUI"));
  reconnect();
  // Three kinds from the bag plus dice and pills make five. The diamonds of the pack add to a kind
  // that is already there instead of taking a sixth place.
  EXPECT_EQ(CountOf("GetRewardUI/m_itemReward"), 5) << "a bag of three kinds, more diamonds, and dice with pills";
  TapAt({20, 20});
  // The window was seen and dismissed. After this pause a new connection must not bring it back.
  Wait(10);
  reconnect();
  EXPECT_FALSE(IsShown("GetRewardUI"));

  for (const uint32_t goodsId : {12001u, kDicePack}) {
    EXPECT_EQ(Pay(OrderDirectly(goodsId)), 0);
    Wait(2);
    EXPECT_TRUE(IsShown("GetRewardUI"));
    TapAt({20, 20});
    EXPECT_FALSE(IsShown("GetRewardUI")) << "it comes once";
  }
  // He logs out by a message of his own here, unlike the cut lines above, and the rewards he saw
  // must not return at the next start either.
  Tell(net::CSActLogoutReq{});
  Restart();
  Wait(3);
  EXPECT_FALSE(IsShown("GetRewardUI")) << "he saw it, and left by himself";
}

TEST(TestPayment, IsOfferedOnlyForThisMachine) {
  EXPECT_TRUE(TestPaymentUI::IsOnThisMachine("http://127.0.0.1:18080/pay"));
  for (const char* address : {"", "http://127.0.0.1.example.com/pay", "http://localhost:1@example.com/pay"}) {
    EXPECT_FALSE(TestPaymentUI::IsOnThisMachine(address)) << address;
  }
}

TEST_F(TopUp, AnAdvertRewardsOnceAndItsCountFalls) {
  constexpr auto kType = ResDef::AdType::AD_TYPE_XIUWEI;
  EXPECT_EQ(AdDataMgr::Instance().GetADRemainCnt(kType), 0) << "before the third chapter";
  Gm("openfunc 107");
  int rewardCount = 0;
  // The listener counts the notices, so an advert rewarded twice would give 2.
  GameEvent::AddListener(IADLogic::AdWatchNotify, [&](ResDef::AdType, int) { ++rewardCount; });
  UISys::Mgr().ShowWindow<WatchADGetXiuweiUI>();
  Tap("m_btnAD");
  EXPECT_TRUE(IsShown("GetRewardUI"));
  EXPECT_EQ(rewardCount, 1);
  EXPECT_EQ(CurrentRole()->GetItemNum(2003), 1u);
  // Three are allowed a day, so one watched leaves 2. The next try comes too soon and is turned
  // down with a tip.
  EXPECT_EQ(AdDataMgr::Instance().GetADRemainCnt(kType), 2);
  EXPECT_FALSE(AdDataMgr::Instance().ShowAd(kType));
  EXPECT_THAT(TakeTips(), testing::ElementsAre("看得太勤了，稍歇片刻再来"));

  Skip(24 * 3600);
  Await("the new day's adverts", [] { return AdDataMgr::Instance().GetADRemainCnt(kType) == 3; });
  Gm("endact 44");
  // Three adverts are left, but with activity 44 ended they must not light the red point.
  EXPECT_FALSE(AdDataMgr::Instance().CheckRedPoint(kType));
}

TEST_F(TopUp, MissingGoldAndItemsAreBoughtForDiamonds) {
  const uint32_t gold = CurrentRole()->Gold();
  const uint32_t diamonds = CurrentRole()->Diamond();
  bool isBought = false;
  // The gold is compared inside the callback, so the test also requires that the balance is
  // already up to date when the callback runs.
  ShopNetMsgMgr::Instance().BuyGoldReq(3, [&] { isBought = CurrentRole()->Gold() == gold + 1500; });
  Await("the gold", [&] { return isBought; });
  ShopNetMsgMgr::Instance().BuyGoldReq(1);
  ShopNetMsgMgr::Instance().QuickBuyReq(2101, 4);
  Await("GetRewardUI");
  EXPECT_EQ(CurrentRole()->Gold(), gold + 11500);
  // The 1500 gold cost 3 diamonds, the 10000 cost 20, and the four items 5 each: 43 in all.
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 3 - 20 - 4 * 5);
  // Of a limit of 50, four are bought, so 46 can still be had although 99 are asked for.
  EXPECT_EQ(ShopDataMgr::Instance().GetQuickBuyItemData(2101)->GetCanBuyCnt(99), 46u);
}

TEST_F(TopUp, NobodyBuysDiamondsForStaminaThatIsSoldOut) {
  Act([](StandIn::Player& player) { player.Base().DailyBuyStmaCount = IntParam(FuncIdDef::DailyBuyStmaMaxCount); });
  // With no diamonds left, two things stand in the way of the purchase. The used-up count must be
  // noticed first, or he would be sent to buy diamonds that can't get him stamina today.
  Gm(Format("addmoney 3 -{0}", CurrentRole()->Diamond()));
  IShopUI::ShowBuySTMAUI();
  Wait(0.5);
  // Tips from the steps so far are thrown away, so the one expected below can come only from the
  // tap.
  TakeTips();
  Tap("m_itemPaid/m_btnBuy");
  EXPECT_THAT(TakeTips(), ElementsAre("今日购买体力的次数已用完"));
  EXPECT_FALSE(IsShown("QuickBuyUI"));
}

}  // namespace
}  // namespace TzGame
