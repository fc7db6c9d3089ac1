/*
 * Plays the meridian, token and star windows by taps and compares what they show with the role's
 * data. A test usually brings the role back at some level, gives it goods or writes a state with
 * MeridianPlay, and then taps. Where a result has to last, Restart stands between the purchase and
 * the check. A few tests hand pushes straight to JingMaiSys or WuXingLingData to pin down how full
 * and partial data are merged.
 */
#include "GameLogic/cultivation/jingmai/JingMaiSys.h"
#include "GameLogic/cultivation/jingmai/MeridianPlay.h"
#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"
#include "GameLogic/events/IFashionUI.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/ResDef/JingMaiLevelConfig.h"
#include "GameProto/Table.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/PlayedGrowth.h"
#include "standin/services/level/BattlePlayer.h"

namespace TzGame {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class Meridians : public PlayedGrowth {
 protected:
  void Open() { Tap("m_btnEquip", "经脉"); }
  void OpenTokens() { Tap("m_btnEquip", "五行令"); }
  // Tips gathered earlier are thrown away first, so the result holds just those that this tap
  // caused.
  std::vector<std::string> TipsOf(std::string_view node) {
    TakeTips();
    Tap(node);
    return TakeTips();
  }
};

TEST_F(Meridians, TemperingGoesAsFarAsItIsPaidAndLasts) {
  ComeBackAtLevel(8);
  // Read before the first tempering, so that the gain at the end covers the whole run.
  const int life = CurrentRole()->AttrData().MaxHP;
  Open();
  // With no goods the press is refused with a tip that names the missing material, and there is no
  // red point either.
  EXPECT_THAT(TipsOf("m_btnCuiTiOne"), ElementsAre(HasSubstr("脉络")));
  EXPECT_FALSE(JingMaiSys::Instance().ChckJingMaiRed());

  Give("脉络×24");
  EXPECT_TRUE(JingMaiSys::Instance().ChckJingMaiRed());
  Tap("m_btnCuiTiOne");
  EXPECT_EQ(TextOf("m_textProgress"), "10/30");
  // Ten are asked for, but the material pays for three more. Two of them fill the first level's
  // 30, and the last one is 10 of the next level's 40.
  Tap("m_btnCuiTiTen");
  Restart();
  Open();
  EXPECT_EQ(TextOf("heading/m_textName"), "阳跷二重");
  EXPECT_EQ(TextOf("m_textProgress"), "10/40");
  // Four temperings at 5 each take 20 of the 24, and the 4 left are too few for a fifth.
  EXPECT_THAT(TextsOf("m_textItemNum"), ElementsAre("4/5", "4800/50"));
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, life + 25);
}

TEST_F(Meridians, ACompleteOneIsCultivatedTwiceAndCountsTowardsTheNext) {
  ComeBackAtLevel(8);
  Give("脉络×100, 通脉丹×6");
  // The first meridian is close to its end, so one press of the ten button completes it and the
  // heading moves on to the second.
  MeridianPlay::Reach(*this, 1, 5, 60);
  Open();
  Tap("m_btnCuiTiTen");
  EXPECT_EQ(TextOf("heading/m_textName"), "阴跷一重");
  EXPECT_EQ(TextOf("heading/m_textLevel"), "(略有小成)");
  EXPECT_EQ(TextOf("m_itemScore/m_textFight"), std::to_string(JingMaiSys::Instance().CurJingMaiScore()));
  // The role is at level 8 while the tip names level 10, so the second meridian has to wait.
  EXPECT_THAT(TipsOf("m_btnCuiTiOne"), ElementsAre(HasSubstr("10级")));
  Tap("node2");
  // A meridian that is not complete yet can't be cultivated.
  EXPECT_THAT(TipsOf("m_btnLevelUp"), ElementsAre(HasSubstr("贯通")));
  Tap("m_btnClose");

  // Read again after the completion, so that the difference below comes from cultivation alone.
  const int life = CurrentRole()->AttrData().MaxHP;
  EXPECT_TRUE(IsShown("node1/m_goRed"));
  Tap("node1", "m_btnLevelUp");
  EXPECT_EQ(TextOf("m_textUpValue"), "30%");
  // The second stage is the last one: the button goes away, and the node changes its picture and
  // loses its red point.
  Tap("m_btnLevelUp");
  EXPECT_EQ(TextOf("m_textEquipName"), "阳跷·化神");
  EXPECT_FALSE(IsShown("m_btnLevelUp"));
  Tap("m_btnClose");
  EXPECT_EQ(SpriteOf("node1/m_imgState"), "lt_bk_xuewei04");
  EXPECT_FALSE(IsShown("node1/m_goRed"));
  // 100 of the first, grown by half, and 25 of the second.
  EXPECT_EQ(TextOf("AttrRow[0]/m_textVal"), "175");
  EXPECT_EQ(TextOf("AttrRow[0]/m_textNextVal"), "200");
  // The first meridian's 100 became 150; the 25 of the second was already counted in life.
  EXPECT_EQ(CurrentRole()->AttrData().MaxHP, life + 50);
}

