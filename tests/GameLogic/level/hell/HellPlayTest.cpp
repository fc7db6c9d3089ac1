// Hell against the stand-in server, which plays every stage again.
#include "Engine/Frame/Frame.h"
#include "Engine/Ui/Text.h"
#include "GameBase/EngineNames.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/level/hell/HellLevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/HellLevelMessages.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Server.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/level/LevelEvents.h"

namespace TzGame {
namespace {

using net::HellLevelType;

constexpr int kHellToken = 2102;
constexpr int32_t kFireSkill = 51;
constexpr uint32_t kFireActivation = 61;

class Hell : public PlayedVeteran {
 protected:
  // Returns with the first offer of skills still open; a test must take it with m_btnStart before
  // it can walk or fight.
  void Enter() { Play("chapter 1 3; await HellLevelLearnSkillUI"); }
  std::vector<std::string> Offered() { return TextsOf("HellLevelLearnSkillUI/m_textName"); }
  // Reads the client's own run data, so a battle must be running. OnServer gives the other side of
  // the same run.
  static const std::vector<uint32_t>& Learned() { return BattleSys::Instance().GetRunData()->GetSkillList(); }
  void Teach(const std::vector<int32_t>& skillIds) {
    Act([&](StandIn::Player& player) { StandIn::LevelEvents::Learn(player, skillIds); });
    // Act changes the player on the server; the wait gives the client time to hear of the new
    // skills before a test reads them.
    Wait(0.2);
  }
  // More attack and more health.
  void Strengthen() {
    Teach(std::vector(30, 21));
    Teach(std::vector(30, 23));
  }
  // Whatever he takes of the open offer is more attack: the dice would bring him skills of any element.
  void KeepElementsOutOfTheOffer() {
    Act([](StandIn::Player& player) {
      // Needs an open offer, as at(0) throws on an empty list. Each new offer has its own list, so
      // this has to be called again for every one.
      std::ranges::fill(player.Kept<StandIn::ChapterRun>().events.at(0).SkillList, 21);
    });
  }
  // Hands out a copy, so what a test has read stays as it was while the run goes on.
  StandIn::ChapterRun OnServer() {
    StandIn::ChapterRun run;
    Act([&run](StandIn::Player& player) { run = player.Kept<StandIn::ChapterRun>(); });
    return run;
  }
};

TEST_F(Hell, ADoubledChapterCostsMoreIsPlayedThroughChosenGatesAndPaysDouble) {
  // Has to be set before Enter, because the doubled price of 2 tokens is taken on the way in.
  Act([](StandIn::Player& player) { StandIn::ProgressIn(player, {1, 3}).RedoubleCnt = 1; });
  const uint32_t tokens = CurrentRole()->GetItemNum(kHellToken);
  const uint32_t exp = CurrentRole()->Exp();
  Enter();
  EXPECT_EQ(CurrentRole()->GetItemNum(kHellToken), tokens - 2);
  Tap("m_btnStart");
  EXPECT_EQ(Learned().size(), 4u);
  Strengthen();

  for (const Gate gate : {Gate::Left, Gate::Right, Gate::Centre}) {
    // Read before the gate is passed, since the next stage has gates of its own. The three gates
    // must also differ in type, or choosing one would prove nothing.
    const HellLevelType element = LevelMgr::Instance().GateType(gate);
    EXPECT_FALSE(LevelMgr::Instance().CheckGateTypeIsSame());
    StagePlay::PassGate(*this, gate);
    const net::CSBattleHellMonsterExtAddData monsters = OnServer().open.push.HellMonsterExtAddData;
    EXPECT_EQ(monsters.CurHellLevelType, element);
    EXPECT_EQ(monsters.HpAddRatio, BattleCore::FP::FromFloat(1.5f).RawValue());
    StagePlay::WinStage(*this);
    // The skill follows from the number of the gate's element: 1 gives 51 - 1 + 1 = 51, and 2
    // gives 52.
    EXPECT_THAT(OnServer().events.at(0).SkillList, testing::Contains(kFireSkill - 1 + static_cast<int>(element)));
  }
  EXPECT_EQ(LevelMgr::Instance().GateType(Gate::Left), HellLevelType::HELL_LEVEL_TYPE_BOSS);
  // The place where the skills are taken, three element stages and the boss make the 5 stages
  // shown in the result.
  Play("gate; win; gate");
  EXPECT_EQ(TextOf("BattleResultUI/m_textStage"), "5");
  // Five stages at 60 and another 150 make 450, which the doubled chapter pays twice: 900.
  EXPECT_EQ(CurrentRole()->Exp(), exp + 2 * (5 * 60 + 150));
}

TEST_F(Hell, ReRollsCostMoreEachTimeWhileTheCountdownRunsOnAndThenTakesTheOffer) {
  Enter();
  const uint32_t diamonds = CurrentRole()->Diamond();
  Wait(20);
  // The price doubles up to 40 and then stays there: 10 + 20 + 40 + 40 = 110 diamonds in all.
  for (const char* price : {"10", "20", "40", "40"}) {
    const std::vector<std::string> before = Offered();
    EXPECT_EQ(TextOf("m_btnRerandom/m_textCost"), price);
    Tap("m_btnRerandom");
    // The question does not come up before every roll, so it is answered only where it is shown.
    if (IsShown("ButtonTipTitleConfirmUI")) Tap("ButtonTipTitleConfirmUI/Confirm");
    EXPECT_NE(Offered(), before);
  }
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 110);

