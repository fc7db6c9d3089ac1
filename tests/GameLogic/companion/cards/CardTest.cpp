// Hero cards: what bonds add up to, and drawing, activating, resolving and exchanging by taps.
#include "GameLogic/companion/cards/QunYingDataMgr.h"
#include "GameLogic/companion/cards/QunYingLuType.h"
#include "GameLogic/events/IQunYingLuUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSActorAttrData.h"
#include "QorProtoBase/Format.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGame.h"

namespace TzGame {
namespace {

using namespace ResDef;
using testing::ElementsAre;

struct CardData : testing::Test {
  CardData() {
    tables.PutJson<CardChapterConfig>(
        R"([{"ChapterId": 1, "ChapterAttrList": [{"DataType": "MaxHp", "AddType": 2, "Value": 0.5}]}, {"ChapterId": 2}])");
    tables.PutJson<CardYuanfenConfig>(R"([
        {"YuanfenID": 11, "ChapterID": 1, "Score": 10, "YuanfenAttrList": [{"DataType": "MaxHp", "AddType": 1, "Value": 100}]},
        {"YuanfenID": 12, "ChapterID": 1, "Score": 20, "YuanfenAttrList": [{"DataType": "MaxHp", "AddType": 1, "Value": 50}]},
        {"YuanfenID": 21, "ChapterID": 2, "Score": 40}])");
    tables.PutJson<CardConfig>(R"([{"CardId": 1, "YuanfenIDList": [11, 12]}])");
  }
  void Push(uint8_t isTotal, std::initializer_list<uint32_t> bonds) {
    cards.UpdataActivedYuanfen({.SendTotal = isTotal, .YuanfenList = bonds});
  }
  // "1:150 2:0.5": the sums by their way of adding.
  std::string Bonus() const {
    std::string text;
    for (const ResAttrImpactData& sum : cards.GetAllActivedAttrImpactDataList()) {
      text += Format("{0}:{1} ", int{sum.AddType}, sum.Value);
    }
    return text;
  }

  TestTables tables;
  QunYingDataMgr& cards = QunYingDataMgr::Instance();
};

TEST_F(CardData, ActiveBondsCountOnceHoweverOftenTheyAreTold) {
  Push(1, {11});
  EXPECT_EQ(Bonus(), "1:100 ");
  Push(0, {11, 12});
  EXPECT_EQ(Bonus(), "1:150 2:0.5 ") << "the last bond brings the chapter's bonus, a share that is summed apart";
  EXPECT_EQ(cards.YuanFenJiFen(), 30);
  EXPECT_EQ(cards.ActiveYuanfen(*Table<CardConfig>().Find(1)), 2);

  Push(1, {12, 11, 21});
  EXPECT_EQ(Bonus(), "1:150 2:0.5 ");
  EXPECT_EQ(cards.YuanFenJiFen(), 70);
  cards.OnRoleLogout();
  EXPECT_EQ(cards.YuanFenJiFen(), 0);
  EXPECT_EQ(Bonus(), "");
}

TEST(CardTables, ACardNamesTheBondsThatNeedIt) {
  const TestTables tables;
  std::map<uint32_t, std::vector<uint32_t>> bondsOf;
  for (const CardYuanfenConfig& bond : Table<CardYuanfenConfig>()) {
    for (const YuanFenNeedCardEntry& need : bond.YuanFenNeedCardList) bondsOf[need.CardID].push_back(bond.YuanfenID);
  }
  for (const CardConfig& card : Table<CardConfig>()) {
    std::vector<uint32_t> named(card.YuanfenIDList.begin(), card.YuanfenIDList.end());
    std::erase(named, 0u);
    EXPECT_EQ(named, bondsOf[card.CardId]) << card.CardName;
  }
}

struct Cards : PlayedGame {
  void SetUp() override {
    PlayedGame::SetUp();
    Play("gm setlevel 8; gm openfunc 1 109 110; restart; m_btnJiangHu");
    TakeTips();
  }
  int Held(uint32_t cardId) { return QunYingDataMgr::Instance().HadNum(cardId); }
  int Chips() { return QunYingDataMgr::Instance().CardChipNum(); }

  static constexpr uint32_t kAZhu = 26101;
  static constexpr int kSimpleInvitation = 26001;
};

TEST_F(Cards, ABondOfTwoCardsRaisesTheRoleForGood) {
  Give("阿竹, 胡三娘");
  const int health = CurrentRole()->AttrData().MaxHP;
  Tap("m_itemQXL", "QunYingChapterItem[0]", "QunYingLevelInfoItem[0]/m_btnActive");
  EXPECT_THAT(TakeTips(), ElementsAre("激活成功，属性提升"));
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, health + 35);
  EXPECT_EQ(Held(kAZhu), 1) << "the cards are not spent";
  Tap("QunYingLevelInfoItem[0]/m_btnActive");
  EXPECT_THAT(TakeTips(), ElementsAre("尚有群英未曾结识，缘分未到"));

  Restart();
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, health + 35);
  Tap("m_btnJiangHu", "m_itemQXL");
  EXPECT_EQ(TextOf("QunYingChapterItem[0]/m_textProgress"), "1/5");
  EXPECT_EQ(TextOf("m_textYuanFen"), "10");
}

