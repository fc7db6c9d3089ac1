/*
 * Checks what the HUD shows, takes and refuses in a fight, by tapping nodes or raising game events
 * and then reading texts, sprites and visibility. Tests usually enter a stalemate first, so that
 * the fight outlasts them, and shape the hero in a callback that runs after his attributes have
 * been made harmless. Other modes are imitated by ShowHudOf, which changes the running battle's
 * chapter type and reopens the window, so it has to come after a battle has begun. The last two
 * tests turn to config tables, whose rows are put in before the config is asked for.
 */
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/levels/BattleLogicData.h"
#include "Engine/Frame/Input.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/AddExpParam.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/hud/HudFixture.h"
#include "GameLogic/battle/hud/PingCfgMgr.h"
#include "GameLogic/battle/hud/SkillConfigMgr.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IMiJingUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameProto/BattleCore/BuffConfig.h"
#include "GameProto/BattleCore/LongHunSkillConfig.h"
#include "GameProto/ResDef/LongHunSkillConfig.h"
#include "GameProto/ResDef/SubSkillAttrConfig.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/texts/BattleTexts.h"
#include "Support/GameProto/TestTables.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Server.h"
#include "standin/services/level/ChapterRun.h"

namespace TzGame {
namespace {

using enum ResDef::ChapterType;
using BattleCore::PlayerCreateParam;
using testing::ElementsAre;

TEST_F(Hud, AMoveCostsMpAndCoolsWhileAnotherFingerSteers) {
  // Enough for the left move, which costs 20, but the 25 that remain do not pay for the right one.
  EnterStalemate(1, [](PlayerCreateParam& hero) { hero.MP = 45; });
  // Finger 1 takes the stick and leaves the tap to another finger; the arrow must outlive the
  // start of the move.
  Hold({200, 1000}, 1);
  MoveTo({240, 1000}, 1);
  TapAt(PlaceOf("m_itemLeftSkill"));
  Await("m_itemLeftSkill/m_goCD", 1);
  EXPECT_EQ(TextOf("m_itemLeftSkill/m_textCD"), "5S");
  // 45 less 20 leaves 25, a quarter of the full 100.
  EXPECT_NEAR(FillOf("m_imgMp"), 0.25, 0.001);
  EXPECT_TRUE(IsShown("m_goArrow"));
  Release(1);

  EXPECT_TRUE(UiRect::Of(&Node("m_itemRightSkill/m_imgIcon"))->IsGrey());
  Tap("m_itemLeftSkill", "m_itemRightSkill");
  EXPECT_EQ(Hero().Data->MP(), 25) << "one is cooling, and the other too dear";

  Await("the end of the cooldown", [this] { return !IsShown("m_itemLeftSkill/m_goCD"); });
  Wait(0.1);
  // Read just before the tap, since the MP may have changed while the cooldown ran.
  const int before = Hero().Data->MP();
  Tap("m_itemLeftSkill");
  Await("the second use", [before] { return Hero().Data->MP() < before; });
}

TEST_F(Hud, ARoomWithoutFoesIsNotCalledClear) {
  // Events that come up on the way are answered at each poll, as they could keep the sign from
  // appearing.
  const auto awaitSign = [this] {
    Await("the sign", [this] {
      StagePlay::AnswerEvent(*this);
      return IsShown("m_itemGateSign");
    });
  };
  // The first room has no foes, so its sign comes without the word that it is clear. The room
  // behind the gate has some, and there the win must bring that word.
  Play("chapter 1; win");
  awaitSign();
  EXPECT_FALSE(IsShown("m_itemGateSign/m_goClear"));
  Play("gate; wait 1");
  EXPECT_TRUE(IsShown("m_itemGateSign/m_goAdvance")) << "his foes wait for him to walk in";
  Play("win");
  awaitSign();
  EXPECT_TRUE(IsShown("m_itemGateSign/m_goClear"));
}

TEST_F(Hud, TheDragonSoulButtonCoolsAndGoesWithItsLastSkill) {
  // The rows have to be in before the stage is entered. The battle core and the game logic have a
  // type each for this skill, so both tables get the same id, level and cooldown.
  TestTables tables;
  tables.PutJson<BattleCore::LongHunSkillConfig>(
      R"([{"SkillID": 1, "SkillLv": 1, "ActiveSkillID": 1004, "SkillCoolTime": 5}])");
  tables.PutJson<ResDef::LongHunSkillConfig>(
      R"([{"SkillID": 1, "SkillLv": 1, "SkillIcon": "pet_dragon", "ActiveSkillID": 1004, "SkillCoolTime": 5}])");
  // The same soul twice makes two uses: the tap takes the first and the key the second, and then
  // the button has nothing left to offer.
  EnterStalemate(1, [](PlayerCreateParam& hero) { hero.m_allLongHunSkillList = {{1, 1}, {1, 1}}; });
  EXPECT_FALSE(IsShown("m_itemSummonPet"));
  Tap("m_itemLongHunSkill");
  Await("m_itemLongHunSkill/m_goCD", 2);
  EXPECT_EQ(TextOf("m_itemLongHunSkill/m_textCD"), "4S");
  Wait(8.2);  // the sample skill has a longer cooldown of its own
  Engine::Input::ReportKeyDown(Engine::Key::F8);
  Await("its going", [this] { return !IsShown("m_itemLongHunSkill"); });
}

TEST_F(Hud, TheSummonButtonOffersTheNextSummonUntilNoneIsLeft) {
  EnterStalemate(1, [](PlayerCreateParam& hero) {
    // The summons take over attributes that are already harmless, so they do not cut the fight
    // short.
    const BattleCore::ActorAttrData& weak = hero.m_baseAttrData;
    hero.summonData = {.StoveLevel = 1,
                       .m_elemDatas = {{.SummonID = 1, .AttrData = weak, .SummonSkillElemDatas = {{1, 1}}},
                                       {.SummonID = 2, .AttrData = weak, .SummonSkillElemDatas = {{1, 1}}}}};
  });
  EXPECT_EQ(SpriteOf("m_itemSummonPet/m_imgIcon"), "summon_jiaoduan");
  Tap("m_itemSummonPet");
  Await("m_itemSummonPet/m_goCD", 1);
  EXPECT_EQ(TextOf("m_itemSummonPet/m_textCD"), "14S");
  // The icon moves on at once, while the cooldown of the first summon is still running.
  EXPECT_EQ(SpriteOf("m_itemSummonPet/m_imgIcon"), "summon_bifang");
  // 16 seconds outlast the 14 on the clock, so this tap calls the second and last summon.
  Play("wait 16; m_itemSummonPet; wait 0.2");
  EXPECT_FALSE(IsShown("m_itemSummonPet"));
}

TEST_F(Hud, ATapSpendsATransformation) {
  Gm("openfunc 226");
  EnterStalemate(1, [](PlayerCreateParam& hero) {
    // Two uses to begin with, so that an end at 1 tells one spent use from none and from both.
    hero.m_allBianShenList = {{.m_bianShenType = 1,
                               .m_leftBianShenCount = 2,
                               .m_bianShenStarLv = 1,
                               .m_isFighting = true,
                               .m_allSkillIdList = {}}};
  });
  Play("m_itemLeftBianShen; wait 0.2");
  EXPECT_EQ(Hero().Data->BianShenEntrys[0].m_leftBianShenCount, 1);
}

TEST_F(Hud, AMoveThatHasBeenPaidForBeginsBeforeAnotherIsTaken) {
  EnterStalemate();
  const auto awaitCast = [this](uint32_t skillId) {
    Await(std::to_string(skillId), [skillId] { return Hero().Caster->CurrSkillId() == skillId; }, 1);
  };
  BattleCoreSys::Instance().UseSkill(1002);
  awaitCast(1002);
  BattleCoreSys::Instance().UseLingQiSkill(30001);
  // 1003 is tried twice while 30001 waits for its turn, at once and 0.1 seconds later. Had either
  // try taken its place, 30001 would not become the current skill and the next await would fail.
  BattleCoreSys::Instance().UseSkill(1003);
  Wait(0.1);
  BattleCoreSys::Instance().UseSkill(1003);
  awaitCast(30001);
  // Now that 30001 has begun, the same request is accepted.
  BattleCoreSys::Instance().UseSkill(1003);
  awaitCast(1003);
}

TEST_F(Hud, AMoveIsRefusedWithATipInSilenceAndWhenTheRecordIsFull) {
  TestTables tables;
  tables.PutJson<BattleCore::BuffConfig>(R"([{"BuffID": 132, "TimeType": 1, "State": {"StateID": 6}}])");
  EnterStalemate();
  // A hundred commands fill the record of the battle, and the tap after them is turned down for
  // it.
  for (int line = 0; line < 100; ++line) BattleCoreSys::Instance().SendBattleGm("seeattr");
  Wait(0.2);
  // Drops whatever tips the commands have left, because the matcher below accepts exactly one.
  TakeTips();
  Tap("m_itemLeftSkill");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_TIPS_BATTLE_RECORD_FULL)));

  ASSERT_TRUE(Hero().BuffMgr->AddBuff(132, &Hero()));
  Tap("m_itemLeftSkill");
  EXPECT_THAT(TakeTips(), ElementsAre(Tr(TextDefine::ID_TIPS_SILENT_CANT_SKILL)));
  // Still the full 100: a refused tap costs no MP.
  EXPECT_EQ(Hero().Data->MP(), 100);
}

