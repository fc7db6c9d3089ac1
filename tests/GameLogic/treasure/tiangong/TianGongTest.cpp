// TianGong, played by taps against the stand-in server.
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/tiangong/TianGongData.h"
#include "GameProto/net/CSNotifyTianGongData.h"
#include "Support/startup/PlayedGrowth.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/play/Player.h"
#include "standin/services/level/BattlePlayer.h"

namespace TzGame {
namespace {

using net::LianXieState;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// The ids run without a gap from 1, which the parameterized suite needs for its range and for its
// lookup at unit - 1.
constexpr uint32_t kKite = 1, kOx = 2, kTurtle = 3, kDragon = 4;

// Asks CurrentRole() anew at each call, so that no reference has to be held across a Restart().
const TianGongData& TianGong() { return CurrentRole()->TianGongData(); }

// The veteran's kite fights at level 10 and star 2; his ox has level 7 and star 1, his turtle 3 and 0, and he holds
// what the dragon takes. Of the links the first is active and the second ready.
class TianGongPlay : public PlayedVeteran {
 protected:
  void Open() { Tap("m_btnEquip", "天工"); }
  // Reads the server's side of the player, not the client's. The ids are copied out while Act()
  // runs, so the result does not lean on the battle data afterwards.
  std::vector<uint32_t> SkillsInBattle() {
    std::vector<uint32_t> skills;
    Act([&](StandIn::Player& player) {
      const auto& list = StandIn::BattlePlayerOf(player).ActorRunData.FiveElemActiveSkillList;
      skills.assign(list.begin(), list.end());
    });
    return skills;
  }
};

// Building gives level 1 and two raises make 3, which uses up the granted goods: the raise after
// the second restart opens the shop instead. The first check comes before m_btnActive, while the
// plan is still unbuilt.
TEST_F(PlayedGame, APlanIsEarnedBuiltRaisedAndFielded) {
  Play("gm setlevel 30; gm openfunc 2 241; gm addmoney 2 100000");
  Act([](StandIn::Player& player) { player.GrantBooty(32001); });
  Restart();
  Tap("m_btnEquip", "天工");
  EXPECT_FALSE(IsShown("m_goArrow")) << "what is not built has no next level to show";
  Tap("m_btnActive", "m_btnFight", "m_btnLevelUp", "m_btnLevelUp");
  // After this restart the checks see what outlived the session, not what the taps left behind in
  // the running client.
  Restart();
  EXPECT_EQ(TianGong().GetFightingTianGongID(), kKite);
  EXPECT_EQ(TianGong().UnitOf(kKite).level, 3u);
  Tap("m_btnEquip", "天工", "m_btnLevelUp");
  EXPECT_EQ(TopWindow(), "ShopBuyGoodsUI") << "the missing wheels are for sale";
}

TEST_F(TianGongPlay, TheWindowOpensWithTheOneThatFightsAndAnotherMayTakeItsPlace) {
  Open();
  Tap("UnitCell[3]", "m_btnActive", "m_btnFight");
  EXPECT_EQ(TianGong().GetFightingTianGongID(), kDragon);
  // Cell 3 was tapped, yet the mark is now on cell 0: fielding a unit brings the choice to the
  // front cell.
  EXPECT_TRUE(IsShown("UnitCell[0]/m_goSelect"));
  Tap("m_btnClose", "天工");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "蟠云机龙");
  // With the dragon already fighting, the same button withdraws it, so the reopened window has no
  // fighter to start with.
  Tap("m_btnFight", "m_btnClose", "天工");
  EXPECT_EQ(TextOf("m_itemName/m_textName"), "凌云木鸢") << "while none fights it is the first of the table";
  EXPECT_TRUE(IsShown("m_btnFight/m_goRed"));
}

TEST_F(TianGongPlay, AStarTakesLevelArtsAndALockAndStrengthensTheUnit) {
  // At level 10 the kite would also meet the level 8 that the star after this one asks for. Level
  // 7 is enough for star 3 and gets refused at the end. It is set before the window opens, so that
  // the page is filled from it.
  Act([](StandIn::Player& player) { player.Kept<net::CSNotifyTianGongData>().TianGongList[0].Level = 7; });
  Open();
  Tap("进阶");
  EXPECT_THAT(TextsOf("TianGongJinJieAttrImpactItem/m_richTextVal"),
              ElementsAre(HasSubstr("165"), "+5", HasSubstr("0.5%")));
  EXPECT_EQ(TextOf("m_textCond"), "6");
  EXPECT_EQ(SpriteOf("TianGongJinJieSkillEffectItem[0]/m_imgState"), "check_on");
  const int64_t power = PowerOf(*this);
  // The skill of star 2 is seen here first, so that its absence after the tap means it was
  // replaced and not that it had been missing all along.
  EXPECT_THAT(SkillsInBattle(), Contains(32102));
  Tap("m_btnActive");
  EXPECT_EQ(TianGong().StarOf(kKite), 3u);
  EXPECT_GT(PowerOf(*this), power);
  EXPECT_THAT(SkillsInBattle(), testing::IsSupersetOf({32103, 32111, 32113}));
  EXPECT_THAT(SkillsInBattle(), testing::Not(Contains(32102))) << "one stage skill gives way to the next";

  EXPECT_FALSE(IsShown("m_btnActive/m_goRed"));
  // Drops the tips gathered so far; what the next TakeTips() returns then comes from the refused
  // tap alone.
  TakeTips();
  Tap("m_btnActive");
  EXPECT_THAT(TakeTips(), ElementsAre("天工须达8级"));
  // Shows that the refused tap has not moved the star on the server either.
  Restart();
  EXPECT_EQ(TianGong().StarOf(kKite), 3u);
}

TEST_F(TianGongPlay, AtItsTopAUnitAsksForNothingAndPromisesNothing) {
  Act([](StandIn::Player& player) {
    // The assignment replaces the whole list, so the kite is the one unit left, and IsWear is not
    // set. With no fighter the window opens with the first of the table, which is this kite.
    player.Kept<net::CSNotifyTianGongData>().TianGongList = {{.TianGongType = kKite, .Level = 20, .StarLv = 5}};
  });
  Open();
  EXPECT_FALSE(IsShown("m_goArrow"));
  EXPECT_FALSE(IsShown("m_btnLevelUp"));
  Tap("进阶");
  EXPECT_FALSE(IsShown("m_goActiveBtn"));
  EXPECT_TRUE(IsShown("m_goMaxTip"));
}

TEST_F(TianGongPlay, AnArtThatTheRoleCannotKnowYetShowsWhereItComesFrom) {
  Open();
  Tap("UnitCell[2]", "进阶");
  EXPECT_TRUE(IsShown("m_goNoActive"));
  Tap("DianCangActiveSkillItem[0]");
  EXPECT_EQ(TopWindow(), "WuXueDetailUI");
  // One line may hold several steps: it closes the detail window of the first art and then taps
  // the third, whose texts must name the source.
  Play("m_btnClose DianCangActiveSkillItem[2]");
  EXPECT_THAT(TextsOf("WuXueDetailUI"), Contains(HasSubstr("求教")));
}

TEST_F(TianGongPlay, ALinkWaitsForItsStarsAndThenRaisesAll) {
  Open();
  Tap("连携");
  EXPECT_TRUE(IsShown("TianGongLianXieItem[0]/m_goActived"));
  EXPECT_TRUE(IsShown("TianGongLianXieItem[1]/m_tfRedActive"));
  EXPECT_FALSE(IsShown("TianGongLianXieItem[2]/m_tfRedActive"));
  // Taken before the tap, as the mark that the raised total has to pass.
  const uint32_t fight = TianGong().GetTotalFight();
  Tap("TianGongLianXieItem[1]/m_btnActive");
  EXPECT_GT(TianGong().GetTotalFight(), fight);
  // The second link was the one that was ready. With it active, and the third still short of its
  // stars, nothing is left to activate.
  EXPECT_FALSE(TianGong().CheckTianGongCanLianXieActive());
  EXPECT_THAT(SkillsInBattle(), Contains(32502));
  TakeTips();
  Tap("TianGongLianXieItem[2]/m_btnActive");
  EXPECT_THAT(TakeTips(), ElementsAre(HasSubstr("铜龟、机龙达到一阶")));
  Restart();
  // Links count from 1 and the items of the page from 0, so the item tapped at index 1 is link 2.
  EXPECT_EQ(TianGong().StateOfLink(2), LianXieState::Active);
}

// The parameter is the TianGongType of the unit that is fielded.
struct FieldedTianGong : TianGongPlay, testing::WithParamInterface<uint32_t> {};

TEST_P(FieldedTianGong, BringsItsFrameAndItsSkillAndTheServerAgreesWithTheStage) {
  const uint32_t unit = GetParam();
  Act([unit](StandIn::Player& player) {
    // The unit under test is the whole list and is worn, so the frame and the skill on the stage
    // can come from no other. It is set before the chapter starts, since the battle is built from
    // it.
    player.Kept<net::CSNotifyTianGongData>().TianGongList = {
        {.TianGongType = unit, .IsWear = 1, .Level = 1, .StarLv = 5}};
  });
  StagePlay::StartChapter(*this, 3);
  // Ordered like the ids: the kite, 1, finds index 0 and the dragon, 4, index 3.
  const char* frames[] = {"tg_frame_kite", "tg_frame_ox", "tg_frame_turtle", "tg_frame_dragon"};
  EXPECT_EQ(SpriteOf("m_itemLeftSkill/m_imgTianGongFrame"), frames[unit - 1]);
  // At star 5 the kite brings 32105 and the dragon 32405: the unit gives the hundreds and the star
  // the last digit, as with 32102 and 32103 at stars 2 and 3.
  EXPECT_THAT(BattleSys::Instance().GetMainPlayerEntity()->Data->m_activeFiveElemSkillIdList,
              Contains(32005 + unit * 100));
  StagePlay::WinStage(*this);
}

// Range() leaves out its end, so kDragon + 1 is needed for the values 1 to 4.
INSTANTIATE_TEST_SUITE_P(All, FieldedTianGong, testing::Range(kKite, kDragon + 1));

// Units are merged by type unless IsTotal is set, while links and the fight value are taken whole
// from each push. The second push names the turtle alone, so the ox stays. Link 1 was active with
// state 2 and falls back to Shut because the new list lacks it; link 2 goes from 1 to 2.
TEST(TianGongDataTest, APartialPushChangesItsUnitsAndReplacesTheLinks) {
  TianGongData data;
  EXPECT_EQ(data.GetFightingTianGongID(), 0u);
  data.UpdateTianGongData({.IsTotal = 1,
                           .TianGongList = {{.TianGongType = kTurtle, .IsWear = 1, .Level = 4}, {.TianGongType = kOx}},
                           .LianXieList = {{1, 2}, {2, 1}},
                           .FightVal = 70});
  data.UpdateTianGongData({.TianGongList = {{.TianGongType = kTurtle, .Level = 5}}, .LianXieList = {{2, 2}}});
  EXPECT_EQ(data.GetTianGongInfo(kTurtle)->Level, 5u);
  EXPECT_NE(data.GetTianGongInfo(kOx), nullptr);
  EXPECT_EQ(data.StateOfLink(1), LianXieState::Shut);
  EXPECT_EQ(data.StateOfLink(2), LianXieState::Active);
  // The second push sets no FightVal, and its 0 replaces the earlier 70.
  EXPECT_EQ(data.GetTotalFight(), 0u);
  // A total push drops the units it does not name, here the turtle.
  data.UpdateTianGongData({.IsTotal = 1, .TianGongList = {{.TianGongType = kKite}}});
  EXPECT_EQ(data.GetTianGongInfo(kTurtle), nullptr);
}

}  // namespace
}  // namespace TzGame
