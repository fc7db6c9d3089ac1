// The people of a sect by taps: talks, greetings, gifts, a master's teaching, encounters, and the way from a stranger
// to a partner with whom the role practises.
#include <gmock/gmock.h>

#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/social/menpai/MenPaiDataMgr.h"
#include "GameProto/net/CSNotifyMenPaiQiYu.h"
#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"
#include "standin/services/social/MenPai.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::StartsWith;

// She stands third on the page of 青云观, so the tests reach her by m_itemNpc3 and read her state by
// this id.
constexpr uint32_t kYingXue = 34003;

struct Guest : PlayedGame {
  void Join() {
    Play("gm finchapter 1; restart; m_btnMenpai; wait 1; 青云观; wait 4");
    TakeTips();
  }
  // The reward window lies over the page, so it has to be tapped away at a blank place before the
  // next button; the waits give it time to open and to close.
  void CloseRewards() { Play("wait 1; 375,100; wait 0.5"); }
  // Needs an entry for her to exist. It is looked up at each call, so a call after a push sees the
  // new values.
  const net::CSMenPaiNpcEntry& YingXue() { return *MenPaiDataMgr::Instance().GetNcpData(kYingXue); }
};

TEST_F(Guest, ATalkGoesOnAfterTheServerHasCountedItAndAGreetingIsForTheWholeSect) {
  Join();
  Tap("m_itemNpc3");
  EXPECT_EQ(TextOf("MenPaiNpcTalkUI/m_textName"), "苏映雪");
  EXPECT_EQ(TextOf("m_textState"), "素昧平生");
  Tap("闲谈");
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  CloseRewards();
  // With the one above these are four taps against three talks a day: three lines and one refusal.
  // Only the day's first talk opened a reward window, so nothing has to be closed in between.
  Tap("闲谈", "闲谈", "闲谈");
  EXPECT_THAT(TakeTips(), ElementsAre("话已说尽，改日再叙"));
  EXPECT_THAT(TextsOf("MenPaiNpcTalkUI/MenPaiMainUIMsgItem"),
              ElementsAre(StartsWith("苏映雪:"), StartsWith("苏映雪:"), StartsWith("苏映雪:")));
  EXPECT_EQ(YingXue().HaoGanDu, 4u);
  EXPECT_TRUE(IsShown("m_goRise"));

  EXPECT_TRUE(IsShown("NpcFuncButton[1]/m_goRed"));
  // One greeting a day serves the whole sect: it lifts her favour from 4 to 10, and the next
  // person then refuses it.
  Tap("请安");
  CloseRewards();
  EXPECT_FALSE(IsShown("NpcFuncButton[1]/m_goRed"));
  EXPECT_EQ(TextOf("MenPaiNpcTalkUI/m_textProgress"), "10/20");
  Play("MenPaiNpcTalkUI/m_btnClose; m_itemNpc2 请安");
  EXPECT_THAT(TakeTips(), ElementsAre("今日已请过安了"));
  EXPECT_EQ(CountOf("MenPaiNpcTalkUI/MenPaiMainUIMsgItem"), 0);
  EXPECT_FALSE(IsShown("结侣")) << "he is no man's partner";

  Play("restart; m_btnMenpai; wait 1; m_itemNpc3 闲谈; wait 1");
  EXPECT_EQ(TopWindow(), "MenPaiNpcTalkUI") << "a new login is no new day";
}

TEST_F(Guest, GiftsWinFavourUntilHeTakesNoMore) {
  Join();
  Tap("m_itemNpc3", "赠礼");
  EXPECT_EQ(TopWindow(), "ShopBuyGoodsUI") << "the cheapest can be bought at once";
  Play("m_btnClose; gm additem 34001 4; gm additem 34003 1; 赠礼");
  EXPECT_THAT(TextsOf("m_textGiftDesc"), ElementsAre("好感 +10", "好感 +25", "好感 +60"));
  // The first level takes 20, so a gift worth 60 fills it and leaves 40 of the 60 that the next
  // one takes.
  Tap("青玉笛", "m_btnSend");
  CloseRewards();
  EXPECT_EQ(ActorHelper::GetItemNum(34003), 0u);
  EXPECT_EQ(TextOf("MenPaiNpcGiftUI/m_textState"), "点头之交");
  EXPECT_EQ(TextOf("MenPaiNpcGiftUI/m_textProgress"), "40/60");
  Tap("m_btnSend");
  EXPECT_THAT(TakeTips(), ElementsAre("这件礼物已经送完了"));

  Tap("桂花糕");
  // Four cakes after the flute make the day's five gifts, and the cakes are gone as well. The
  // limit has to be reported before the lack of goods, or the role would be sent to buy a gift
  // that nobody accepts.
  for (int gift = 0; gift < 4; ++gift) {
    Tap("m_btnSend");
    CloseRewards();
  }
  Tap("m_btnSend");
  EXPECT_THAT(TakeTips(), ElementsAre("今日已收了你许多礼，改日再送吧")) << "and no offer of a sixth";
  Tap("m_btnBack");
  EXPECT_EQ(CountOf("MenPaiNpcTalkUI/MenPaiMainUIMsgItem"), 5);
  EXPECT_THAT(TextsOf("MenPaiNpcTalkUI/MenPaiMainUIMsgItem").front(), HasSubstr("玉笛"));
  Tap("赠礼");
  EXPECT_THAT(TakeTips(), ElementsAre("今日已收了你许多礼，改日再送吧")) << "and no offer of one to come in with";
}