TEST_F(Cards, InvitationsPayBeforeMoneyAndTheFirstCupIsFree) {
  Tap("m_itemJS", "m_itemLow/m_btnDrinkOne");
  EXPECT_EQ(CountOf("QunYingAwardUI/m_itemCard"), 1);
  EXPECT_EQ(TextOf("m_textSPNum"), "X 2");
  EXPECT_EQ(Chips(), 2);
  Play("wait 1; m_btnGet");
  EXPECT_FALSE(IsShown("m_itemLow/m_textFree"));

  Give(kSimpleInvitation, 3);
  Gm("addmoney 2 80000");
  const int64_t gold = CurrentRole()->Gold();
  EXPECT_EQ(TextOf("m_itemLow/m_btnDrinkFive/m_textQuan"), "3");
  EXPECT_EQ(TextOf("m_itemLow/m_btnDrinkFive/m_textCostNum"), "24000");
  Tap("m_itemLow/m_btnDrinkFive");
  EXPECT_EQ(CountOf("QunYingAwardUI/m_itemCard"), 5);
  EXPECT_EQ(CurrentRole()->Gold(), gold - 24000);
  EXPECT_EQ(ActorHelper::GetItemNum(kSimpleInvitation), 0u);
  EXPECT_EQ(Chips(), 12);
  EXPECT_EQ(TextOf("m_btnAgain/m_textCostNum"), "60000");

  Play("wait 2; m_btnGet; gm additem 26001 1; m_toggleJumpAnim; m_itemLow/m_btnDrinkOne; wait 1");
  EXPECT_FALSE(IsShown("QunYingAwardUI"));
  EXPECT_EQ(Chips(), 14);
}

TEST_F(Cards, AnOpenTavernOffersTheNewDaysFreeCup) {
  Play("m_itemJS; m_itemLow/m_btnDrinkOne; wait 1; m_btnGet");
  EXPECT_FALSE(IsShown("m_itemLow/m_textFree"));
  Skip(24 * 3600);
  Wait(3);
  EXPECT_TRUE(IsShown("m_itemLow/m_textFree"));
}

struct DryTavern : Cards {
  DryTavern() {
    tables.PutJson<TakeCardConfig>(
        R"([{"TakeCardType": 1, "MultyTakeCnt": 5, "MoneyType": "CURRENCY_GOLD", "MoneyValOnce": 1, "CostItemID": 26001,
             "FirstAwardID": 26003, "MaxNumDaily": 6, "AwardID": [26001]}])");
  }
  TestTables tables;
};

TEST_F(DryTavern, TheDaysLimitEndsTheDrinking) {
  Play("m_itemJS; m_itemLow/m_btnDrinkFive; wait 2; m_btnAgain; wait 2");
  EXPECT_THAT(TakeTips(), ElementsAre());
  Tap("m_btnAgain");
  EXPECT_THAT(TakeTips(), ElementsAre("今日酒兴已尽，明日再来")) << "beyond the limit the server refuses";
  Play("m_btnGet; m_itemLow/m_btnDrinkOne");
  EXPECT_THAT(TakeTips(), ElementsAre("今日小酌已满 6 杯，明日再来吧"));
  TakeProblems();
}

TEST_F(Cards, SpareCopiesBecomeAnotherCard) {
  Give("阿竹×5");
  Play("m_itemQXL; DockTab[2]; QunYingBagItem[0]; m_btnResolve; m_dbtnAdd; m_dbtnSubtract");
  EXPECT_EQ(TextOf("m_textResolveAward"), "可得群英币 20");
  for (const auto& [typed, gain] : {std::pair{"0", "5"}, {"many", "5"}, {"9", "25"}, {"3", "15"}}) {
    Type("m_inputNum", typed);
    TapAt({375, 1250});  // beside the window, which ends the typing
    EXPECT_EQ(TextOf("m_textResolveAward"), std::string("可得群英币 ") + gain) << typed;
  }
  EXPECT_THAT(TakeTips(), ElementsAre("至少要选一张", "请输入数字"));
  Tap("CardResolveUI/m_btnResolve");
  EXPECT_EQ(Held(kAZhu), 2);
  EXPECT_EQ(Chips(), 15);
  Tap("CardResolveUI/m_btnResolve");
  EXPECT_EQ(Held(kAZhu), 1) << "one more tap takes one more";
  Tap("CardResolveUI/m_btnResolve");
  EXPECT_EQ(Held(kAZhu), 0);
  EXPECT_FALSE(IsShown("m_itemCount"));

  Play("CardResolveUI/m_btnClose; CardInfoTipUI/m_btnClose; DockTab[3]");
  const std::string good = "QunYingChangeItem[0]";
  const int price = std::stoi(TextOf(good + "/m_textCostNum"));
  EXPECT_EQ(price, 20);
  Tap(good);
  EXPECT_FALSE(IsShown("ButtonTipTitleConfirmUI/Checkmark")) << "the next exchange is asked about too";
  Play("确定; await GetRewardUI; wait 2; 375,1250; wait 1");
  EXPECT_EQ(Chips(), 5);
  EXPECT_TRUE(IsShown("m_goNeedQuick"));
}

TEST_F(PlayedGame, APageWhoseFunctionIsShutIsNotEntered) {
  Play("gm openfunc 1 109; restart");
  IQunYingLuUI::ShowQunYingLuUI(QunYingLuType::eQunYingWine);
  Tap("酒肆");
  EXPECT_THAT(TakeTips(), ElementsAre("达到8级后开启", "达到8级后开启"));
  EXPECT_TRUE(IsShown("QunYingChapterUI"));
}

}  // namespace
}  // namespace TzGame
