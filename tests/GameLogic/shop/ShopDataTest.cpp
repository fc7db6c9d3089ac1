// The shops' lookups, and payments and adverts on a phone, with the test as host and server.
#include <gmock/gmock.h>

#include "GameBase/BaseConfigInfo.h"
#include "GameBase/CSMsgResult.h"
#include "GameBase/services/DJson.h"
#include "GameBase/services/DQorAdLib.h"
#include "GameLogic/events/IADLogic.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/shop/ads/AdDataMgr.h"
#include "GameLogic/shop/charge/ChargeMgr.h"
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"
#include "GameLogic/shop/goods/ShopConfigMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameProto/net/AdvertMessages.h"
#include "GameProto/net/CSNotifyActivityOpenConfig.h"
#include "GameProto/net/CSNotifySvrTime.h"
#include "GameProto/net/ShopMessages.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {
namespace {

// Writes each payment down as a line among the host's other messages, so that one list shows both
// what was sent and in which order.
struct PayingHost : FakeHost {
  int GetPackageID() override { return 7; }
  void VaviRiRo(const std::string& item, const std::string& product, const std::string&, const std::string&, int count,
                float money, const std::string& extra) override {
    messages.push_back(Format("pay {0} {1} {2} {3} {4}", item, product, count, money, extra));
  }
};

// Keeps the callbacks that the game hands over and the parameter of the last film, so the test
// decides when a film ends and how.
struct AdvertHost : IQorAdLib {
  void Init(std::shared_ptr<ADCallbackInterface> callbacks) override { game = std::move(callbacks); }
  void ShowVideoAd(const std::string& param) override { played = param; }
  bool HaveAdLib() override { return true; }
  void LoadAdReadyEvent(const std::string&) override {}

  // Sends back as msg whatever played holds at the time of the call, so a test can change the
  // message by setting played first.
  std::string Answer(const char* ret) const {
    JsonValue json;
    json.Set("ret", ret);
    json.Set("msg", played);
    return json.Dump();
  }

  std::shared_ptr<ADCallbackInterface> game;
  std::string played;
};

struct ShopData : HeadlessGame {
  // Both hosts must be registered before the game starts. The server's data follows the login and
  // is handled in the one frame that runs here. What the game has sent or told the host by then is
  // thrown away, so a test sees only what it causes itself.
  void StartOnPhone() {
    host = std::make_shared<PayingHost>();
    host->isSdk = true;
    DQorLib::RegistImp(host);
    DQorAdLib::RegistImp(adverts);
    StartGame();
    Enter();
    LogIn();
    server->Push(net::CSNotifySvrTime{.SvrTime = 1000});
    server->Push(FromJsonText<net::CSNotifyActivityOpenConfig>(R"({"ActivityList": [{"ActivityType": 44}]})"));
    server->Push(FromJsonText<net::CSNotifyAdConfig>(
        R"({"AdTypeConfigList": [{"AdType": 1, "DailyMaxWatchNum": 5, "ShowAdParam": ["", "", "", "", "", "", "", "slot"]}]})"));
    // The goods of type 1 arrive out of their SortID order, in which they would cost 6, 30, 30 and
    // 98. Types 3, 4 and 5 have one good each.
    server->Push(FromJsonText<net::CSQueryGoodsInfoRes>(R"({"GoodsList": [
      {"GoodsID": 180007, "GoodType": 3, "Name": "pass", "Price": 6, "PlatformID": ["a", "b", "c", "d", "e"]},
      {"GoodsID": 4, "GoodType": 1, "SortID": 4, "Price": 98}, {"GoodsID": 1, "GoodType": 1, "SortID": 1, "Price": 6},
      {"GoodsID": 2, "GoodType": 1, "SortID": 2, "Price": 30}, {"GoodsID": 3, "GoodType": 1, "SortID": 3, "Price": 30},
      {"GoodsID": 5, "GoodType": 4}, {"GoodsID": 6, "GoodType": 5}]})"));
    RunFrame();
    server->TakeSent();
    host->messages.clear();
  }

  // Reading also empties the server's list, so a second call tells only what was sent since the
  // first.
  std::vector<uint16_t> SentCommands() {
    std::vector<uint16_t> commands;
    for (const net::CSPkg& package : server->TakeSent()) commands.push_back(package.Head.Cmd);
    return commands;
  }

  // The game gets this same object, so what a test sets or reads here is what the game works with.
  std::shared_ptr<AdvertHost> adverts = std::make_shared<AdvertHost>();
};

