// The item shop, the mystery shop, privileges and the VIP page, by taps.
#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/mystery/MysteryShopDataMgr.h"
#include "GameLogic/shop/mystery/MysteryShopNetMgr.h"
#include "GameLogic/shop/vip/PrivilegeDataMgr.h"
#include "GameLogic/shop/vip/SuperVipDataMgr.h"
#include "GameLogic/shop/vip/VipLinkService.h"
#include "GameProto/net/CSQuickBuyData.h"
#include "GameProto/net/ShopMessages.h"
#include "Support/startup/PlayedGame.h"
#include "standin/Server.h"
#include "standin/services/shop/Privileges.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

struct Store : PlayedVeteran {
  void SetDiamonds(int amount) {
    Act([amount](StandIn::Player& player) { player.SetBalance(ResDef::CurrencyType::CURRENCY_DIAMOND, amount); });
  }
  // Gives the diamonds that it took.
  int Buy() {
    const int64_t before = CurrentRole()->Diamond();
    // The reward window must be dismissed before the next step, since it lies over the shop. An
    // offer that costs nothing makes this return 0.
    Play("m_btnBuy; await GetRewardUI; wait 2; 375,1250; wait 1");
    return static_cast<int>(before - CurrentRole()->Diamond());
  }
  void GoToStock() { Tap("m_btnJiangHu", "m_itemShop", "StoreTabItem[1]"); }
  // The second offer costs seven tenths for three hours.
  void GoToDiscount() {
    GoToStock();
    Act([](StandIn::Player& player) {
      // This is a reference into the stock kept for the player on the server, so the two
      // assignments below change the offer itself. Index 1 is the second cell, and 7 means seven
      // tenths.
      net::CSOneShopItemData& offer = player.Kept<net::CSGetShopItemRes>().ShopItemList[1];
      offer.Discount = 7;
      offer.DurationTime = 3 * 3600;
    });
    Wait(0.5);
  }
  // Other features sell here too, so the list is cut down to these.
  void GoToItems() {
    // Both entries are built from the present list before the call replaces it, so their prices
    // and limits stay as they were.
    ShopDataMgr::Instance().UpdateQuickBuyCfg({.ConfigList = {EntryOf(2003), EntryOf(2004)}});
    Tap("m_btnJiangHu", "m_itemShop");
  }
  static net::CSQuickBuyConfigEntry EntryOf(uint32_t itemId) {
    // The item must be in the current list, as the result is dereferenced unchecked.
    const QuickBuyItemData& item = *ShopDataMgr::Instance().GetQuickBuyItemData(itemId);
    return {.ItemID = itemId,
            .limitCnt = item.m_limitCnt,
            .CurrencyType = item.m_currencyType,
            .CurrencyNum = item.m_currencyNum};
  }

  // The cells follow the order of the entries in GoToItems: 2003 first, then 2004.
  const std::string pills = "ShopUIItem[0]";
  const std::string iron = "ShopUIItem[1]";
};

