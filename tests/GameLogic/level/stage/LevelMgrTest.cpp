// The stage against a server that the test plays, and that refuses, repeats and contradicts.
#include "GameLogic/level/stage/LevelMgr.h"

#include <gmock/gmock.h>

#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleStep.h"
#include "Engine/Frame/Clock.h"
#include "Engine/Scene/SceneObject.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattlePause.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/flow/RecordedBattle.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/level/stage/LevelLogicVisual.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ActorAttrDataType.h"
#include "GameProto/ResDef/LevelBaseConfig.h"
#include "GameProto/ResDef/MapConfig.h"
#include "GameProto/net/CSHeatBeatReq.h"
#include "GameProto/net/CSLevelVerifyBattleReq.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/HellLevelMessages.h"
#include "GameProto/net/LevelEventsMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/net/StageResult.h"
#include "GameProto/net/WorldBossMessages.h"
#include "GameProto/net/XiangYangMessages.h"
#include "Support/GameLogic/ScriptedStage.h"
#include "Support/GameLogic/StageBot.h"

namespace TzGame {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

constexpr int kFailStage = net::CSLevelFailStageReq::kCmd;
constexpr int kFinChapter = net::CSFinChapterReq::kCmd;
constexpr int kQuery = net::CSQueryUnFinishLevelData::kCmd;

// Plays the server's half of a stage: a test pushes answers, lets the client run and then looks at
// the requests it has sent and the state it is in.
class Stages : public ScriptedStage {
 protected:
  static BattleSys& Flow() { return BattleSys::Instance(); }
  static LevelMgr& Level() { return LevelMgr::Instance(); }

  // An answer that belongs to one particular request needs that request's Head.Echo. The answers
  // to finishing and failing a stage are pushed with 0.
  template <class Answer>
  void Refuse(uint32_t echo = 0) {
    Answer answer;
    answer.Result.Ret = net::StageResult::kOutOfStep;
    server->Push(answer, echo);
  }

  // Answers for the map the client is on now, so call it while the won stage is still current. The
  // order of gateTypes decides which gate gets which type.
  void AcceptStage(std::initializer_list<int> gateTypes = {}) {
    net::CSLevelFinStageRes answer;
    answer.MapID = Level().GetCurMapId();
    for (const int type : gateTypes) answer.StageTypeList.push_back(type);
    server->Push(answer);
  }

  // Needs a stage that is won and accepted, since the gate must open before the hero can use it.
  // Steering is repeated at each poll until the status leaves StatusFinStage; the last package
  // sent by then is taken as the request for the next stage.
  net::CSPkg WalkThrough(Gate gate = Gate::Centre) {
    RunUntil([] { return Level().IsGateOpen(); });
    RunUntil(
        [gate] {
          StageBot::WalkToGate(gate);
          return Level().Status() != LevelStatus::StatusFinStage;
        },
        30);
    return server->TakeSent().back();
  }

  // Leaving the battle is not enough: the visual side must have dropped its battle data, and
  // neither loading window may still cover the screen.
  void ExpectHome() {
    EXPECT_FALSE(Flow().IsInBattle());
    EXPECT_FALSE(Level().IsInBattleScene());
    EXPECT_EQ(Flow().LogicVisual().GetBattleLogicData(), nullptr);
    EXPECT_EQ(UISys::Mgr().GetUIWindowByType("LoadingUI"), nullptr);
    EXPECT_EQ(UISys::Mgr().GetUIWindowByType("LevelTransitionUI"), nullptr);
  }