TEST_F(Hud, ATransformationShowsItsTimeInPlaceOfTheMp) {
  Gm("openfunc 226");
  EnterStalemate();
  // The entry goes straight into the hero's data and names no remaining uses, which is why the
  // icon is grey further down.
  Hero().Data->BianShenEntrys[0] = {
      .m_bianShenType = 5, .m_bianShenStarLv = 2, .m_maxTotalUseZhaoShiNum = 10, .m_allSkillIdList = {}};
  Hero().Data->SetTotalUseZhaoShiNum(3);
  // An actor id that is one off belongs to somebody else, whose transformation must leave the
  // hero's MP in place.
  IBianShenUI::BianShenStart(5, Hero().ActorID + 1);
  EXPECT_TRUE(IsShown("m_goMpNode")) << "somebody else's";

  IBianShenUI::BianShenStart(5, Hero().ActorID);
  Wait(1.1);
  EXPECT_FALSE(IsShown("m_goMpNode"));
  EXPECT_EQ(TextOf("m_goTimeNode/m_textTime"), "变身 10秒");
  // The 3 was set on the hero's data, the 10 is the maximum of the entry.
  EXPECT_EQ(TextOf("m_textNeedNum"), "3/10");
  EXPECT_TRUE(UiRect::Of(&Node("m_itemLeftBianShen/m_imgIcon"))->IsGrey()) << "no uses are left";
  // Taps without uses must not disturb the running transformation, whose end still has to bring
  // the MP back.
  Tap("m_itemLeftBianShen", "m_itemRightBianShen");
  IBianShenUI::BianShenEnd(5);
  EXPECT_TRUE(IsShown("m_goMpNode"));
  EXPECT_FALSE(IsShown("m_goTimeNode"));
}

