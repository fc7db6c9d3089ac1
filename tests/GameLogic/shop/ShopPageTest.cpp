// The shop page, its boxes, the top-up dialogs and the use of goods, by taps.
#include <gmock/gmock.h>

#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/InputField.h"
#include "Engine/Ui/UiRect.h"
#include "GameLogic/common/items/UseGoods.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/page/ShopGroupType.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LadderPriceConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using testing::ElementsAre;

// PriceOf reads the balance as soon as its steps are played, so steps whose charge arrives later
// must carry their own wait. It is negative when the steps bring diamonds in.
struct Shopping : PlayedVeteran {
  void GoToBoxes() { Play("m_btnShop; wait 1; drag m_scrollItem 0,-500"); }
  void OpenFromBag(int itemId, int count) {
    // With the bag emptied first, the count given is the whole stack, which the tests of the
    // count's upper bound rely on.
    Gm("clearbag");
    Give(itemId, count);
    UseGoods(*CurrentRole()->EquipData().GetBagItemByItemID(itemId)->front());
  }
  // The diamonds that the steps take.
  int PriceOf(std::string_view steps) {
    const int64_t before = CurrentRole()->Diamond();
    Play(steps);
    return static_cast<int>(before - CurrentRole()->Diamond());
  }
};

// The order of payment is tested in one run: free, then the key, then diamonds. The first opening
// for diamonds costs 12 and the next two 10 each.
TEST_F(Shopping, ABoxIsFreeThenTakesItsKeyThenClimbsItsLadderAndIsFreeAgainInTime) {
  Give("精铁钥匙×1");
  GoToBoxes();
  Tap("ShopBoxUIItem[0]/m_toggleSkipAnim");
  EXPECT_EQ(PriceOf("ShopBoxUIItem[0]/m_btnFreeBuy; await ShopOpenBoxUI"), 0);
  EXPECT_EQ(TextOf("m_btnBuyAgain/m_textCost"), "1/1");
  EXPECT_EQ(PriceOf("m_btnBuyAgain"), 0);
  // The next opening costs the full 12, so there is no higher price to show beside it. After the
  // cheaper ones x12 appears there.
  EXPECT_FALSE(IsShown("m_rectOriginal"));
  for (const int price : {12, 10, 10}) EXPECT_EQ(PriceOf("m_btnBuyAgain"), price);
  EXPECT_EQ(TextOf("m_textOriginal"), "x12");
  Tap("m_btnClose");
  EXPECT_EQ(TextOf("ShopBoxUIItem[0]/m_textCost"), "x12");
  EXPECT_EQ(TextOf("ShopBoxUIItem[0]/m_textTime"), "09分后免费");

  Restart();
  // Boxes are numbered from 1 here, while the cells count from 0: box 1 is ShopBoxUIItem[0]. The
  // restart shows that the wait for the free box outlives the session.
  EXPECT_FALSE(ShopDataMgr::Instance().IsBoxFree(1));
  // Ten minutes, in seconds, which covers the nine and a bit that the cell still showed.
  Skip(600);
  Await("the free box", [] { return ShopDataMgr::Instance().IsBoxFree(1); });
}

TEST_F(Shopping, AnOpeningShowsItsItemAfterTwoSecondsAndItsButtonsAfterThree) {
  GoToBoxes();
  Play("ShopBoxUIItem[1]/m_btnFreeBuy; await ShopOpenBoxUI");
  EXPECT_FALSE(IsShown("m_goItemInfo"));
  // Each wait has a tenth of a second to spare: the item is due after two seconds, the button one
  // second later.
  Await("m_goItemInfo", 2.1);
  EXPECT_THAT(SpriteOf("m_itemReward/m_imgIcon"), testing::StartsWith("it_"));
  EXPECT_FALSE(IsShown("ShopOpenBoxUI/m_btnClose"));
  Await("ShopOpenBoxUI/m_btnClose", 1.1);
  EXPECT_TRUE(ShopDataMgr::Instance().IsBoxFree(1)) << "the advert was watched for the other box";
}