  // Also used where the client gives up by itself, as with an unknown map or an oversized record:
  // these end with the same tip and the same query as a refusal by the server.
  void ExpectAbandoned() {
    ExpectHome();
    EXPECT_THAT(TakeTips(), Contains(Text(net::StageResult::kOutOfStep)));
    EXPECT_THAT(TakeSentCmds(), Contains(kQuery));
  }
};

TEST_F(Stages, ARefusalOfAnyStepLeadsHomeAndAsksForTheChapter) {
  EnterStage(Stage(0));
  WinStage();
  Refuse<net::CSLevelFinStageRes>();
  ExpectAbandoned();

  EnterStage(Stage(0));
  WinStage();
  AcceptStage();
  // The argument is evaluated first, so the hero walks through the gate and the refusal then
  // carries the echo of the request this caused.
  Refuse<net::CSLevelOpenNextStageRes>(WalkThrough().Head.Echo);
  ExpectAbandoned();

  EnterStage(Stage(0));
  // Giving up inside a stage sends a request of its own, and that can be refused as well.
  Flow().GiveUpChallenge();
  Refuse<net::CSLevelFailStageRes>();
  ExpectAbandoned();
}

TEST_F(Stages, WhatCannotBeBuiltLeavesNoLoadingScreenBehind) {
  net::CSLevelNotifyEnterStage stage = Stage(0);
  // An unknown chapter is turned down within the push itself, so home is expected without running
  // a frame. The unknown map and stage below need some frames before the battle is left.
  stage.Chapter.ChapterID = 9999;
  server->Push(stage);
  ExpectHome();

  // The unary plus turns each lambda into a plain function pointer; without it the two would have
  // different types and could not share one list.
  for (const auto spoil : {+[](net::CSLevelNotifyEnterStage& s) { s.MapID = 9999; },
                           +[](net::CSLevelNotifyEnterStage& s) { s.Stage = 9999; }}) {
    stage = Stage(0);
    spoil(stage);
    server->Push(stage);
    RunUntil([] { return !Flow().IsInBattle(); });
    ExpectAbandoned();
  }

  server->Push(Stage(0));
  // Leaves right after the push, before a frame has run. The second that follows gives any loading
  // still under way the time to bring a window or the scene back, which it must not.
  Flow().LeaveBattle();
  RunFor(1);
  ExpectHome();
}

// Only the client's table gets these rows; the battle keeps its own.
class OddMaps : public Stages {
 protected:
  // The rows go in before the base's SetUp, so that whatever it starts finds them already there.
  void SetUp() override {
    tables.PutJson<ResDef::MapConfig>(R"([
        {"MapID": 2, "LevelCfgPath": "Config/Level/Level_2", "Width": 9, "Height": 20,
         "BackgroundPath": ["Level/MapBamboo"]},
        {"MapID": 9999, "LevelCfgPath": "Config/Level/Level_2", "Width": 11, "Height": 20,
         "BackgroundPath": ["Level/MapBamboo"]}])");
    Stages::SetUp();
  }
};

TEST_F(OddMaps, ABattleThatTheCoreRefusesLeavesNoEmptyHud) {
  net::CSLevelNotifyEnterStage stage = Stage(1);
  // The client has a row for this map and can build it, so the failure comes later than with an
  // unknown map: only when the battle itself is created. By then the battle window could already
  // be open.
  stage.MapID = 9999;
  server->Push(stage);
  RunUntil([] { return !Flow().IsInBattle(); });
  EXPECT_EQ(log->Count("create battle level failed"), 1);
  EXPECT_EQ(UISys::Mgr().GetUIWindowByType("BattleMainUI"), nullptr);
  ExpectAbandoned();
}

TEST_F(OddMaps, OnOneNarrowerThanTheScreenTheCameraKeepsToTheMiddle) {
  EnterStage(Stage(0));
  const Transform& camera = Flow().BattleCamera()->GetTransform();
  const float startZ = camera.Position().z;
  // Steers diagonally, so that the camera has a reason to move on both axes. It must follow along
  // z by more than 1, while x stays at 0 although the hero is already more than 3 to the side.
  StageBot::Steer({1, 1});
  RunUntil([] {
    Flow().GetCameraMgr()->UpdateCamera();
    return Flow().GetMainPlayerEntity()->Position().x > 3;
  });
  EXPECT_GT(camera.Position().z, startZ + 1);
  EXPECT_EQ(camera.Position().x, 0);
}

TEST_F(Stages, TheBossBarIsSizedWithThisStagesWeakening) {
  BattleCore::FP ratio;
  // Reads the ratio inside the event, not after EnterStage: it has to be set before the bar is
  // announced, or the bar would be sized with an old value.
  GameEvent::AddListener(IBattleLogic::ShowBossHpBar, [&ratio] { ratio = Level().CurBossWeakenHpRatio(); });
  net::CSLevelNotifyEnterStage stage = Stage(3);
  stage.MonsterWeakenHpRatio = BattleCore::FP::Half.RawValue();
  EnterStage(stage);
  EXPECT_EQ(ratio, BattleCore::FP::Half);
}