TEST_F(Guest, WhoCannotLikeTheRoleMoreStillThanksForAGift) {
  Join();
  Play("gm additem 34003 1");
  // Sets her level on the server's side, which spares the test days of giving. At level 5 favour
  // grows no further, but the flute is still taken and a reward shown.
  Act([](StandIn::Player& player) { StandIn::MenPai::NpcOf(player, kYingXue).HaoGanDuLv = 5; });
  Tap("m_itemNpc3", "赠礼", "青玉笛", "m_btnSend");
  EXPECT_THAT(TakeTips(), ElementsAre("情谊已至极处，无须再以礼物相赠"));
  EXPECT_EQ(TopWindow(), "GetRewardUI");
  EXPECT_EQ(ActorHelper::GetItemNum(34003), 0u);
}

TEST_F(Guest, PossiblePartnersStandByFavourAndStrangersLast) {
  Join();
  Act([](StandIn::Player& player) {
    StandIn::MenPai::NpcOf(player, kYingXue).HaoGanDu = 5;
    StandIn::MenPai::NpcOf(player, 34022).HaoGanDuLv = 4;
  });
  Play("gm openfunc; restart; m_btnJiangHu; wait 1; m_itemHY");
  EXPECT_THAT(TextsOf("XiaLvItem/m_textName"), ElementsAre("苏映雪", "云苓", "白霜降"));
}

TEST_F(Guest, AStrangerBecomesAPartnerAndThenAFriendAgain) {
  Join();
  Play("gm finchapter 2; gm setlevel 9; gm additem 34003 10; restart; m_btnJiangHu; wait 1; m_itemHY");
  EXPECT_THAT(TextsOf("XiaLvItem/m_textNoJieshi"), testing::Each("到其门派\n交谈结识"));
  Tap("DockTab[1]");
  EXPECT_THAT(TakeTips(), ElementsAre("还没有侠侣，先去结识一位知己吧"));
  Tap("倾心知己");
  EXPECT_THAT(TakeTips(), ElementsAre("还没有交情至此的人"));
  EXPECT_GT(CountOf("XiaLvItem"), 2) << "the list stays";

  Play("XiaLvMainUI/m_btnClose; m_btnMenpai; wait 1; m_itemNpc3 结侣");
  EXPECT_THAT(TakeTips(), ElementsAre("情谊还不够深"));
  // Five gifts are the daily limit, so the other two wait until a day has passed. Seven flutes at
  // 60 each bring 420, enough for level 4, at which she agrees.
  for (const int gifts : {5, 2}) {
    Play("赠礼 青玉笛");
    for (int gift = 0; gift < gifts; ++gift) {
      Tap("m_btnSend");
      CloseRewards();
    }
    Tap("m_btnBack");
    if (gifts == 5) Skip(86400);
    Wait(2);
  }
  EXPECT_EQ(YingXue().HaoGanDuLv, 4u);
  Tap("结侣");
  EXPECT_THAT(TakeTips(), ElementsAre("从此携手江湖，同修共进"));

  Play("MenPaiNpcTalkUI/m_btnClose; restart; m_btnJiangHu; wait 1; m_itemHY");
  EXPECT_EQ(TextOf("XiaLvItem[0]/m_textName"), "苏映雪") << "no stranger stands before her";
  EXPECT_EQ(TextOf("XiaLvItem[0]/m_textdesc"), "【煮雪】同修后常以旧剑残铁相赠");
  EXPECT_THAT(TextOf("XiaLvPage/m_itemLog/m_text"), HasSubstr("苏映雪"));
  EXPECT_TRUE(IsShown("DockTab[1]/m_goRedNote"));
  Tap("DockTab[1]");
  EXPECT_EQ(TextOf("m_textLimitCnt"), "侠侣 1/1");
  EXPECT_EQ(TextOf("m_textCnt"), "3");
  Tap("m_btnRecord");
  EXPECT_TRUE(IsShown("m_goEmpty"));
  Tap("ShuangXiuRecordUI/m_btnClose", "m_btnstart");
  EXPECT_EQ(TextOf("m_textYinshi1"), "雪落东阁剑未寒");
  EXPECT_EQ(CountOf("m_tfjiangli/m_imgQuality"), 0) << "the verse is read first";
  // The wait ends with the first reward on screen; one second more lets the second one follow.
  Await("m_tfjiangli/m_imgQuality");
  Wait(1);
  EXPECT_EQ(CountOf("m_tfjiangli/m_imgQuality"), 2);
  // A partner practises once a day, so the button and the dot go, although the count read three
  // before this practice.
  Tap("m_btnfin");
  EXPECT_EQ(TextOf("m_textNotShuanXiu"), "今日已同修过，让对方歇一歇吧");
  EXPECT_FALSE(IsShown("m_btnstart"));
  EXPECT_FALSE(IsShown("DockTab[1]/m_goRedNote"));
  Tap("m_btnRecord");
  EXPECT_THAT(TextsOf("ShuangXiuRecordUI/m_textRecord"), ElementsAre(StartsWith("与苏映雪双修")));

  Tap("ShuangXiuRecordUI/m_btnClose", "m_btnYuanjin");
  EXPECT_THAT(TextOf("ButtonTipTitleConfirmUI/m_richTextContent"), HasSubstr("相谈甚欢"));
  Tap("Confirm");
  EXPECT_TRUE(IsShown("XiaLvPage")) << "without a partner there is nothing to see on the other tab";
  EXPECT_EQ(TextOf("XiaLvItem[0]/m_textState"), "相谈甚欢");
}