  // Copied before the next tap. That tap's question is left unanswered, so no further roll is made
  // and this is the offer that the countdown has to take.
  const List<int32_t> last = OnServer().events.at(0).SkillList;
  Tap("m_btnRerandom");
  ASSERT_TRUE(IsShown("ButtonTipTitleConfirmUI")) << "no question stops it";
  // The battle stays paused while skills are being chosen. At most 41 seconds are left to it after
  // the 20 that were waited before the rolls.
  Await("the end of the countdown", [] { return !BattleSys::Instance().IsPause(); }, 41);
  Wait(0.2);
  EXPECT_THAT(Learned(), testing::ElementsAreArray(last.begin(), last.end()));
}

TEST_F(Hell, TheCountdownWaitsBehindTheShopAndForWhoLeavesTheProgram) {
  Enter();
  // With no diamonds left, the tap on the roll leads to the shop instead of to a new offer.
  Gm(Format("addd -{0}", CurrentRole()->Diamond()));
  Wait(0.2);
  const std::vector<std::string> offered = Offered();
  // The 70 seconds pass with the reward window open over the shop. The tap at 20,20 closes the
  // reward and m_btnClose the shop, which brings the same offer back.
  Play("m_btnRerandom; ShopGroupCommonUIItem; m_btnPay; await GetRewardUI; wait 70; 20,20; m_btnClose");
  EXPECT_EQ(Offered(), offered);
  Engine::Frame::NotifyPause(true);
  Wait(70);
  Engine::Frame::NotifyPause(false);
  EXPECT_EQ(Offered(), offered);
  const std::string secondsLeft = TextOf("HellLevelLearnSkillUI/m_itemTime/m_textTime");
  // The countdown must also move again afterwards; one that had stopped for good would pass the
  // checks above.
  Wait(2);
  EXPECT_NE(TextOf("HellLevelLearnSkillUI/m_itemTime/m_textTime"), secondsLeft);
}

TEST_F(Hell, GatesOutOfViewAreMarkedAtTheEdgeWithAnArrowTowardsThem) {
  const auto walkTo = [this](Vector3 place) {
    // Steers anew on each of 300 frames of a sixtieth, which is 5 seconds of walking, and then
    // lets go.
    for (int frame = 0; frame < 300; ++frame) {
      StageBot::WalkTo(place);
      Step(1.0 / 60);
    }
    StageBot::Stand();
  };
  // The offset of the arrow from the middle of its mark. Only its sign matters: x grows to the
  // right and y down the screen.
  const auto arrowOf = [this](const std::string& mark) { return PlaceOf(mark + "/arrow") - PlaceOf(mark); };
  Enter();
  Play("m_btnStart; await BattleHellLevelPage");
  EXPECT_FALSE(IsShown("m_itemRight"));

  walkTo({-4, 0, -6});
  EXPECT_EQ(SpriteOf("m_itemRight/m_imgIcon"),
            HellLevelCfgMgr::Instance().GetHellLevelTypeIcon(LevelMgr::Instance().GateType(Gate::Right)));
  EXPECT_FALSE(IsShown("m_itemLeft"));
  EXPECT_GT(arrowOf("m_itemFront").x, 0);
  EXPECT_LT(arrowOf("m_itemRight").y, 0);  // up the screen

  walkTo({4, 0, 5});
  EXPECT_FALSE(IsShown("m_itemFront"));
  EXPECT_LT(arrowOf("m_itemLeft").x, 0);
}

TEST_F(Hell, ALostAnswerNeitherStrandsHimNorTeachesTwice) {
  Enter();
  for (const auto& [button, answer] : {std::pair("m_btnRerandom", net::CSHellLevelReRandSkillRes::kCmd),
                                       std::pair("m_btnStart", net::CSHellLevelConfirmSkillRes::kCmd)}) {
    // The server does its work and only the answer is lost. The roll comes first, because the
    // confirmation would close the offer it needs.
    Server().Game().Faults() = {.dropNext = 1, .onlyCmd = answer};
    TapAt(PlaceOf(button));
    if (IsShown("ButtonTipTitleConfirmUI")) TapAt(PlaceOf("ButtonTipTitleConfirmUI/Confirm"));
    Wait(20);
    // Shows that the answer was really sent and dropped; otherwise the test would pass without any
    // fault.
    EXPECT_EQ(Server().Game().Faults().dropNext, 0);
  }
  Tap("m_btnStart");
  EXPECT_FALSE(IsShown("HellLevelLearnSkillUI"));
  // The first confirmation already counted on the server, so the second tap must leave 4 skills
  // and not 8.
  EXPECT_EQ(Learned().size(), 4u);
  EXPECT_THAT(TakeProblems(), testing::Each(testing::ContainsRegex("timeout|package net.CSHellLevel")));
}

TEST_F(Hell, ARollWhoseAnswerWasLostIsSeenOnceTheLineIsBackAndPaidForOnce) {
  Enter();
  const std::vector<std::string> before = Offered();
  const uint32_t diamonds = CurrentRole()->Diamond();
  // The answer is dropped, not the request, so the roll is made and paid for. The client learns of
  // it only after the cut line is back.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSHellLevelReRandSkillRes::kCmd};
  Play("m_btnRerandom; ButtonTipTitleConfirmUI/Confirm; line cut; wait 3");
  EXPECT_NE(Offered(), before);
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds - 10);
  TakeProblems();  // the line
}