TEST_F(Hud, BeadsFillUpAndCarryOverIntoTheNextLevel) {
  EnterStalemate();
  // Count is the levels gained and TargetVal the beads lit afterwards. Level 2 with Count 1 ends
  // at level 3, with 4 beads and 1 lit; level 5 with -1 ends at level 4, with 4 beads and 3 lit.
  // Beyond level 12 the ten beads are lit although TargetVal is 0. The last row gains two billion
  // levels and must still settle within the 1.2 seconds below, so the levels cannot be played one
  // by one; its sum of 2,000,000,012 fits an int.
  const struct {
    AddExpParam change;
    int beads, lit;
  } cases[] = {
      {{.OldLv = 1, .BeginVal = 0, .TargetVal = 2}, 3, 2},
      {{.OldLv = 2, .BeginVal = 1, .TargetVal = 1, .Count = 1}, 4, 1},
      {{.OldLv = 3, .BeginVal = 1, .TargetVal = 2, .Count = 2}, 5, 2},
      {{.OldLv = 5, .BeginVal = 2, .TargetVal = 3, .Count = -1}, 4, 3},
      {{.OldLv = 12, .BeginVal = 9, .TargetVal = 0, .Count = 1}, 10, 10},
      {{.OldLv = 12, .BeginVal = 9, .TargetVal = 0, .Count = 2'000'000'000}, 10, 10},
  };
  // A spark is counted for a bead whether lit or not, an active image for a lit one.
  const auto count = [this] { return std::pair(CountOf("m_tfSpark"), CountOf("m_imgActive")); };
  for (const auto& [change, beads, lit] : cases) {
    IBattleUI::OnInsideExpChange(change);
    EXPECT_EQ(IsShown("m_tfTrail"), change.Count >= 0) << "a loss does not fly";
    Wait(1.2);
    EXPECT_EQ(count(), std::pair(beads, lit)) << change.OldLv;
    EXPECT_EQ(TextOf("m_textLv"), std::to_string(change.OldLv + change.Count));
  }

  IBattleUI::OnInsideExpChange({.OldLv = 2, .BeginVal = 1, .TargetVal = 1, .Count = 1});
  // The second change comes 0.2 seconds into the first, while the level-up still plays. It starts
  // where the first one ends, at level 3 with 1 lit, and its own target of 3 must win among the 4
  // beads there.
  Wait(0.2);
  IBattleUI::OnInsideExpChange({.OldLv = 3, .BeginVal = 1, .TargetVal = 3});
  Wait(1.2);
  EXPECT_EQ(count(), std::pair(4, 3)) << "two more came during the level-up";

  ShowHudOf(CHAPTER_TYPE_PVP);
  IBattleUI::OnInsideExpChange({.OldLv = 8, .BeginVal = 2, .TargetVal = 0, .Count = 1});
  Wait(1.2);
  EXPECT_EQ(TextOf("m_textLv"), "9") << "the last row leads to a level without one";
}

TEST_F(Hud, ABeadWhoseRowIsLostInItsFlightLightsNothing) {
  EnterStalemate();
  // No time passes between the two changes, so this bead is still in flight when three levels are
  // lost. Level 5 less 3 is level 2 with nothing lit, and the landing must not light a bead there.
  IBattleUI::OnInsideExpChange({.OldLv = 5, .BeginVal = 3, .TargetVal = 4});
  IBattleUI::OnInsideExpChange({.OldLv = 5, .BeginVal = 4, .TargetVal = 0, .Count = -3});
  Wait(1);
  EXPECT_EQ(CountOf("m_imgActive"), 0);
}

TEST_F(Hud, TheGoldOfAStageReachesItsCounter) {
  StagePlay::EnterOwnStage(*this, 1);
  StagePlay::WinStage(*this);
  // Gives the counter time to catch up with the run data.
  Wait(3);
  // With no gold earned, the comparison below would also hold for a counter stuck at 0.
  ASSERT_GT(BattleSys::Instance().GetRunData()->Gold, 0u);
  EXPECT_EQ(TextOf("m_textGold"), std::to_string(BattleSys::Instance().GetRunData()->Gold));
}

TEST_F(Hud, WavesCountDownUntilTheLastOne) {
  StagePlay::EnterOwnStage(*this, 0);
  // The clock falls in whole seconds from 2.5 and stops at 0: 0.5 less 1 shows as 0, not as a
  // negative number. Waits of 1.05 put each reading just past a step.
  IBattleLogic::ShowMonsterWaveInfo(3, 1, 2.5f, false);
  for (const char* shown : {"2.5秒", "1.5秒", "0.5秒", "0秒", "0秒"}) {
    EXPECT_EQ(TextOf("m_textCountDown"), shown);
    Wait(1.05);
  }
  EXPECT_EQ(TextOf("m_textWaveCount"), "1/3");
  // Wave 3 of 3 has no successor to count down to, so the node goes although 5 seconds are passed
  // in.
  IBattleLogic::ShowMonsterWaveInfo(3, 3, 5, false);
  EXPECT_FALSE(IsShown("m_goMonsterWaveNode"));
}

TEST_F(Hud, TheTimeShowsWhenItIsShortAndItsEndFailsTheStageOnceUnlessItIsWon) {
  Play("chapter 1; stage 2");
  // 25 is below the 30 seconds at which the time comes up, so it shows at once.
  LeaveSeconds(25, CHAPTER_TYPE_NORMAL);
  EXPECT_TRUE(IsShown("m_goTime"));
  StagePlay::WinStage(*this);
  EXPECT_FALSE(IsShown("m_goTime"));
  // 1800 steps of a sixtieth are 30 seconds, longer than the 25 that were left. The gate that is
  // still open afterwards shows that the won stage was not failed.
  for (int frame = 0; frame < 30 * 60; ++frame) {
    StagePlay::AnswerEvent(*this);
    Step(1.0 / 60);
  }
  ASSERT_TRUE(LevelMgr::Instance().IsGateOpen()) << "he idles before it";

  // Has to be set before the gate, as the next stage is to start with this hero. Without damage he
  // does not win it and with so much health he does not die, which leaves the end to the clock.
  StandIn::OnBattleData(Server(), [](const StandIn::Player&, net::CSBattleLevelPlayData& hero) {
    hero.AttrData.Damage = 0;
    hero.AttrData.MaxHP = hero.ActorRunData.Hp = 10'000'000;
  });
  Play("gate");
  // 34 starts above the threshold, so the time stays hidden until 30 seconds are left.
  LeaveSeconds(34, CHAPTER_TYPE_NORMAL);
  EXPECT_FALSE(IsShown("m_goTime"));
  Await("m_goTime");
  EXPECT_EQ(TextOf("m_goTime/m_textTime"), "00 : 30");
  Wait(34);
  EXPECT_TRUE(IsShown("BattleResultUI"));
  // Counted over the whole test, so the won stage must not have added a request either.
  EXPECT_EQ(Server().Game().RequestCount(net::CSLevelFailStageReq::kCmd), 1);
}

TEST_F(Hud, AMatchCountsItsEndDownButIsNotEndedByTheClock) {
  std::vector<uint32_t> countdowns;
  // Listens before the limit is set, so that no announcement is missed.
  GameEvent::AddListener(IBattleUI::OnEnterStageLeftTime, [&](uint32_t left, bool) { countdowns.push_back(left); });
  EnterStalemate();
  // On the way down from 13 the clock passes 10 once, which makes one announcement. After 15
  // seconds the limit is behind, and the battle has to be running still.
  LeaveSeconds(13, CHAPTER_TYPE_PVP);
  Wait(15);
  EXPECT_THAT(countdowns, ElementsAre(10));
  EXPECT_TRUE(BattleSys::Instance().IsInBattle());
}

TEST_F(Hud, EachModeShowsItsOwnPieces) {
  EnterStalemate();
  // The shown pieces are gathered in this order and compared as vectors, so the lists below have
  // to keep to it.
  const std::vector<std::string> pieces = {"m_btnPause", "m_btnBack",        "m_rectGold",     "m_itemHeroLv",
                                           "m_goMpNode", "m_goWorldBossAtk", "m_tfBattleRank", "m_textScore"};
  const std::pair<ResDef::ChapterType, std::vector<std::string>> cases[] = {
      {CHAPTER_TYPE_NORMAL, {"m_btnPause", "m_rectGold", "m_itemHeroLv", "m_goMpNode"}},
      {CHAPTER_TYPE_PVP, {"m_btnPause", "m_itemHeroLv", "m_tfBattleRank"}},
      {CHAPTER_TYPE_MIJING, {"m_btnPause", "m_textScore"}},
      {CHAPTER_TYPE_GUARD_BLITZ, {"m_btnPause", "m_goMpNode", "m_textScore"}},
      {CHAPTER_TYPE_CUSTOM_BOSS, {"m_btnBack", "m_rectGold", "m_goMpNode"}},
  };
  for (const auto& [type, expected] : cases) {
    ShowHudOf(type);
    std::vector<std::string> shown;
    std::ranges::copy_if(pieces, std::back_inserter(shown), [this](const auto& piece) { return IsShown(piece); });
    EXPECT_EQ(shown, expected);
    CheckLayout();
  }
  // Relies on the custom boss being the last case, the one among them that shows the back button.
  Tap("m_btnBack", "确定");
  EXPECT_FALSE(BattleSys::Instance().IsInBattle());
}

TEST_F(Hud, TheSecretRealmAnnouncesItsBossAndReplacesItsTip) {
  EnterStalemate();
  ShowHudOf(CHAPTER_TYPE_MIJING);
  IBattleLogic::ShowMonsterWaveInfo(30, 10, 5, true);
  EXPECT_TRUE(IsShown("m_textBossCome"));
  EXPECT_FALSE(IsShown("m_textCountDown"));

  IMiJingUI::ShowTipsChange(ResDef::MiJingTipsType::ShowEliteTipsType);
  // The second tip replaces the first after 1.5 seconds. It is still up 2.5 seconds later, 4 after
  // the first began, and gone at 3.1: its time runs from its own start, and the end of the first
  // must not take it away.
  Wait(1.5);
  IMiJingUI::ShowTipsChange(ResDef::MiJingTipsType::ShowBossTipsType);
  Wait(2.5);
  EXPECT_THAT(TextOf("m_textTips"), testing::HasSubstr("首领"));
  Wait(0.6);
  EXPECT_FALSE(IsShown("m_goTips"));
}

TEST_F(Hud, TheRankingPutsTheEarlierKillFirstAndADeathEndsAStreak) {
  EnterStalemate();
  std::vector<BattleRunData> players(3, *BattleSys::Instance().GetRunData());
  const uint64_t own = players[0].m_roleID;
  // Three copies of the same run data become three players by id and name; the first keeps the own
  // id.
  for (size_t i = 0; i < players.size(); ++i) {
    players[i].m_roleID = own + i;
    players[i].m_createParam.roleName = std::array{"甲", "乙", "丙"}[i];
  }
  BattleSys::Instance().StartClientOnly({1, 1}, 1, players);
  // Comes after the new battle has started, so that the window is built for its three players.
  ShowHudOf(CHAPTER_TYPE_PVP);
  // Kills and deaths are totals, not additions. The wait lets an earlier broadcast go, or its text
  // would be returned for this report.
  const auto report = [this](uint64_t role, int kills, int deaths) {
    Wait(3.2);
    BattleCore::BattlePvpPlayerInfo info;
    info.RoleId = role;
    info.BattleRecore.KillCnt = kills;
    info.BattleRecore.DiedCnt = deaths;
    IPvpUI::SendBattlePvpPlayerInfo(info);
    return IsShown("m_textPvpBroadcast") ? TextOf("m_textPvpBroadcast") : "";
  };

  EXPECT_EQ(report(own + 2, 3, 0), "丙三战三捷，势如破竹！");
  report(own, 2, 0);
  // A death between the second kill and the third. Three kills in a row earned 丙 his broadcast,
  // but here the streak since the death is 1, so the third kill is passed over.
  report(own, 2, 1);
  EXPECT_EQ(report(own, 3, 1), "");
  EXPECT_EQ(TextOf("m_textDieCount"), "1");
  EXPECT_EQ(report(own + 1, 4, 0), "") << "between two rows";
  EXPECT_EQ(report(own + 1, 7, 0), "乙横扫群雄，无人能挡！");
  Tap("m_tfBattleRank");
  // 乙 leads with 7; 丙 and 甲 have 3 each, and 丙 got there first.
  EXPECT_THAT(TextsOf("m_textName"), ElementsAre("乙", "丙", "甲"));
  // A press elsewhere folds the list back to its leader.
  Hold({300, 1000});
  EXPECT_THAT(TextsOf("m_textName"), ElementsAre("乙"));
}

TEST_F(Hud, ASkillIsExplainedOnlyWhileItsCellIsHeld) {
  ICommUI::ShowGetRewardUIInBattle(2);
  Wait(0.5);
  EXPECT_EQ(SpriteOf("m_itemSkill/m_imgIcon"), "sk_ricochet");
  // A tap is too short to count as holding, so no tip may stay behind.
  Tap("m_itemSkill");
  EXPECT_FALSE(IsShown("SkillTipUI"));

  // The plus turns the lambdas into plain function pointers, without which their types would
  // differ and the list could not be deduced. The release goes first, because closing the reward
  // takes away the cell that is to be held.
  for (const auto end :
       {+[](Playthrough& game) { game.Release(); }, +[](Playthrough&) { ICommUI::CloseGetRewardUIInBattle(); }}) {
    Hold(PlaceOf("m_itemSkill"));
    Wait(0.5);
    EXPECT_THAT(TextOf("SkillTipUI/m_textDes"), testing::HasSubstr("弹向"));
    end(*this);
    EXPECT_FALSE(IsShown("SkillTipUI"));
  }
}

class RepeatedStacks : public PlayedGame {
 protected:
  // The constructor runs before SetUp, so the rows are there before the game is set up. Skills 1
  // and 2 may share a stack number, and skill 1 may have both 1 and 3; the repeated pair of 1 and
  // 3 is what is warned of.
  RepeatedStacks() {
    tables.PutJson<ResDef::SubSkillAttrConfig>(R"([{"SkillID": 1, "StackNum": 1}, {"SkillID": 2, "StackNum": 1},
                                                   {"SkillID": 1, "StackNum": 3}, {"SkillID": 1, "StackNum": 3}])");
  }
  TestTables tables;
};

TEST_F(RepeatedStacks, AreWarnedOf) {
  SkillConfigMgr::Instance();
  EXPECT_THAT(TakeProblems(), ElementsAre(testing::HasSubstr("重复SubSkillId[1] 叠加次数[3]")));
}

TEST(PingCfgMgr, TakesTheFirstRangeThatHoldsTheDelayOrElseTheHighest) {
  TestTables tables;
  tables.PutJson<ResDef::PingConfig>(
      R"([{"ID": 1, "PingRangeMax": 99}, {"ID": 2, "PingRangeMin": 99, "PingRangeMax": 999},
                                         {"ID": 3, "PingRangeMin": 200, "PingRangeMax": 999}])");
  // 99 lies in rows 1 and 2, and the first is taken; 100 lies in row 2 alone. 5000 and -1 lie in
  // none and fall to the highest maximum, 999, which rows 2 and 3 share, so the earlier one is
  // taken again.
  for (const auto& [pingMs, id] : {std::pair{99, 1}, {100, 2}, {5000, 2}, {-1, 2}}) {
    EXPECT_EQ(PingCfgMgr::GetConfig(pingMs)->ID, id) << pingMs;
  }
}

}  // namespace
}  // namespace TzGame