TEST_F(Meridians, TheChainEnds) {
  ComeBackAtLevel(60);
  Give("脉络×1000");
  // One tempering short of the end of the eighth meridian, the last one.
  MeridianPlay::Reach(*this, 8, 4, 260);
  Open();
  Tap("m_btnCuiTiTen");
  EXPECT_TRUE(IsShown("m_goMaxLevel"));
  // Ten were asked for but one is paid, since it already reaches the end. The price comes from the
  // table, so a change there doesn't break the test.
  EXPECT_EQ(JingMaiSys::Instance().CurMaiLuo(), 1000 - Table<ResDef::JingMaiLevelConfig>().Get(8, 4)->CostMaiLuo);
  EXPECT_THAT(TipsOf("m_btnCuiTiOne"), ElementsAre(HasSubstr("圆满")));
}

TEST_F(Meridians, EntriesBeyondTheNodesAreLeftOut) {
  ComeBackAtLevel(8);
  Open();
  net::CSNotifyJingMaiData data = {.Total = 1};
  // Ids 9 and 10 lie beyond the eighth meridian, where the chain ends.
  for (uint32_t id = 1; id <= 10; ++id) data.JingMaiList.push_back({id, 5, 0, 0});
  JingMaiSys::Instance().HandJingMaiData(data);
  Wait(0.2);
  EXPECT_EQ(CountOf("m_goLock"), 0);
  // A problem that names anything but the level table fails the test.
  EXPECT_THAT(TakeProblems(), testing::Each(HasSubstr("JingMaiLevelConfig")));
}

// Total decides how a push is taken: with it the list replaces the old one, without it the entries
// are merged into what is there.
TEST_F(Meridians, APushReplacesOrPatchesAndLogoutForgets) {
  JingMaiSys& state = JingMaiSys::Instance();
  // Sent out of order on purpose. Meridian 3 is the current one although it comes first.
  state.HandJingMaiData({.Total = 1, .JingMaiList = {{3, 1, 0, 0}, {1, 5, 0, 0}, {2, 5, 0, 0}}});
  state.HandJingMaiData({.Score = 99999, .JingMaiList = {{2, 5, 1, 0}}});
  EXPECT_EQ(state.GetCurJingMai().JingMaiID, 3u);
  // Index 1 holds meridian 2, which was sent last, so the list is ordered by id and not by
  // arrival. The patch changed its extra level and left meridian 3 current.
  EXPECT_EQ(state.GetJingMaiList().at(1).JingMaiExtraLv, 1u);
  EXPECT_EQ(state.GetCurChengHao()->ChengHaoName, "天人合一");
  state.HandJingMaiData({.Total = 1, .JingMaiList = {{3, 1, 0, 0}}});
  // The second full push named meridian 3 alone, so the first is forgotten.
  EXPECT_EQ(state.GetJingMaiById(1), nullptr);
  state.OnRoleLogout();
  EXPECT_EQ(state.GetCurJingMai().JingMaiID, 1u);
}

TEST_F(Meridians, IdleHoursBringWhatMeridiansAndTokensCost) {
  ComeBackAtLevel(12);
  Gm("idle 8");
  // The booty is granted straight to the server's player, without a window to collect it from.
  Act([](StandIn::Player& player) { player.Grant(StandIn::RewardList(player.Data().GuaJiData.BootyList)); });
  EXPECT_TRUE(JingMaiSys::Instance().CanTemper());
  // 19521 is the chip that ChipsAreJoinedFromTheirTips joins into stones.
  EXPECT_GT(ActorHelper::GetItemNum(19521), 0u);
}