TEST_F(Hell, ARollThatWasGivenUpIsNotMadeOnceTheLineIsBack) {
  Enter();
  const uint32_t diamonds = CurrentRole()->Diamond();
  // Here the request itself is dropped, so the server has not rolled. After 15 seconds the client
  // has given up, and the new connection must not send it again.
  Server().Game().Faults() = {.dropNext = 1, .onlyCmd = net::CSHellLevelReRandSkillReq::kCmd};
  TapAt(PlaceOf("m_btnRerandom"));
  TapAt(PlaceOf("ButtonTipTitleConfirmUI/Confirm"));
  Play("wait 15; line cut; wait 3");
  EXPECT_EQ(CurrentRole()->Diamond(), diamonds);
  TakeProblems();  // the line
}

TEST_F(Hell, FirstSkillsThatARestartCutsOffComeAgain) {
  Enter();
  Restart();
  // Nothing is compared: the wait for the window is itself the check.
  Play("MessageBoxUI/btnOK; await HellLevelLearnSkillUI");
}

TEST_F(Hell, TwoSkillsOfAnElementLightItsLineAndWorkInTheNextStage) {
  Enter();
  KeepElementsOutOfTheOffer();
  Tap("m_btnStart");
  Strengthen();
  const auto isFireLit = [this] {
    // The lines are only seen in the pause window, so each look opens it, reads the colour and
    // goes on with the battle.
    Tap("m_btnPause");
    const bool isLit =
        Node("FiveElemActivePageItem/m_textDes").Get<Engine::Text>()->GetColor() == Color::FromRgb(0x7bf13c);
    Tap("m_btnContinue");
    return isLit;
  };
  // 51 and 52 belong to different elements, so fire has one skill here and is not lit. The second
  // 51 makes it two.
  Teach({kFireSkill, kFireSkill + 1});
  EXPECT_FALSE(isFireLit());
  Teach({kFireSkill});
  EXPECT_TRUE(isFireLit());
  for (int stage = 1; stage <= 2; ++stage) {
    Play("gate; win");
    EXPECT_THAT(OnServer().lastResult.FiveElemActiveSkillList, testing::Contains(kFireActivation)) << stage;
    // The stage just won has opened a new offer, which must be cleared of elements before the next
    // gate.
    KeepElementsOutOfTheOffer();
  }
}

}  // namespace
}  // namespace TzGame
