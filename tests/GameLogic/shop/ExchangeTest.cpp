// The window of the exchange shops, by taps.
#include "GameLogic/events/IMenPaiUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/exchange/ExchangeShops.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"
#include "GameProto/ResDef/ExchangeShopItemConfig.h"
#include "GameProto/Table.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/play/Player.h"

namespace TzGame {
namespace {

using enum net::ExchangeShopType;
using enum ResDef::CurrencyType;
using testing::ElementsAre;

struct Exchange : PlayedVeteran {
  // Changes the balance on the server's side, so the client has to learn of it as it would in
  // play.
  void SetSilver(int amount) {
    Act([amount](StandIn::Player& player) { player.SetBalance(CURRENCY_SUIJIAOYIN, amount); });
  }
  // Each purchase ends in a reward window, which is awaited and tapped away before the shelf is
  // used again.
  void CloseRewards() { Play("await GetRewardUI; wait 2; 375,1250; wait 1"); }
  const std::string iron = "MenPaiExchangeUIItem[0]";
};

TEST_F(Exchange, GoodsCostTheShopsOwnCurrencyAndRunOutUntilTheNextWeek) {
  SetSilver(1650);
  IMenPaiUI::ShowMenPaiExchangeUI(EXCHANGE_SHOP_FENJIE);
  Wait(1);
  EXPECT_EQ(TextOf("m_textGongXian"), "1650");
  EXPECT_EQ(TextOf("MenPaiExchangeUIItem[0]/m_textName"), "聚灵阵盘");

  // Two purchases use up the week's stock. Each costs 500, which takes the 1650 down to 650.
  for (const char* left : {"还可换 1 次", "还可换 0 次"}) {
    Tap(iron + "/m_btnExchange");
    CloseRewards();
    EXPECT_EQ(TextOf(iron + "/m_textLeftTimes"), left);
  }
  EXPECT_EQ(TextOf("m_textGongXian"), "650");
  // There is still money for a third one, so the refusal can only come from the empty stock.
  Tap(iron + "/m_btnExchange");
  EXPECT_THAT(TakeTips(), ElementsAre("此物已换完"));
  Gm("nextday 7");
  Wait(7);
  IMenPaiUI::ShowMenPaiExchangeUI(EXCHANGE_SHOP_FENJIE);
  Wait(1);
  EXPECT_EQ(TextOf(iron + "/m_textLeftTimes"), "还可换 2 次");

  // Now the other way round: the second good has not been bought yet, but 10 does not pay for it.
  SetSilver(10);
  Tap("MenPaiExchangeUIItem[1]/m_btnExchange");
  EXPECT_THAT(TakeTips(), ElementsAre("碎角银不足"));
}

TEST_F(Exchange, TheShelfIsRightAgainAfterALostAnswer) {
  SetSilver(1650);
  IMenPaiUI::ShowMenPaiExchangeUI(EXCHANGE_SHOP_FENJIE);
  Wait(1);
  // Messages are dropped only while the tap is played. The server still takes the purchase, so the
  // client must find out about the lower count without the answer it waited for.
  Server().Game().Faults() = {.dropNext = 1000};
  Tap(iron + "/m_btnExchange");
  Server().Game().Faults() = {};
  Wait(12);
  TakeProblems();  // the time-out
  EXPECT_EQ(TextOf(iron + "/m_textLeftTimes"), "还可换 1 次");
}

TEST_F(Exchange, WhoSleepsWithoutALineFindsTheNewStock) {
  SetSilver(1650);
  IMenPaiUI::ShowMenPaiExchangeUI(EXCHANGE_SHOP_FENJIE);
  Wait(1);
  Tap(iron + "/m_btnExchange");
  CloseRewards();
  ASSERT_EQ(TextOf(iron + "/m_textLeftTimes"), "还可换 1 次");
  // The week ends while the line is dead, so no notice of it can arrive. The new stock must show
  // once the line is back.
  Play("line dead; sleep 7d; wait 2; line well; wait 14");
  TakeProblems();  // the line
  EXPECT_EQ(TextOf(iron + "/m_textLeftTimes"), "还可换 2 次");
}

TEST_F(Exchange, AnotherShopsStockTakesThePlaceOfTheFirstButForTheHeroCards) {
  IMenPaiUI::ShowMenPaiExchangeUI(EXCHANGE_SHOP_MERIT);
  Wait(1);
  // The window stays open on the merit shop while other stock is asked for. The first answer
  // replaces the shelf; the answer for the cards must not, so the same name is expected both
  // times.
  for (const net::ExchangeShopType other : {EXCHANGE_SHOP_FENJIE, EXCHANGE_SHOP_CARD}) {
    ShopNetMsgMgr::Instance().QueryExchangeShopReq(static_cast<uint8_t>(other));
    Wait(1);
    EXPECT_EQ(TextOf(iron + "/m_textName"), "聚灵阵盘");
  }
}

// The price decides to which shop a purchase goes.
TEST(ExchangeGoods, ArePricedInTheCurrencyOfTheirShop) {
  const TestTables tables;
  for (const ResDef::ExchangeShopItemConfig& good : Table<ResDef::ExchangeShopItemConfig>()) {
    const auto shop = static_cast<net::ExchangeShopType>(good.ShopType);
    // Cards are left out, as their currency need not lead back to their shop.
    if (shop == EXCHANGE_SHOP_CARD) continue;
    EXPECT_EQ(ExchangeShops::ShopTaking(static_cast<ResDef::CurrencyType>(good.CurrencyType)), shop) << good.ShopItemNO;
  }
}

}  // namespace
}  // namespace TzGame