// A newcomer's encounter stands alone: no counter is shown, and once it is answered both the
// window and its button are gone.
TEST_F(Guest, AnEncounterIsChosenOrBought) {
  Join();
  EXPECT_EQ(TopWindow(), "GameMainUI");
  Tap("m_btnQiYu");
  EXPECT_THAT(TextOf("m_textEcnouterTxt"), StartsWith("小竹抱着"));
  EXPECT_FALSE(IsShown("m_goCount"));
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_itemOptionOne");
  EXPECT_EQ(CurrentRole()->Gold(), gold + 500);
  EXPECT_FALSE(IsShown("MenPaiEncouterUI"));
  CloseRewards();
  EXPECT_FALSE(IsShown("m_btnQiYu"));
}

TEST_F(PlayedVeteran, AnEncounterCostsWhatItSays) {
  Play("m_btnMenpai; wait 1; m_btnQiYu");
  EXPECT_EQ(TextOf("m_textEncouterCount"), "1/3");
  EXPECT_EQ(TextOf("m_itemOptionOne/m_textOptionNum"), "X5000");
  const uint32_t gold = CurrentRole()->Gold();
  Tap("m_itemOptionOne");
  EXPECT_EQ(CurrentRole()->Gold(), gold - 5000);
  // Once the reward is tapped away the next encounter stands in the same window, and its first
  // option costs a cake instead of gold.
  Play("wait 1; 375,100; wait 0.5");
  EXPECT_TRUE(IsShown("m_goNobody"));
  EXPECT_EQ(SpriteOf("m_itemOptionOne/m_imgOption"), "gift_cake");
  const uint32_t cakes = ActorHelper::GetItemNum(34001);
  Tap("m_itemOptionOne");
  EXPECT_EQ(ActorHelper::GetItemNum(34001), cakes - 1);
}

TEST_F(PlayedVeteran, AnEncounterThatHasExpiredIsNotAnsweredByAChoiceInTheNext) {
  Act([](StandIn::Player& player) {
    // Lets the first encounter run out in five seconds, while its window is open.
    player.Synced<net::CSNotifyMenPaiQiYu>().QiYuList[0].ExpiredTime = player.Now() + 5;
  });
  Play("m_btnMenpai; wait 1; m_btnQiYu");
  EXPECT_THAT(TextOf("m_textEcnouterTxt"), StartsWith("钱不语"));
  // The tap comes after the end, so it may only bring up the next encounter. Two of the three are
  // then still open; had it counted as a choice in the second, one would be left.
  Skip(10);
  Tap("m_itemOptionOne");
  EXPECT_THAT(TextOf("m_textEcnouterTxt"), StartsWith("山道尽头"));
  EXPECT_EQ(MenPaiDataMgr::Instance().GetUnFinishEncouterList().size(), 2u);
}

}  // namespace
}  // namespace TzGame
