// Chapters against the stand-in server, which plays every stage again.
#include <gmock/gmock.h>

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Io/Folders.h"
#include "Engine/Scene/SceneObject.h"
#include "GameBase/battle/BattleCoreUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/ChapterGroupInfo.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/root/gm/GMPanel.h"
#include "GameLogic/scene/actor/ActorManager.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/effect/EffectSys.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/ui/bars/ProgressBarAnime.h"
#include "GameProto/net/CSReportLevelRunDataReq.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/net/StageResult.h"
#include "Support/startup/PlayedGame.h"
#include "Support/startup/play/StagePlay.h"
#include "standin/Server.h"
#include "standin/play/Player.h"
#include "standin/services/level/StageCheck.h"

namespace TzGame {
namespace {

constexpr auto kNormal = ResDef::LevelDifficultType::DifficultNormal;

// The chapter must exist at normal difficulty, as the configuration is used without a check.
int StageCountOf(int chapterId) { return LevelCfgMgr::Instance().GetChapterCfg(chapterId, kNormal)->StageCount; }

// Plays chapters from a chosen beginning and collects every chapter result that the game
// announces. The base depends on the template parameter, so its members are reached through
// this->.
template <Begin kBegin>
class ChapterPlayedFrom : public PlayedFrom<kBegin> {
 protected:
  void SetUp() override {
    PlayedFrom<kBegin>::SetUp();
    GameEvent::AddListener(IBattleUI::ShowBattleResultUI,
                           [this](const net::CSFinChapterRes& result) { results.push_back(result); });
  }

  int Sent(int cmd) { return this->Server().Game().RequestCount(cmd); }

  // Runs until a result is there, so results has to be empty beforehand; with an old one in it,
  // this returns without playing.
  void PlayToTheEnd() {
    while (results.empty()) {
      StagePlay::WinStage(*this);
      StagePlay::PassGate(*this);
    }
  }

  std::vector<net::CSFinChapterRes> results;
};

using FirstChapter = ChapterPlayedFrom<Begin::FirstLogin>;
using NewcomersChapter = ChapterPlayedFrom<Begin::Newcomer>;
using VeteransChapter = ChapterPlayedFrom<Begin::Veteran>;

TEST_F(VeteransChapter, EveryStageIsCheckedAndTheChapterPaysAtItsEnd) {
  const uint32_t gold = CurrentRole()->Gold();
  StagePlay::StartChapter(*this, 1);
  EXPECT_EQ(Clock::TargetFrameRate(), 60);
  PlayToTheEnd();
  Wait(1);

  // One request for each stage: none is left out and none is sent twice.
  EXPECT_EQ(Sent(net::CSLevelFinStageReq::kCmd), StageCountOf(1));
  ASSERT_EQ(results.size(), 1u);
  EXPECT_TRUE(results[0].IsFinChapter);
  EXPECT_GT(CurrentRole()->Gold(), gold);
}

TEST_F(VeteransChapter, TwentyStagesLeaveNothingBehind) {
  // Counts actors, effects, sounds and scene nodes, inactive ones included. The 6 seconds let
  // whatever is still fading out come to its end first.
  const auto census = [this] {
    Wait(6);
    return std::vector<size_t>{
        ActorManager::Instance().ActorCount(), EffectSys::Instance().EffectCount(),
        AudioSys::Instance().GameMgr().PlayingCount(),
        BattleSys::Instance().BattleRoot()->GetAllBelow<Transform>(Search::IncludeInactive).size()};
  };
  const std::vector<size_t> atHome = census();
  ProgressBarAnime::Instance();  // its one timer begins at the first result, and is kept
  const std::vector<std::string> timers = GameTimerMgr::Instance().LiveSources();
  // Plays whole chapters until at least 20 stages are done; with 6 stages to a chapter that is
  // four rounds and 24 stages.
  for (int stages = 0; stages < 20; stages += StageCountOf(1)) {
    StagePlay::StartChapter(*this, 1);
    PlayToTheEnd();
    // Takes the result out and leaves the list empty, without which the next PlayToTheEnd would
    // return at once.
    EXPECT_TRUE(std::exchange(results, {}).front().IsFinChapter);
    BattleSys::Instance().LeaveBattle();
  }
  EXPECT_EQ(census(), atHome);
  EXPECT_EQ(GameTimerMgr::Instance().LiveSources(), timers);
  EXPECT_EQ(Clock::Scale(), 1);
  // A battle runs at 60 frames a second, so this shows that leaving it has set the rate back.
  EXPECT_EQ(Clock::TargetFrameRate(), 30);
}

TEST_F(FirstChapter, FollowsAGuideThatSendsNothingAndOpensTheSecond) {
  Await("the guide", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; });
  const uint32_t gold = CurrentRole()->Gold();
  // Stops one short of the guide's stage count, because the gate after that stage already leads
  // into chapter 1.
  for (int stage = 1; stage < StageCountOf(0); ++stage) {
    EXPECT_EQ(BattleSys::Instance().GetCurProcess(), stage);
    StagePlay::WinStage(*this);
    StagePlay::PassGate(*this);
  }
  // The guide's stages are not reported to the server. The first request comes with the first
  // stage of chapter 1, below.
  EXPECT_EQ(Sent(net::CSLevelFinStageReq::kCmd) + Sent(net::CSReportLevelRunDataReq::kCmd), 0);
  EXPECT_EQ(BattleSys::Instance().GetCurChapterCfg()->ChapterID, 1);
  EXPECT_EQ(CurrentRole()->Gold(), gold + 500) << "the guide's reward";
  StagePlay::WinStage(*this);
  EXPECT_EQ(Sent(net::CSLevelFinStageReq::kCmd), 1);