TEST_F(ShopData, PricesPastTheEndOfATableKeepItsLastRow) {
  // The rows of price 5 are given in the wrong order on purpose of the lookup: 1 must cost 10 and
  // anything from 2 on 20. Price 6 has a higher Num, but must not answer for price 5.
  tables.PutJson<ResDef::LadderPriceConfig>(R"([{"PriceID": 5, "Num": 2, "CurrencyNum": 20},
    {"PriceID": 5, "Num": 1, "CurrencyNum": 10}, {"PriceID": 6, "Num": 3}])");
  tables.PutJson<ResDef::ExchangeShopRefreshConfig>(
      R"([{"ShopType": 1, "RefreshNum": 1, "CostCount": 7}, {"ShopType": 2, "RefreshNum": 1, "CostCount": 9}])");
  tables.PutJson<ResDef::BuyBoxConfig>(R"([{"BoxID": 1, "BoxType": 1, "levelMin": 1, "levelMax": 30},
    {"BoxID": 2, "BoxType": 2, "levelMax": 99}, {"BoxID": 3, "BoxType": 1, "levelMin": 31, "levelMax": 60}])");
  const LadderPriceCfgMgr& ladders = LadderPriceCfgMgr::Instance();
  EXPECT_EQ(ladders.GetLadderPriceCfg(5, 1)->CurrencyNum, 10);
  EXPECT_EQ(ladders.GetLadderPriceCfg(5, 100)->CurrencyNum, 20);
  // Past the end the last row holds, but before the first row there is nothing to fall back on.
  EXPECT_EQ(ladders.GetLadderPriceCfg(5, 0), nullptr);

  const ShopConfigMgr& shops = ShopConfigMgr::Instance();
  EXPECT_EQ(shops.GetExchangeShopRefrshCfg(1, 1)->CostCount, 7u);
  // No row fits 1 and 5, so the last row of the whole table answers with 9, even though its
  // ShopType is 2.
  EXPECT_EQ(shops.GetExchangeShopRefrshCfg(1, 5)->CostCount, 9u);
  // Both ends of a level range belong to it: 30 still gives box 1, and 31 is the start of box 3.
  // At 61 only box 2 is left, which goes up to 99.
  EXPECT_EQ(shops.GetBuyBoxConfigByLv(1, 30)->BoxID, 1);
  EXPECT_EQ(shops.GetAllBoxConfigsByLv(31).front()->BoxID, 3);
  EXPECT_EQ(shops.GetAllBoxConfigsByLv(61).size(), 1u);
}

TEST_F(ShopData, GoodsAreFiledRecommendedAndForgotten) {
  StartOnPhone();
  ShopDataMgr& shop = ShopDataMgr::Instance();
  net::CSChargeDataRes records = {.Rmb = 98};
  // The records are kept between calls, so purchases add up: the second call leaves all four goods
  // of type 1 bought, not just three.
  const auto recommendedAfterBuying = [&](std::initializer_list<int> goodsIds) {
    for (const int id : goodsIds) records.ChargeData.push_back({.GoodID = id, .BuyNum = 1});
    shop.UpdateChargeData(records);
    return shop.GetRecommendIndex(shop.GetCurDiamondGoodsDatas());
  };
  EXPECT_EQ(recommendedAfterBuying({4}), 2);
  EXPECT_EQ(recommendedAfterBuying({1, 2, 3}), 3);

  // An empty answer clears good 5 but leaves good 6, so the two kinds are not dropped together. It
  // takes the cleaning of the client's data to remove good 6 and the charge.
  shop.UpdateData({});
  EXPECT_EQ(shop.GetChaoZhiGiftBagDatas(5), nullptr);
  EXPECT_NE(shop.GetTargetGiftBagDatas(6), nullptr);
  DataCenterSys::Instance().CleanClientData();
  EXPECT_FALSE(shop.CheckIsYHaveCharge());
  EXPECT_EQ(shop.GetTargetGiftBagDatas(6), nullptr);
}