TEST_F(Store, ALimitedItemIsBoughtByCountUntilItIsSoldOutForTheDay) {
  Gm("clearbag");
  GoToItems();
  EXPECT_FALSE(IsShown("m_btnReflash"));
  Tap(pills, "m_dbtnAdd");
  // One step up from the starting count of 1 makes 2 pieces at 20 each.
  EXPECT_EQ(TextOf("m_itemGoods/m_textCost"), "40");
  EXPECT_EQ(Buy(), 40);
  EXPECT_EQ(TextOf(pills + "/m_textCanBuy"), "余3");
  Tap(pills, "m_btnMax");
  // Two of the five allowed are bought, so the maximum is the remaining 3, for 60.
  EXPECT_EQ(Buy(), 60);
  EXPECT_EQ(ActorHelper::GetItemNum(2003), 5u);

  Restart();
  GoToItems();
  Tap(pills);
  // The restart shows that the count of the day is kept, and that a tap on the sold-out cell gives
  // a tip.
  EXPECT_THAT(TakeTips(), ElementsAre("此物已售罄"));
  Skip(86'400);
  Await("the new day", [&] { return !IsShown(pills + "/m_goSoldout"); });
}

TEST_F(Store, WithoutALimitTheCountGoesUpToWhatHeCanPayAndAboveALimitNothingIsLeft) {
  // An amount that the price does not divide evenly: the maximum is rounded down to whole pieces,
  // so 74 are spent and 1 is left.
  SetDiamonds(75);
  GoToItems();
  EXPECT_FALSE(IsShown(iron + "/m_textCanBuy") || IsShown(iron + "/m_goSoldout"));
  Tap(iron, "m_btnMax");
  EXPECT_EQ(Buy(), 74);

  // Nine bought against a limit of five would leave minus four, but the cell has to show 0.
  Act([](StandIn::Player& player) { player.Push(net::CSQuickBuyData{.BuyedItemList = {{2003, 9}}}); });
  Await(pills + "/m_goSoldout");
  EXPECT_EQ(TextOf(pills + "/m_textCanBuy"), "余0");
}

TEST_F(Store, AShortageIsOfferedAsFarAsTheLimitAllows) {
  Gm("clearbag");
  // Eight are missing and the limit is five, so the window offers five at 20 each, which makes
  // 100.
  ActorHelper::CheckItemEnough(2003, 8, ActorHelper::QuickBuy::Offer);
  EXPECT_EQ(Buy(), 100);
  // The limit is used up now, so this gives a tip, and so does the next call for an item that the
  // shop doesn't sell. Neither leaves a window open.
  ActorHelper::CheckItemEnough(2003, 8, ActorHelper::QuickBuy::Offer);
  IShopUI::ShowShopNewBuyGoddsUIById(2002, 1);
  Wait(1);
  EXPECT_THAT(TakeTips(), ElementsAre("此物已达购买上限", "商铺里没有此物"));
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(Store, TheStockShowsWhatItChargesAndItsFreeOfferIsRedUntilTaken) {
  GoToDiscount();
  EXPECT_EQ(CountOf("ShopUIItem"), 9);
  EXPECT_TRUE(IsShown("StoreTabItem[1]/m_goRedNote"));
  Tap("ShopUIItem[0]");
  EXPECT_EQ(Buy(), 0);
  EXPECT_FALSE(IsShown("StoreTabItem[1]/m_goRedNote"));

  EXPECT_EQ(TextOf("ShopUIItem[1]/m_textCost"), "84") << "seven tenths of 120";
  SetDiamonds(83);
  // With 83 he is one short of the price of 84, so the purchase leads to the top-up window.
  // Closing that leaves the buy window open for the second try with exactly enough.
  Tap("ShopUIItem[1]", "m_btnBuy", "QuickBuyUI/m_btnClose");
  SetDiamonds(84);
  EXPECT_EQ(Buy(), 84);

  Restart();
  GoToStock();
  // The free offer and the discounted one stay sold out after the restart. The next day brings a
  // new free offer, and with it the red mark.
  EXPECT_EQ(CountOf("m_goSoldout"), 2);
  Skip(86'400);
  Await("StoreTabItem[1]/m_goRedNote");
}

TEST_F(Store, ARestockAsksWhileSomethingRareIsOnSaleAndGrowsDearer) {
  SetDiamonds(5000);
  GoToStock();
  // The stock holds something rare, so the restock asks first. It costs 20, and the next ones 50
  // and 100.
  Tap("m_btnReflash", "Confirm");
  EXPECT_EQ(CurrentRole()->Diamond(), 4980u);
  EXPECT_EQ(TextOf("m_textReflashCost"), "50");

  for (int index = 0; index < 9; ++index) {
    const std::string cell = "ShopUIItem[" + std::to_string(index) + "]";
    // Just the rare cells are bought. Once they are gone the restock below must go through without
    // a question, which the price of 100 proves.
    if (!IsShown(cell + "/m_goZhenXi")) continue;
    Tap(cell);
    Buy();
  }
  Tap("m_btnReflash");
  EXPECT_EQ(TextOf("m_textReflashCost"), "100");
  EXPECT_EQ(CountOf("m_goSoldout"), 0);
}

TEST_F(Store, ATimedOfferLosesItsClockAndItsDiscountAtItsEnd) {
  GoToDiscount();
  EXPECT_TRUE(IsShown("ShopUIItem[1]/m_goBuyTime"));
  EXPECT_EQ(TextOf("ShopUIItem[1]/m_textCost"), "84");
  Tap("ShopUIItem[1]");
  EXPECT_EQ(TextOf("ShopBuyGoodsUI/m_textCost"), "84");
  // Exactly the duration that GoToDiscount has set. The wait after it gives the running clock time
  // to notice the end, which also closes the buy window that still shows 84.
  Skip(3 * 3600);
  Wait(2);
  EXPECT_FALSE(IsShown("ShopBuyGoodsUI"));
  EXPECT_FALSE(IsShown("m_goBuyTime"));
  EXPECT_EQ(TextOf("ShopUIItem[1]/m_textCost"), "120");
}

TEST_F(Store, InThailandADiscountReadsInPercent) {
  const LocalAreaType area = std::exchange(BaseConfigInfo::LocalAreaType, LocalAreaType::TH);
  GoToDiscount();
  // The area is a global that would carry over into other tests, so it is put back as soon as the
  // stock has been drawn, and before the expectations.
  BaseConfigInfo::LocalAreaType = area;
  EXPECT_EQ(TextOf("ShopUIItem[1]/m_textDiscount"), "70%");
  EXPECT_FALSE(IsShown("m_textDiscountUnit"));
}

TEST_F(Store, TheMysteryShopSellsAtTheDrawnDiscountForOneRound) {
  EXPECT_TRUE(IsShown("m_btnMysteryShop/m_goRedPoint"));
  Tap("m_btnMysteryShop", "m_btnExtractDiscount");
  // The draw is random, so its result is read from the window before the confirmation closes it,
  // and the price and the banner are compared with it.
  const std::string tenths = TextOf("MysteryShopTipUI/m_textDiscount");
  EXPECT_THAT(tenths, testing::AnyOf("3", "5", "6.5", "8.5"));
  Tap("m_btnConfirm", "MysteryShopUIItem[0]/m_textCost");
  EXPECT_EQ(TextOf("m_itemGoods/m_textOriginalCost"), "120");
  // The drawn figure is in tenths, so 120 * tenths / 10 is tenths * 12: a 6.5 gives 78.
  EXPECT_EQ(Buy(), std::stod(tenths) * 12);

  Restart();
  EXPECT_FALSE(IsShown("m_btnMysteryShop/m_goRedPoint"));
  Tap("m_btnMysteryShop", "MysteryShopUIItem[0]/m_textCost");
  EXPECT_EQ(TopWindow(), "MysteryShopUI") << "it is sold out";
  EXPECT_EQ(TextOf("m_textDiscount"), "本期全场 " + tenths + " 折");

  // Five days take the clock past the end of the round. Starting activity 74 anew brings back the
  // draw and its red point, until the logout clears the data.
  Skip(5 * 86'400);
  Wait(2);
  EXPECT_EQ(TextOf("m_itemBanner/m_textTime"), "活动已结束");
  Gm("startact 74");
  Await("m_btnExtractDiscount");

  EXPECT_TRUE(MysteryShopDataMgr::Instance().CheckRedPoint());
  MysteryShopNetMgr::Instance().OnRoleLogout();
  EXPECT_FALSE(MysteryShopDataMgr::Instance().CheckRedPoint());
}

TEST_F(Store, PrivilegesAreReadAsFactorsMakeSweepsCheaperAndEndWithTheRole) {
  using enum ResDef::PrivilegeType;
  const PrivilegeDataMgr& privileges = PrivilegeDataMgr::Instance();
  const auto sweep = [this] {
    // The bag and the balance are set anew for each sweep, so two calls differ only in the
    // privileges. The restart comes after the price is taken.
    Gm("clearbag");
    SetDiamonds(1000);
    Play("m_btnSaoDang Confirm; wait 2");
    const uint32_t price = 1000 - CurrentRole()->Diamond();
    Restart();
    return price;
  };
  const uint32_t fullPrice = sweep();
  // With a price of 0 the comparison with three quarters further down would hold whatever the
  // privilege did.
  ASSERT_GT(fullPrice, 0u);

  StandIn::OnPrivileges(Server(), [](const StandIn::Player&, List<net::CSPrivilegeEntry>& granted) {
    // The values are in ten thousandths. 2500 is 0.25, which leaves a factor of 0.75 and reads as
    // 0 when whole numbers are asked for. 12000 is 1.2, whose discount stops at 0 instead of going
    // to minus 0.2.
    granted = {{static_cast<uint8_t>(PRIVILEGE_SAODANG), 2500}, {static_cast<uint8_t>(PRIVILEGE_TAKE_CARD), 12'000}};
  });
  Wait(2);
  EXPECT_EQ(privileges.GetPrivilegeDiscount(PRIVILEGE_SAODANG), 0.75f);
  EXPECT_EQ(privileges.GetPrivilegeUIntVal(PRIVILEGE_SAODANG), 0u);
  EXPECT_EQ(privileges.GetPrivilegeDiscount(PRIVILEGE_TAKE_CARD), 0.f);
  EXPECT_EQ(privileges.GetPrivilegeFloatVal(PRIVILEGE_TAKE_CARD), 1.2f);
  EXPECT_FALSE(privileges.GetPrivilegeFloatVal(PRIVILEGE_LEAVE_MENPAI));
  EXPECT_EQ(sweep(), fullPrice * 3 / 4);
  // The sweep above ended in a restart, and the discount of the former session must not outlast
  // it.
  EXPECT_FALSE(privileges.GetPrivilegeDiscount(PRIVILEGE_SAODANG));
}

TEST_F(Store, TheVipPageOffersItsLinkOrElseAContact) {
  Tap("m_btnSuperVip", "m_btnOpenUrl");
  EXPECT_EQ(TextOf("UserPrivacyUI/m_textTitle"), "贵宾管家");
  EXPECT_FALSE(IsShown("m_btnAgree")) << "that would accept the privacy terms";
  // The count must be exactly one, so a page requested twice would fail as well.
  Await("the page", [this] { return std::ranges::count(Server().Http().Requested(), "/vip") == 1; });
  Tap("UserPrivacyUI/m_btnClose", "m_btnClose");

  // These settings carry no link, so the page hides its button and joins the description and the
  // contact into one text.
  Act([](StandIn::Player& player) { player.Push(net::CSNotifyVipServiceCfg{.TextDesc = "请加", .Contact = "10001"}); });
  Tap("m_btnSuperVip");
  EXPECT_EQ(TextOf("m_textQQ"), "请加10001");
  EXPECT_FALSE(IsShown("m_btnOpenUrl"));
  Tap("m_btnClose");

  SuperVipDataMgr::Instance().OnRoleLogout();
  // After the logout there are no settings to show, so the call opens nothing.
  IWelfareUI::ShowSuperVipUI();
  EXPECT_FALSE(IsShown("SuperVipUI"));
}

TEST_F(Store, AChannelsOwnServiceIsAskedForTheVipLink) {
  // South has its own id, 22, while north gets the general 11. A channel is served if its name
  // contains one of the listed names, as far_north_2 does, and a service built without arguments
  // serves none.
  const VipLinkService service = {Server().Http().Address() + "/desk", "north,south", "11", "south", "22"};
  EXPECT_TRUE(service.Serves("far_north_2"));
  EXPECT_FALSE(service.Serves("west") || VipLinkService().Serves("west"));
  Server().Http().Route("/desk", [](const StandIn::HttpRequest& request) {
    // Role 0 gets an answer without a link, for which the callback must not be called: three
    // requests, but two links.
    if (request.Query("role_id") == "0") return StandIn::HttpResponse{"{}"};
    return StandIn::HttpResponse{R"({"data": {"linkUrl": ")" + request.Query("cp_id") + "/" + request.Query("role_id") +
                                 "\"}}"};
  });
  std::vector<std::string> links;
  for (const auto& [channel, roleId] : {std::pair{"north", 0}, {"north", 7}, {"south", 8}}) {
    service.AskForLink(channel, roleId, [&links](const std::string& link) { links.push_back(link); });
  }
  Await("both links", [&] { return links.size() >= 2; });
  // The answers may arrive in any order, so the links are compared without regard to it.
  EXPECT_THAT(links, testing::UnorderedElementsAre("11/7", "22/8"));
}

}  // namespace
}  // namespace TzGame