// Gives the first meridian a second stage that costs three pills instead of the first stage's one,
// so the price just paid and the next price can be told apart.
struct DearerSecondStage : Meridians {
  DearerSecondStage() {
    tables.PutJson<ResDef::JingMaiExtraLevelConfig>(R"([
      {"JingMaiID": 1, "JingMaiExtraLv": 1, "CostItemID": 19500, "CostItemCnt": 1},
      {"JingMaiID": 1, "JingMaiExtraLv": 2, "CostItemID": 19500, "CostItemCnt": 3, "ExtraLvFull": 1}])");
  }
  // Being a member of the derived fixture, it is destroyed before the played game beneath it.
  TestTables tables;
};

TEST_F(DearerSecondStage, TheButtonIsRedByThePriceAboveIt) {
  ComeBackAtLevel(8);
  Give("通脉丹×3");
  // Meridian 1 has to be complete to be cultivated, which Reach arranges by making 2 the current
  // one.
  MeridianPlay::Reach(*this, 2, 1);
  Open();
  Tap("node1", "m_btnLevelUp");
  // The first stage took one of three pills. Two don't cover the next price of 3, though they
  // would cover the old one, so the red point stays off until a third arrives.
  EXPECT_EQ(TextOf("m_textItemNum"), "2/3");
  EXPECT_FALSE(IsShown("m_btnLevelUp/m_goRed"));
  Give("通脉丹×1");
  Await("m_btnLevelUp/m_goRed");
}

using FiveTokens = Meridians;

TEST_F(FiveTokens, AllFiveResonateAndABreakthroughWantsTheRolesLevel) {
  ComeBackAtLevel(12);
  const int life = CurrentRole()->AttrData().MaxHP;
  OpenTokens();
  EXPECT_EQ(TextOf("m_btnUpLevel"), "激活");
  EXPECT_EQ(TextOf("AttrRow[0]/m_textVal"), "0");
  EXPECT_EQ(TextOf("AttrRow[0]/m_textNextVal"), "25");
  EXPECT_THAT(TipsOf("m_btnUpLevel"), ElementsAre(HasSubstr("庚金石")));

  Give("庚金石×1, 乙木石×1, 癸水石×1, 丙火石×1, 戊土石×1, 五行精魄×10, 铜钱×20000");
  EXPECT_TRUE(CurrentRole()->WuXingLingData().CheckWuXingLingRed());
  for (const char* token : {"metal", "wood", "water", "fire", "earth"}) {
    // Checked before each press, so four active tokens still give no resonance; the grade rises
    // with the fifth.
    EXPECT_EQ(TextOf("m_itemGrade"), "共鸣 0阶");
    Tap(token, "m_btnUpLevel");
  }
  Restart();
  OpenTokens();
  EXPECT_EQ(TextOf("m_itemGrade"), "共鸣 1阶");
  EXPECT_NEAR(CurrentRole()->AttrData().MaxHP, life + 131, 1);
  // Looks at the data built for battle on the server, not at the window: resonance has to bring
  // its skill there too.
  Act([](StandIn::Player& player) {
    EXPECT_THAT(StandIn::BattlePlayerOf(player).ActorRunData.FiveElemActiveSkillList, ElementsAre(19501u));
  });

  // Metal stands at 4, where a breakthrough is due, and wood at 12, where nothing is left to
  // raise. The other three have no entry.
  MeridianPlay::SetTokens(*this, {4, 12});
  Wait(0.2);
  EXPECT_EQ(TextOf("m_btnUpLevel"), "突破");
  EXPECT_TRUE(IsShown("m_btnUpLevel/m_goRed")) << "it goes by the price alone";
  // The price is met, so the button is red, yet the press is refused at level 12. At level 20 the
  // same press goes through and the token changes its name.
  EXPECT_THAT(TipsOf("m_btnUpLevel"), ElementsAre(testing::HasSubstr("角色达到")));
  ComeBackAtLevel(20);
  OpenTokens();
  EXPECT_TRUE(IsShown("m_btnUpLevel/m_goRed"));
  Tap("m_btnUpLevel");
  EXPECT_EQ(TextOf("metal/m_textElemName"), "玄金令");
  Tap("wood");
  EXPECT_FALSE(IsShown("m_btnUpLevel"));
}

TEST_F(FiveTokens, AStageWithResonancePassesTheServersCheck) {
  // Resonance takes all five tokens, so none may be left out.
  MeridianPlay::SetTokens(*this, {4, 4, 4, 4, 4});
  Play("chapter 1; stage 2; win");
}