TEST_F(Shopping, ASecondNoticeOfOneAdvertBuysNoBox) {
  GoToBoxes();
  // The wait of 4 lets a second notice arrive and the opening play out before the balance is read,
  // so a paid opening caused by the repeat would show as a price above 0.
  EXPECT_EQ(PriceOf("line repeat 30; ShopBoxUIItem[1]/m_btnFreeBuy; await ShopOpenBoxUI; wait 4; line well"), 0);
}

TEST_F(Shopping, AnAdvertWhoseAnswerComesLateOpensItsBoxOnce) {
  GoToBoxes();
  Play("line delay 12; ShopBoxUIItem[1]/m_btnFreeBuy; line well");
  // The limit of 20 seconds has to exceed the delay of 12 set on the line.
  Await("ShopOpenBoxUI", 20);
  TakeProblems();  // that the answer was late
  // Box 2 is the cell with index 1, whose free opening is now used up.
  EXPECT_FALSE(ShopDataMgr::Instance().IsBoxFree(2));
}

// It starts from PlayedGame rather than the veteran, and opens the functions itself: 6 first, then
// 224, which brings the tabs.
TEST_F(PlayedGame, TheDragonSoulBoxesComeWithTheirFunctionAndEveryFreeBoxCanBeOpened) {
  const auto openBoth = [this] {
    for (const std::string box : {"ShopBoxUIItem[0]", "ShopBoxUIItem[1]"}) {
      // The wait of 4 outlasts the three seconds that pass before the close button appears.
      Play(box + "/m_btnFreeBuy; wait 4; ShopOpenBoxUI/m_btnClose");
    }
  };
  Play("gm openfunc 6; restart; m_btnShop; wait 1; drag m_scrollItem 0,-400");
  EXPECT_FALSE(IsShown("m_tfTabRoot"));
  openBoth();
  EXPECT_FALSE(ShopDataMgr::Instance().CheckShopPageRedPoint());

  Play("gm openfunc 224; await m_tfTabRoot; restart; m_btnShop; wait 1; drag m_scrollItem 0,-400; 龙魂");
  // The first pair was already opened, so the red point now comes from the free boxes of the new
  // tab. It goes out again once both of those are opened.
  EXPECT_TRUE(ShopDataMgr::Instance().CheckShopPageRedPoint());
  openBoth();
  EXPECT_FALSE(ShopDataMgr::Instance().CheckShopPageRedPoint());

  Tap("ShopBoxUIItem[0]/m_toggleSkipAnim");
  EXPECT_EQ(SpriteOf("ShopBoxUIItem[1]/m_toggleSkipAnim"), "check_on") << "both have the one flag";
}

TEST_F(Shopping, TheGoldAdvertGivesWhatItsCellSays) {
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_itemCurrency/m_itemGold");
  // The promise is read from the cell before the tap, so the expected gain follows whatever amount
  // the cell shows.
  const int promised = std::stoi(TextOf("QuickBuyUIGold/ShopGroupCommonUIItem[0]/m_textNum"));
  Tap("QuickBuyUIGold/ShopGroupCommonUIItem[0]");
  EXPECT_EQ(CurrentRole()->Gold(), gold + promised);
}

TEST_F(Shopping, WithoutAnAdvertTheStaminaWindowClosesAfterAPurchase) {
  // Ending activity 44 takes the adverts away, which leaves the paid offer.
  EXPECT_EQ(PriceOf("gm endact 44; m_itemCurrency/CurrencyDisplayBlockItem[1] m_itemPaid/m_btnBuy"), 50);
  Play("wait 1; 375,1200; wait 1");
  // The tap on the bare point dismisses the reward. With the home screen on top, the stamina
  // window must have gone too.
  EXPECT_EQ(TopWindow(), "GameMainUI");
}

TEST_F(Shopping, ThePassWindowAsksForItsPriceAndOrdersTheToken) {
  IXiaKeXingUI::ShowBuyXiaKeLingUI();
  // The price is not there at once, so it is awaited before the order is made.
  Await("the price", [this] { return TextOf("BuyXiaKeLingUI/m_textCost") == "68元"; });
  Play("m_btnBuy; await TestPaymentUI");
  EXPECT_EQ(TextOf("TestPaymentUI/m_textName"), "侠客令");
}