TEST_F(Stages, ARecordTooLongToSendDoesNotStrandThePlayer) {
  const auto stages = LevelCfgMgr::Instance().GetLevelCfgs(1, ResDef::LevelDifficultType::DifficultNormal);
  // Gives the battle time for 33,000 steps without running into its limit. The table hands out
  // const rows, hence the cast.
  const_cast<ResDef::LevelBaseConfig*>(stages[1])->TimeLimit = 3600;
  const auto fidget = [this] {
    EnterStage(Stage(1));
    BattleCoreSys& core = BattleCoreSys::Instance();
    // A move takes two bytes, and a package holds 65,535.
    for (int tick = 0; tick < 33000; ++tick) {
      core.SetRuntimeInput(true, {tick % 2 == 0 ? 1.0f : -1.0f, 0});
      core.CurrentBattle()->Step()->StepNext();
      // The battle is stepped directly for speed; the client gets a frame only at every 300th
      // tick, 110 in all.
      if (tick % 300 == 0) RunFrame();
    }
    TakeSentCmds();
  };
  fidget();
  WinStage();
  ExpectAbandoned();

  fidget();
  Flow().GiveUpChallenge();
  // Giving up normally sends kFailStage. With a record that does not fit, the chapter is ended
  // instead, and nothing else goes out.
  EXPECT_THAT(TakeSentCmds(), ElementsAre(kFinChapter));
}

TEST_F(Stages, TheReplayOfOnesOwnStageAgreesAndSendsNothing) {
  EnterStage(Stage(1));
  WinStage();
  // Copies the client data out of the finish request before the battle is left. The visit below is
  // fed with the same start, inputs and check data, so a battle that is not deterministic would
  // not reach the OK result.
  const auto data = server->TakeSent().back().Body.Get<net::CSLevelFinStageReq>().ClientData;
  Flow().LeaveBattle();

  PrepareVisitLevel({.Chapter = {1, 1},
                     .Stage = 1,
                     .StartParam = data.StartParam,
                     .InputData = data.InputData,
                     .PlayerRunCheckData = data.PlayerRunCheckData,
                     .BattleVersion = data.BattleVersion});
  RunUntil([this] { return log->Count("check result ret: CS_BATTLE_CHECK_OK") == 1; }, 60);
  // Heartbeats may go on during a replay; any other command would report the visited stage as if
  // it had been played.
  for (const net::CSPkg& sent : server->TakeSent()) EXPECT_EQ(sent.Head.Cmd, net::CSHeatBeatReq::kCmd);
}

TEST_F(Stages, AChoiceIsAnnouncedAndItsGoldCounted) {
  int opened = 0;
  int closed = 0;
  GameEvent::AddListener(IBattleUI::OnOpenBoxSuccess, [&opened] { ++opened; });
  GameEvent::AddListener(IBattleUI::CloseAllEventUI, [&closed] { ++closed; });
  EnterStage(Stage(1));
  // Sends a new request each time and returns its echo, so that every answer matches its own
  // choice.
  const auto choose = [this] {
    LevelNetMsgMgr::Instance().SelectLevelEventReq(1, 0);
    return server->TakeSent().back().Head.Echo;
  };
  // The refused choice must raise neither event; otherwise the counters below would be above 1.
  Refuse<net::CSSelectLevelEventRes>(choose());

  net::CSSelectLevelEventRes answer{.EventType = 15};
  // Only awards of type 4 count as gold here: 10 + 10 = 20, while the 10 of type 1 are left out.
  for (const int type : {4, 1, 4}) {
    net::CSBootyAwardItem& award = answer.BootyList.AwardItem.add();
    award.AwardItemType = type;
    award.AwardItemCnt = 10;
  }
  server->Push(answer, choose());
  EXPECT_EQ(std::pair(opened, closed), std::pair(1, 1));
  EXPECT_EQ(Flow().GetRunData()->Gold, 20u);
}