  PlayToTheEnd();
  EXPECT_TRUE(results[0].IsFinChapter);
  // The level-up window comes between, so the result has to be closed a second time.
  Tap("BattleResultUI/m_btnClose", "LevelUpUI/m_btnClose", "BattleResultUI/m_btnClose");
  Restart();
  EXPECT_TRUE(IsShown("GameMainUI"));
  // Chapter 2 can only be started if the result of chapter 1 has opened it.
  StagePlay::StartChapter(*this, 2);
}

TEST_F(NewcomersChapter, AGuideWhoseNextChapterIsRefusedEndsAtHome) {
  Act([](StandIn::Player& player) {
    // Pays away all his stamina, so that the chapter after the guide cannot be entered.
    player.Pay(ResDef::CurrencyType::CURRENCY_STMA, player.Balance(ResDef::CurrencyType::CURRENCY_STMA));
  });
  // A newcomer has the guide behind him; it is marked as unfinished and started by hand as chapter
  // 0.
  CurrentRole()->IsFinGuide = false;
  BattleSys::Instance().StartBattleClient(0, 0);
  Await("the guide", [] { return LevelMgr::Instance().Status() == LevelStatus::StatusLoaded; });
  while (!BattleSys::Instance().HaveFinishAllLevel()) {
    StagePlay::WinStage(*this);
    StagePlay::PassGate(*this);
  }
  StagePlay::WinStage(*this);
  // Each look also steers him to the gate, so waiting for home is what walks him there.
  const auto isHome = [] {
    StageBot::WalkToGate();
    return !BattleSys::Instance().IsInBattle();
  };
  Await("home", isHome, 30);
}

TEST_F(NewcomersChapter, HeIsRelivedAsOftenAsTheChapterAllowsAndThenItEnds) {
  int offers = 0;
  // Takes the place of a player who accepts every offer: it asks the server first and relives him
  // only once the answer is in.
  GameEvent::AddListener(IBattleUI::ShowReliveUI, [&offers] {
    ++offers;
    BattleSys& battle = BattleSys::Instance();
    LevelNetMsgMgr::Instance().ReliveReq(battle.GetCurProcess(), LevelMgr::Instance().GetCurMapId(),
                                         [&battle] { battle.TryRelive(CmdReliveType::PVE_NORMAL_TYPE); });
  });
  Gm("finchapter 2");
  Give("元宝×1000");
  StagePlay::StartChapter(*this, 3);
  StagePlay::JumpToStage(*this, StageCountOf(3) - 1);
  // He only walks at his target and is not made to fight, so that he falls again and again. The
  // target may be missing or dead between two foes, hence the check.
  const auto isOver = [this] {
    const BattleCore::ActorEntity* foe = BattleSys::Instance().GetMainPlayerEntity()->Target();
    if (alive(foe)) StageBot::WalkTo(BattleCoreUtil::TsToVec(foe->Position()));
    return !results.empty();
  };
  Await("the result", isOver, 200);
  // The offers must end exactly at the chapter's limit, after which the chapter ends as not
  // finished.
  EXPECT_EQ(offers, BattleSys::Instance().GetCurChapterCfg()->MaxReliveCount);
  EXPECT_FALSE(results[0].IsFinChapter);
}

TEST_F(VeteransChapter, GivingUpCountsTheStagesThatWereWon) {
  Play("chapter 1; win; gate; win; gate; wait 1");
  BattleSys::Instance().GiveUpChallenge();
  Await("the result", [this] { return !results.empty(); });
  // Two stages were won and the third was running, which does not count.
  EXPECT_EQ(results[0].Stage, 2);
  EXPECT_EQ(LevelMgr::Instance().Status(), LevelStatus::StatusWaitExitHome);
}

TEST_F(VeteransChapter, AnUnfinishedChapterCanBeGivenUpAtTheNextLogin) {
  Play("chapter 1; win; gate; win");
  Restart();
  Tap("MessageBoxUI/btnCancel");
  ASSERT_EQ(results.size(), 1u);
  // The second stage counts although its gate was not passed before the restart.
  EXPECT_EQ(results[0].Stage, 2);
}

TEST_F(VeteransChapter, TheConsoleChecksARunningStageAndGoesToAnyMap) {
  StagePlay::StartChapter(*this, 1);
  StagePlay::JumpToStage(*this, 3);
  // After one second the stage is still being fought, so the check has to answer that the battle
  // is not finished.
  StagePlay::Fight(*this, 1);
  UISys::Mgr().ShowWindow<GMPanel>();
  Gm("$testbattle");
  EXPECT_THAT(Join(TextsOf("GMPanel"), ""), testing::HasSubstr("CS_BATTLE_CHECK_BATTLE_NOT_FIN"));

  Gm("$gomap 7 1");
  Await("the map", [] { return LevelMgr::Instance().GetCurMapId() == 7; });
  StagePlay::WinStage(*this);
  // The map was reached past the normal order of stages, so a failed check of its finish is
  // allowed, but no other problem.
  EXPECT_THAT(TakeProblems(), testing::Each(testing::HasSubstr("check battle finish failed")));
}

TEST_F(VeteransChapter, ABattleLineOfTheConsoleGoesIntoLaterStagesTooAndPassesTheCheck) {
  // Returns the recorded input of the current battle as text. A console line has to be part of it,
  // since the server plays the stage again from this record.
  const auto record = [] {
    net::CSLevelFinStageClientData data;
    int moveTicks = 0;
    BattleCoreSys::Instance().FillCSLevelStartParam(data.StartParam, data.InputData, data.PlayerRunCheckData,
                                                    moveTicks);
    return std::string(data.InputData.Data.begin(), data.InputData.Data.end());
  };
  StagePlay::StartChapter(*this, 1);
  StagePlay::JumpToStage(*this, 1);
  Gm("$maxhp");
  StagePlay::WinStage(*this);
  EXPECT_THAT(record(), testing::HasSubstr("maxhp"));
  // The line is not typed again for the next stage, yet must turn up in that stage's record too.
  StagePlay::PassGate(*this);
  StagePlay::WinStage(*this);
  EXPECT_THAT(record(), testing::HasSubstr("maxhp"));
}

TEST_F(VeteransChapter, AStageThatTheServerHasWrittenDownIsWatchedToItsVerdict) {
  // Set before the chapter starts, so that the server writes the stages down where the console
  // looks for them.
  Server().State<StandIn::BattleFiles>().folder = Engine::Folders::Current().persistentData + "/../EditorData";
  StagePlay::StartChapter(*this, 2);
  StagePlay::JumpToStage(*this, StageCountOf(2) - 1);
  StagePlay::WinStage(*this);
  BattleSys::Instance().LeaveBattle();

  Gm("$visitbattle last");
  Await("its start", [] { return LevelMgr::Instance().IsLoadedStatus(); });
  Await("its end", [] { return BattleCoreSys::Instance().IsCurrBattleFinish(); }, 120);
  // The good verdict comes out among the problems as well, and it must be the only entry there.
  EXPECT_THAT(TakeProblems(), testing::ElementsAre(testing::HasSubstr("check result ret: CS_BATTLE_CHECK_OK")));
}

// Something that goes wrong once, in the last two stages of the first chapter.
struct Mishap {
  std::string name;
  // Asked again at each step of the chapter until it is true for the first time; then happen runs,
  // once.
  std::function<bool()> isDue;
  std::function<void(Playthrough&)> happen;
};

// Googletest finds this by its argument type and prints the name instead of the raw bytes when a
// case fails.
void PrintTo(const Mishap& mishap, std::ostream* out) { *out << mishap.name; }

// It knows no login from before, so the player, who has played on for a while, must sign in again.
void LoseTheServer(Playthrough& game) {
  game.RestartServer();
  StagePlay::Fight(game, 8);
  game.Restart();
}

// Nine commands, each lost and doubled, give 18 cases, and seven moments with three mishaps each
// give 21: 39 in all.
std::vector<Mishap> AllMishaps() {
  std::vector<Mishap> mishaps;
  // The fault is set up at the first step but strikes later, when the next packet with that
  // command passes.
  const auto atOnce = [] { return true; };
  for (const uint16_t cmd : {4117, 4118, 4121, 4150, 4122, 4160, 4187, 4105, 4106}) {
    mishaps.push_back({Format("Lost{0}", cmd), atOnce,
                       [cmd](Playthrough& game) { game.Server().Game().Faults() = {.dropNext = 1, .onlyCmd = cmd}; }});
    mishaps.push_back({Format("Doubled{0}", cmd), atOnce, [cmd](Playthrough& game) {
                         game.Server().Game().Faults() = {.repeatNext = 1, .onlyCmd = cmd};
                       }});
  }

  // Both make predicates that outlive the call, so they keep their argument by value. The second
  // holds true for as long as the client waits for the answer to that request.
  const auto in = [](LevelStatus status) { return [status] { return LevelMgr::Instance().Status() == status; }; };
  const auto after = [](int cmd) { return [cmd] { return LevelMgr::Instance().IsWaitingFor(cmd); }; };
  const std::pair<std::string, std::function<bool()>> moments[] = {
      {"WhileLoading", in(LevelStatus::StatusLoading)},
      {"InTheFight", [] { return BattleCoreSys::Instance().GetBattleTime() > 0.5f; }},
      {"AfterTheWin", after(net::CSLevelFinStageReq::kCmd)},
      {"BeforeTheGate", in(LevelStatus::StatusFinStage)},
      {"InTheGate", after(net::CSLevelOpenNextStageReq::kCmd)},
      {"InTheLastGate", after(net::CSLevelFailStageReq::kCmd)},
      {"BeforeTheResult", after(net::CSFinChapterReq::kCmd)},
  };
  for (const auto& [moment, isDue] : moments) {
    mishaps.push_back({"LineCut" + moment, isDue, [](Playthrough& game) { game.Server().Game().CloseAll(); }});
    mishaps.push_back({"ServerRestarts" + moment, isDue, LoseTheServer});
    mishaps.push_back({"BothRestart" + moment, isDue, &Playthrough::Restart});
  }
  return mishaps;
}

class TroubledChapter : public VeteransChapter, public testing::WithParamInterface<Mishap> {};

TEST_P(TroubledChapter, IsFinishedAndCountedOnce) {
  // Looks the role up at each call, because a mishap may restart the game and with it the role's
  // data.
  const auto passes = [] { return CurrentRole()->GetChapterInfo(1, kNormal)->PassCount; };
  const int passesBefore = passes();
  StagePlay::StartChapter(*this, 1);
  // Starts near the end, so that an ordinary gate as well as the last one are still to come.
  StagePlay::JumpToStage(*this, StageCountOf(1) - 2);

  bool hasHappened = false;
  StageBot bot;
  const auto isOver = [&] {
    if (!hasHappened && GetParam().isDue()) {
      hasHappened = true;
      GetParam().happen(*this);
    }
    // After a new login he is out of the battle, and the question whether to go on with the
    // chapter has to be accepted.
    if (!BattleSys::Instance().IsInBattle() && IsShown("MessageBoxUI")) Tap("MessageBoxUI/btnOK");
    StagePlay::AnswerEvent(*this);
    LevelMgr::Instance().IsGateOpen() ? StageBot::WalkToGate() : bot.Fight();
    // The raised pass count also ends the play, in case the server has counted the chapter before
    // a result is shown.
    return !results.empty() || passes() > passesBefore;
  };
  Await("the end of the chapter", isOver, 200);
  // Leaves time for late answers and repeated requests, which could count the chapter or show its
  // result a second time.
  Wait(12);

  const StandIn::PacketFaults& left = Server().Game().Faults();
  // A fault still waiting means its command was never sent, so the case would have tested nothing.
  EXPECT_TRUE(hasHappened && left.dropNext + left.repeatNext == 0);
  EXPECT_EQ(passes(), passesBefore + 1);
  EXPECT_EQ(results.size(), 1u);
  EXPECT_THAT(TakeTips(), testing::Not(testing::Contains(Tr(net::StageResult::kOutOfStep))));
  EXPECT_THAT(TakeProblems(), testing::Each(testing::ContainsRegex("timeout|Client closed|disconnect|not connected")));
}

// The empty first argument leaves the suite without a prefix.
INSTANTIATE_TEST_SUITE_P(, TroubledChapter, testing::ValuesIn(AllMishaps()));

}  // namespace
}  // namespace TzGame