TEST_F(FiveTokens, OnlyAFullPushMakesTokens) {
  WuXingLingData tokens;
  // Without IsAll the entry for token 1 is dropped because no tokens exist yet, while the
  // resonance level is taken over.
  tokens.UpdateData({.ResonanceLevel = 2, .TokenList = {{1, 3}}});
  EXPECT_EQ(tokens.GetTokenLevel(1), 0);
  EXPECT_EQ(tokens.ResonanceLevel(), 2);
  // The full push makes token 2 as well, though it isn't listed: the patch that follows can set it
  // to 4. The unknown id 7 is left out and reads as 0.
  tokens.UpdateData({.IsAll = 1, .TokenList = {{1, 3}, {7, 3}}});
  tokens.UpdateData({.TokenList = {{2, 4}}});
  EXPECT_THAT((std::vector{tokens.GetTokenLevel(1), tokens.GetTokenLevel(2), tokens.GetTokenLevel(7)}),
              ElementsAre(3, 4, 0));
}

TEST_F(FiveTokens, ChipsAreJoinedFromTheirTips) {
  ComeBackAtLevel(12);
  Give("庚金碎片×7");
  OpenTokens();
  Tap("灵材", "BagEquipItem", "m_btnWuXingLingCompose");
  // The count starts at one, so it can't go lower.
  EXPECT_THAT(TipsOf("m_dbtnSubtract"), ElementsAre("至少合成一枚"));
  Tap("m_btnMax");
  // A stone takes three chips. Seven chips make two stones from six, and one chip stays in the
  // bag.
  EXPECT_EQ(TextOf("m_itemChip/m_textNum"), "6/7");
  EXPECT_THAT(TipsOf("m_dbtnAdd"), ElementsAre("碎片不足"));
  Tap("m_btnUse");
  EXPECT_EQ(ActorHelper::GetItemNum(19511), 2u);
  EXPECT_EQ(ActorHelper::GetItemNum(19521), 1u);
  EXPECT_FALSE(IsShown("EquipPropertyTipsUI")) << "they would still say 7";
}

TEST_F(FiveTokens, GoodsWithoutARecipeAreReportedAndOpenNothing) {
  // 19511 is the joined stone itself, which isn't joined into anything further.
  IWuXingLingUI::ShowWuXingLingComposeUI(19511);
  Wait(0.2);
  EXPECT_FALSE(IsShown("WuXingLingStoneComposeUI"));
  EXPECT_THAT(TakeProblems(), ElementsAre(HasSubstr("19511")));
}

using UpStar = PlayedGame;

TEST_F(UpStar, TheWindowFollowsItsCallerAndTheBag) {
  int stars = 2;
  // The window asks this again at each update instead of keeping a copy, so changing stars and
  // sending the event is enough to redraw it. An empty answer closes it. stars is captured by
  // reference and has to outlive the window.
  const auto describe = [&stars]() -> std::optional<UpStarParam> {
    if (stars == 0) return std::nullopt;
    UpStarParam param = MeridianPlay::CostumeStar(stars);
    param.BtnCB = [&stars] {
      stars = 10;
      IFashionUI::UpdateFashionData();
    };
    return param;
  };
  // The second member is the event on which the window asks again.
  IFashionUI::ShowUpStarUIEx({describe, IFashionUI::UpdateFashionData});
  Give(2005, 2);
  Wait(0.2);
  // The third attribute is still 0.
  EXPECT_THAT(TextsOf("m_textNextVal"), ElementsAre("120", "900"));
  // The gift covers the first material, 2 of item 2005. The bag has none of the second, which
  // needs 300.
  EXPECT_THAT(TextsOf("m_textItemNum"), ElementsAre("2/2", "0/300"));
  // Runs BtnCB, which jumps to ten stars, so the button and the arrows give way to the text for
  // the highest star.
  Tap("m_btnUpStar");
  EXPECT_FALSE(IsShown("m_btnUpStar"));
  EXPECT_FALSE(IsShown("m_goArrow"));
  EXPECT_EQ(TextOf("m_textMaxStar"), "已达最高星级");
  stars = 0;
  IFashionUI::UpdateFashionData();
  EXPECT_FALSE(IsShown("UpStarUI"));
}

}  // namespace
}  // namespace TzGame