TEST_F(Stages, EachModesFirstSkillsAreRerolledAndConfirmedInItsOwnWindow) {
  // Runs one mode through reroll and confirmation. The two message types cannot be deduced from
  // the arguments, so callers name them through operator().
  const auto check = [this]<class Reroll, class Confirm>(auto reroll, auto refresh, auto confirm, auto close) {
    SCOPED_TRACE(Reroll::kCmd);
    // The listeners stay registered after this lambda has returned, so they share ownership of the
    // list instead of referring to a local.
    const auto shown = std::make_shared<std::vector<int>>();
    GameEvent::AddListener(refresh, [shown](uint32_t gid, int, const auto& skills, int rerolls) {
      shown->insert(shown->end(), {static_cast<int>(gid), skills[1], rerolls});
    });
    GameEvent::AddListener(close, [shown] { shown->push_back(0); });

    (LevelNetMsgMgr::Instance().*reroll)(5);
    net::CSPkg sent = server->TakeSent().back();
    EXPECT_EQ(sent.Body.Get<Reroll>().EventGID, 5u);
    server->Push(typename Reroll::AnswerType{.EventData = {.EventGID = 6, .SkillList = {11, 12}}, .ReRandNum = 2},
                 sent.Head.Echo);
    (LevelNetMsgMgr::Instance().*confirm)(6);
    sent = server->TakeSent().back();
    EXPECT_EQ(sent.Body.Get<Confirm>().EventGID, 6u);
    server->Push(typename Confirm::AnswerType{.SkillList = {11, 12}}, sent.Head.Echo);
    // Event 6 from the answer, its second skill 12 and the 2 rerolls left come from the refresh;
    // the closing adds the 0. The order shows that the window closes only after the confirmation.
    EXPECT_THAT(*shown, ElementsAre(6, 12, 2, 0));
  };
  using Net = LevelNetMsgMgr;
  check.operator()<net::CSHellLevelReRandSkillReq, net::CSHellLevelConfirmSkillReq>(
      &Net::HellLevelReRandSkillReq, IBattleUI::RefreshHellLevelLearnSkill, &Net::HellLevelConfirmSkillReq,
      IBattleUI::CloseHellLevelLearnSkillUI);
  // The first mode confirmed the same skills 11 and 12, yet they must not end up in the other
  // mode's list.
  EXPECT_THAT(Flow().XYSkillList, IsEmpty());
  check.operator()<net::CSXyReRandQuickLearnedSkillReq, net::CSXyConfirmSelectSkillReq>(
      &Net::ReqXYRerandQuickLearnSkill, IBattleUI::RefreshXYQuickLearnSkill, &Net::RequestXyConfirmSelectSkill,
      IBattleUI::CloseXYQuickLearnSkillUI);
  EXPECT_THAT(Flow().XYSkillList, ElementsAre(11, 12));
}

TEST_F(Stages, ALateSecondAnswerDoesNotTurnTheStageBack) {
  EnterStage(Stage(0));
  WinStage();
  AcceptStage();
  WalkThrough();
  // The stage already waits for the next one when the same acceptance comes again; taking it at
  // face value would set the status back to StatusFinStage.
  AcceptStage();
  EXPECT_EQ(Level().Status(), LevelStatus::StatusWaitGoNext);
}

TEST_F(Stages, AWinAfterGivingUpIsNotReported) {
  EnterStage(Stage(1));
  Flow().GiveUpChallenge();
  // The server leaves the request to give up unanswered, so the battle goes on and the bot can
  // still win it. The half second after the win gives a finish request time to go out, which would
  // break the check.
  StageBot bot;
  RunUntil(
      [&bot] {
        bot.Fight();
        return BattleCoreSys::Instance().IsCurrBattleFinish();
      },
      120);
  RunFor(0.5);
  EXPECT_THAT(TakeSentCmds(), testing::Each(kFailStage));
}

TEST_F(Stages, AStageThatTheServerHasCountedOpensWithoutARequest) {
  net::CSLevelNotifyEnterStage stage = Stage(0);
  stage.Stage = 1;
  stage.BattleStatus = 5;
  stage.IsCurrStageAutoFin = 1;
  EnterStage(stage);
  RunUntil([] { return Level().IsGateOpen(); });
  EXPECT_EQ(Flow().GetCurProcess(), 0);

  // The room names the same chapter, stage and status as the entry above, so nothing needs to be
  // brought in line. The empty list also covers the time before the push: the gate has opened
  // without a finish request.
  server->Push(net::CSNotifyLevelRoomStatus{.Chapter = {1, 1}, .Stage = 1, .BattleStatus = 5});
  EXPECT_THAT(TakeSentCmds(), IsEmpty());
  EXPECT_TRUE(Flow().IsInBattle());
}