TEST_F(Shopping, AJumpBringsItsGroupToTheTop) {
  Play("m_btnShop; wait 1");
  const auto topOf = [this](const char* group) {
    // Half the height is taken off the group's place to get its upper edge: a group at y 500 that
    // is 200 high has its top at 400.
    return PlaceOf(group).y - Node(group).Get<Engine::UiRect>()->Height() / 2;
  };
  // Before any scrolling the gift bags stand at the head of the page, so their top is the mark
  // that a jump has to reach, give or take 20.
  const float top = topOf("m_vlayGiftBags");
  IShopUI::JumpMainShop(ShopGroupType::TYPE_BOX);
  Wait(1);
  EXPECT_NEAR(topOf("m_itemBoxes"), top, 20);
  IShopUI::JumpMainShop(ShopGroupType::TYPE_GOLD);
  Wait(1);
  EXPECT_TRUE(IsShown("一串铜钱"));
}

TEST_F(Shopping, ABoughtOutBagLeavesThePageAndAPackLosesItsFirstBonus) {
  Play("m_btnShop; wait 1");
  // Minus 60 means that the balance rose by 60: the bag is paid with money and brings diamonds.
  EXPECT_EQ(PriceOf("ShopGroupGiftBagUI[0]/m_btnBuy m_btnPay; wait 3"), -60);
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_FALSE(IsShown("每日盘缠"));

  Restart();
  Tap("m_itemCurrency/m_itemDiamond");
  // Six packs still carry their first-time mark. Buying one takes away just its own mark, which
  // leaves five.
  EXPECT_EQ(CountOf("QuickBuyUI/m_imgFirstTime"), 6);
  EXPECT_EQ(PriceOf("几枚元宝 m_btnPay; wait 3"), -120);
  Play("375,1250; wait 1");
  EXPECT_EQ(CountOf("QuickBuyUI/m_imgFirstTime"), 5);
}

TEST_F(Shopping, GoldIsBoughtAfterAQuestionAndStaminaGetsDearer) {
  Wait(6);  // the waiting window of the home screen's request for mail would swallow a tap on a bare point
  const uint32_t gold = CurrentRole()->Gold();
  // The first tap merely asks, so nothing is charged until the confirmation on the next line takes
  // 20.
  EXPECT_EQ(PriceOf("m_itemCurrency/m_itemGold 一串铜钱"), 0);
  EXPECT_EQ(PriceOf("NotEnoughConfirmUI/m_btnComfirm"), 20);
  EXPECT_EQ(CurrentRole()->Gold(), gold + 10000);

  Tap("m_btnClose", "m_itemCurrency/CurrencyDisplayBlockItem[1]");
  const auto priceOf = [](int number) {
    // The expected prices come from the ladder table, by the number of the purchase, so a change
    // in the table needs no change here.
    return Table<ResDef::LadderPriceConfig>().Get(IntParam(ResDef::FuncIdDef::BuyStmaPrice), number)->CurrencyNum;
  };
  for (const int number : {1, 2, 3}) {
    // The tap on 375,1200 clears the reward window, which would otherwise lie over the buy button
    // in the next round.
    EXPECT_EQ(PriceOf("m_itemPaid/m_btnBuy; wait 1; 375,1200; wait 1"), priceOf(number));
  }
  EXPECT_EQ(TextOf("m_itemPaid/m_textCost"), Format("x{0}", priceOf(4)));
}

TEST_F(Shopping, ACountStaysBetweenOneAndTheStack) {
  OpenFromBag(2002, 200);
  const auto count = [this] { return std::stoi(TextOf("m_inputNum/Text")); };
  // The count starts at the full stack of 200, so adding gives just the tip, subtracting makes
  // 199, and the tap on the number changes nothing.
  Play("m_dbtnAdd; m_dbtnSubtract; m_inputNum");
  EXPECT_EQ(count(), 199);
  EXPECT_THAT(TakeTips(), ElementsAre("已是最多"));
  EXPECT_EQ(Engine::InputField::Focused(), nullptr) << "the count is only a label";
  Hold(PlaceOf("m_dbtnSubtract"));
  Wait(0.9);
  // A held button does not count down in its first 0.9 seconds. Half a second later it has
  // repeated at least five times.
  EXPECT_EQ(count(), 199);
  Wait(0.5);
  Release();
  EXPECT_LT(count(), 195);
  // The count is read after the release, when it no longer runs, so it is the number that the use
  // takes.
  const int used = count();
  Tap("m_btnUse");
  EXPECT_EQ(ActorHelper::GetItemNum(2002), 200u - used);
}