TEST_F(ShopData, OnlyASoundOrderReachesTheHostsPayment) {
  StartOnPhone();
  // The reply goes in both as text and parsed. The parsed object is a temporary that lives until
  // the call returns.
  const auto answerOrder = [](const char* reply) {
    ChargeMgr::OnCreateOrder(CSMsgResult::NoError, reply, DJson::Deserialize(reply).get());
  };
  // Each reply gets one step further than the one before: no JSON at all, an order refused with
  // ret 3, an order without a number, and a good that is not on the shelf. The tip names the ret
  // or the good's id in brackets.
  const std::pair<const char*, const char*> faults[] = {
      {"<html>", "商城暂时没有回应，请稍后再试"},
      {R"({"ret": 3})", "订单未被受理（3）"},
      {R"({"ret": 0, "OrderID": "", "goodid": 180007})", "未能取得订单号（0）"},
      {R"({"ret": 0, "OrderID": "x", "goodid": 9})", "找不到这件商品（9）"}};
  for (const auto& [reply, tip] : faults) {
    answerOrder(reply);
    EXPECT_THAT(TakeTips(), testing::ElementsAre(tip));
  }
  answerOrder(R"({"ret": 0, "OrderID": "x", "goodid": 180007})");

  DataCenterSys::Instance().ChargeMgr();
  server->Push(net::CSNotifyChargeSucc{.GoodID = 180007, .OrderID = "x"});
  RunFrame();
  // The first line reads: good 180007, product e, count 1, price 6, order x. The product is the
  // last of the good's platform ids. As the list must match in full, it also shows that none of
  // the four faulty replies led to a payment.
  EXPECT_THAT(host->messages, testing::ElementsAre("pay 180007 e 1 6 x",
                                                   R"(18:{"GoodID":"180007","Price":"6","OrderID":"x","Name":"pass"})",
                                                   "26:", R"(1000:{"CustomDataType":"value_0.99"})"));
}

TEST_F(ShopData, AtHomeTheServerGetsAnAdvertsParametersFirstAndPushesTheReward) {
  StartOnPhone();
  std::vector<int> rewardedParams;
  GameEvent::AddListener(IADLogic::AdWatchNotify, [&](ResDef::AdType, int param) { rewardedParams.push_back(param); });
  ASSERT_TRUE(AdDataMgr::Instance().ShowAd(ResDef::AdType::AD_TYPE_DEATH, 3, 4));
  EXPECT_EQ(adverts->played, "slot");
  // The parameters leave with the start of the film, as the second package, before anything is
  // known of how it ends.
  EXPECT_THAT(server->TakeSent().at(1).Body.Get<net::CSAdSaveParamReq>().Param, testing::ElementsAre(3, 4));

  // This becomes the msg of the answer, so the film now ends with a message that carries Extra.
  adverts->played = R"({"Extra": "1"})";
  adverts->game->OnSuccess(adverts->Answer("0"));
  // The end of the film makes the client send nothing; the reward is left to the server.
  EXPECT_THAT(SentCommands(), testing::IsEmpty());
  // The push names only the type of the advert, so the 3 that listeners get must come from what
  // ShowAd was given.
  server->Push(net::CSWatchAdRewardRes{.AdType = 1});
  RunFrame();
  EXPECT_THAT(rewardedParams, testing::ElementsAre(3));
}

TEST_F(ShopData, AbroadTheClientAsksAfterTheFilmAndAFilmClosedEarlyEndsTheWait) {
  StartOnPhone();
  // The area must be set before the film starts, as it decides who asks for the reward.
  BaseConfigInfo::LocalAreaType = LocalAreaType::US;
  int endedWaitCount = 0;
  int closedCount = 0;
  GameEvent::AddListener(ICommUI::FinWaitUI, [&](uint32_t) { ++endedWaitCount; });
  GameEvent::AddListener(IADLogic::TurnOffAdNotify, [&](ResDef::AdType) { ++closedCount; });
  ASSERT_TRUE(AdDataMgr::Instance().ShowAd(ResDef::AdType::AD_TYPE_DEATH, 3, 4));
  adverts->game->OnTurnOff(adverts->Answer("1"));
  EXPECT_EQ(std::pair(endedWaitCount, closedCount), std::pair(1, 1));
  // The log is all that was sent since the start, so closing early asks for no reward. It also
  // shows that no parameters went ahead of the film, unlike at home.
  EXPECT_THAT(SentCommands(), testing::ElementsAre(net::CSWatchAdLogReq::kCmd));

  // The parameters must outlast the early close: a success after it still asks for the reward with
  // 3 and 4.
  adverts->game->OnSuccess(adverts->Answer("0"));
  EXPECT_THAT(server->TakeSent().at(0).Body.Get<net::CSWatchAdRewardReq>().Param, testing::ElementsAre(3, 4));
}

}  // namespace
}  // namespace TzGame