TEST_F(Stages, ARoomThatDiffersIsLeft) {
  // The first room differs in status, the second in chapter; both make the client ask for the
  // chapter. Another stage of the same chapter makes it ask to enter that stage instead.
  const struct {
    net::CSNotifyLevelRoomStatus room;
    int request;
  } cases[] = {
      {{.Chapter = {1, 1}, .Stage = 0, .BattleStatus = 7}, kQuery},
      {{.Chapter = {1, 2}, .Stage = 0, .BattleStatus = 4}, kQuery},
      {{.Chapter = {1, 1}, .Stage = 1, .BattleStatus = 4}, net::CSForceEnterStageReq::kCmd},
  };
  for (const auto& [room, request] : cases) {
    EnterStage(Stage(0));
    server->Push(room);
    ExpectHome();
    EXPECT_THAT(TakeSentCmds(), Contains(request));
  }
}

TEST_F(Stages, HellsSideGateNamesItsOwnTypeAndItsSoundEndsWithTheStage) {
  const AudioMgr& audio = AudioSys::Instance().GameMgr();
  EnterStage(Stage(0, 3));
  WinStage();
  AcceptStage({1, 2, 3});
  EXPECT_FALSE(Level().CheckGateTypeIsSame());
  // The left gate stands for the second entry of {1, 2, 3}. Three different types make a mix-up of
  // the gates visible.
  EXPECT_EQ(WalkThrough(Gate::Left).Body.Get<net::CSLevelOpenNextStageReq>().SelectStageType, 2);

  Flow().LeaveBattle();
  RunFor(8);
  EXPECT_EQ(audio.PlayingCount(), 0u);
}

TEST_F(Stages, ThePushesAfterAStageReachTheHero) {
  EnterStage(Stage(0));
  WinStage();
  net::CSNotifyLevelAttrKvData push;
  // A stranger's entry comes first, so the hero's own has to be found by role and not by position.
  push.PlayerData.add().RoleID = 77;
  net::CSNotifyLevelAttrKvDataEntry& own = push.PlayerData.add();
  own.RoleID = kOwnRole;
  own.AttrItem.push_back({static_cast<int>(ResDef::ActorAttrDataType::MaxHp), 2000000});
  own.ActorRunData.Hp = 1500000;
  own.ActorRunData.Shield = 7;
  server->Push(push);
  RunFor(0.1);

  const BattleCore::ActorData& hero = *Flow().GetMainPlayerEntity()->Data;
  EXPECT_EQ(hero.AttrData().MaxHP, 2000000);
  EXPECT_EQ(hero.Shield(), 7);
}

TEST_F(Stages, OnlyASinglePlayerPausesAndOnlyUntilTheLastWindowCloses) {
  UIScope first, second, inTeam;
  EnterStage(Stage(0));
  BattlePause::Instance().PauseFor(first);
  BattlePause::Instance().PauseFor(second);
  // The second window still holds the pause, so for a whole second no battle frame may pass.
  first.End();
  const uint32_t tick = BattleCoreSys::Instance().GetFrameID();
  RunFor(1);
  EXPECT_TRUE(Flow().IsPause());
  EXPECT_EQ(BattleCoreSys::Instance().GetFrameID(), tick);
  second.End();

  net::CSLevelNotifyEnterStage team = Stage(1);
  // A second hero makes it a team stage, where one player's window must not stop the time of the
  // others.
  team.PlayerData.push_back(Hero(2));
  EnterStage(team);
  BattlePause::Instance().PauseFor(inTeam);
  EXPECT_EQ(Clock::Scale(), 1);
  inTeam.End();
}

TEST_F(Stages, AfterAClientOnlyBattleGivingUpAnUnfinishedChapterIsStillSent) {
  Flow().StartBattleClient(0, 0);
  Flow().LeaveBattle();
  TakeSentCmds();
  // Outside a battle there is no stage to fail, so the chapter itself is given up. The client-only
  // battle before must leave nothing behind that suppresses this request.
  Flow().GiveUpChallenge();
  EXPECT_THAT(TakeSentCmds(), ElementsAre(kFinChapter));
  EXPECT_EQ(Level().Status(), LevelStatus::StatusInit);
}

}  // namespace
}  // namespace TzGame