TEST_F(Shopping, ATypedCountOfBoxesStaysBetweenOneAndTheStack) {
  OpenFromBag(2901, 20);
  // The typed text is appended to the step, hence its leading blank. Text that is no number gives
  // the whole stack and a tip, not the previous count: after 7, an empty text gives 20. 0 is
  // raised to 1 and 300 cut to 20 without a tip.
  const struct {
    const char* typed;
    const char* count;
    std::vector<std::string> tips;
  } cases[] = {{" 0", "1", {}},   {" ７", "7", {}}, {"", "20", {"请输入数字"}}, {" 1.5", "20", {"请输入数字"}},
               {" -3", "20", {}}, {" 1", "1", {}},  {" 300", "20", {}},         {" 9999999999", "20", {"请输入数字"}}};
  for (const auto& [typed, count, tips] : cases) {
    Play(std::string("type m_inputNum") + typed);
    TapAt({375, 1290});  // beside the window, which ends the typing
    EXPECT_EQ(TextOf("m_inputNum/Text"), count) << typed;
    EXPECT_EQ(TakeTips(), tips) << typed;
  }
}

TEST_F(Shopping, ATypedCountTakesTheOldOnesPlace) {
  OpenFromBag(2901, 20);
  Tap("ChooseBoxItem[0]", "m_inputNum");
  // The first character replaces the 20 that stood there and the second is added to it, which
  // makes 12 and leaves 8 of the 20 boxes.
  Engine::InputField::Focused()->Type("1");
  Engine::InputField::Focused()->Type("2");
  Tap("m_btnOK");
  EXPECT_EQ(ActorHelper::GetItemNum(2901), 8u);
}

TEST_F(Shopping, ATapThatEndsATextWithoutANumberOpensNothing) {
  OpenFromBag(2901, 20);
  Tap("ChooseBoxItem[0]");
  // The tap on the button also ends the typing. As the text held no number, the count is reset and
  // that same tap must not open the boxes with it.
  for (const char* typed : {"", "1.5"}) {
    Type("m_inputNum", typed);
    Tap("m_btnOK");
    EXPECT_EQ(ActorHelper::GetItemNum(2901), 20u) << typed;
  }
  Type("m_inputNum", "");
  // Ending the text by key makes no difference: a press straight after the reset is ignored as
  // well. A second later the same button opens all 20.
  Engine::InputField::Focused()->PressKey(Engine::Key::Enter);
  Hold(PlaceOf("m_btnOK"));
  Release();
  EXPECT_EQ(ActorHelper::GetItemNum(2901), 20u) << "he can't have seen the count yet";
  Wait(1);
  Tap("m_btnOK");
  EXPECT_EQ(ActorHelper::GetItemNum(2901), 0u);
}

TEST_F(Shopping, AChooseBoxGivesWhatIsTickedLast) {
  const uint32_t souls = CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_EQUIP_QIHUN);
  OpenFromBag(2901, 3);
  Tap("m_btnOK");
  EXPECT_THAT(TakeTips(), ElementsAre("请先选择一件奖励"));
  // Ticking a second reward replaces the first, so the boxes give what item 0 holds.
  Tap("ChooseBoxItem[2]", "ChooseBoxItem[0]");
  Type("m_inputNum", "x");
  Tap("m_btnOK");
  EXPECT_EQ(TextOf("m_inputNum/Text"), "3");
  // The count went back to 3 after the text without a number. One less makes 2 boxes at 300 each,
  // hence the 600, with 1 box left.
  Tap("m_dbtnSubtract", "m_btnOK");
  EXPECT_EQ(CurrentRole()->GetMoney(ResDef::CurrencyType::CURRENCY_EQUIP_QIHUN), souls + 600);
  EXPECT_EQ(ActorHelper::GetItemNum(2901), 1u);
}

}  // namespace
}  // namespace TzGame
