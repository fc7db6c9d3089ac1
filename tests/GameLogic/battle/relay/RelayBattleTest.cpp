// The client and a second player in a room of the loopback relay, through all that the line can do to them.
#include <gmock/gmock.h>

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "Engine/Frame/Clock.h"
#include "GameBase/battle/UdpSocket.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/battle/relay/RelayBattleMgr.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/net/GameClient.h"
#include "GameLogic/scene/audio/AudioSys.h"
#include "GameLogic/ui/ConfirmParams.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/net/ChapterMessages.h"
#include "GameProto/net/StageMessages.h"
#include "GameProto/texts/BattleTexts.h"
#include "Support/GameLogic/ScriptedStage.h"
#include "Support/GameLogic/StageBot.h"
#include "relay/RelayServer.h"

namespace TzGame {
namespace {

using BattleCore::BattleClientStatus;
using Dialog = ButtonTipTitleConfirmUIParam;

// Runs the real client against a relay and a bare second player within one process. RunUntil and
// RunFor drive them through eachFrame, so nothing moves on the line between these calls.
class RelayBattle : public ScriptedStage {
 protected:
  static constexpr uint64_t kMate = 2;

  void SetUp() override {
    ScriptedStage::SetUp();
    // The latest dialog and wait tip are kept, so that tests can compare their texts and press the
    // dialog's buttons through its actions.
    GameEvent::AddListener(IConfirmUI::ShowTipTitleConfirmUI, [this](const Dialog& shown) { dialog = shown; });
    GameEvent::AddListener(ICommUI::ShowWaitUITip, [this](uint32_t, const std::string& tip) { waitTip = tip; });
    eachFrame = [this] {
      relay->Step(Clock::Real());
      mate.Update();
      // Says that the mate is ready for as long as he is merely connected; the relay starts the
      // ticks once both players are.
      if (mate.Status() == BattleClientStatus::StatusConnected) mate.SendReadyBattleData(0);
      mate.TryReReadyFromOffline();
      // Takes in every tick that has arrived, not one per frame, so that the mate catches up after
      // a gap. Ticks count from 1, and mateTick is the last one finished.
      while (mateFrames.CanRunNextFrame(mateTick + 1)) {
        mateFrames.GetFrameData(++mateTick);
        mateFrames.EndFrame(mateTick);
      }
      mate.LateUpdate();
    };
  }

  // Reads the port of the relay that exists at the time, so a test that replaces the relay has to
  // do so before this call. Room and role ids match those in MateJoins.
  net::CSLevelNotifyEnterStage TeamStage() const {
    net::CSLevelNotifyEnterStage stage = Stage(1);
    stage.PlayerData.push_back(Hero(kMate));
    // Nobody wins, however long the line is down.
    for (net::CSActorBattleData& player : stage.PlayerData) player.PlayerData.AttrData.Damage = 0;
    stage.IsHaveRelayRoomInfo = 1;
    stage.RelayRoomInfo = {1, 1, "127.0.0.1", relay->Port()};
    return stage;
  }

  void MateJoins() {
    ASSERT_TRUE(
        mate.Connect({.server = "127.0.0.1", .port = relay->Port(), .room = {1, 1}, .roleId = kMate}, mateFrames));
  }

  // More than 10 ticks show that the room is running, which it does not before the mate has
  // joined.
  void StartTogether() {
    EnterStage(TeamStage());
    MateJoins();
    RunUntil([] { return Core().GetFrameID() > 10; });
  }

  // Forgets earlier dialogs first, so the cause may be set before the call but must not have
  // brought up its dialog yet.
  void AwaitDialog(TextId text) {
    dialog.reset();
    RunUntil([this] { return dialog.has_value(); }, 15);
    EXPECT_EQ(dialog.value().m_content, Text(text));
    EXPECT_FALSE(IsOpen("WaitingUI"));
  }

  static BattleCoreSys& Core() { return BattleCoreSys::Instance(); }
  static bool IsOpen(std::string_view window) { return UISys::Mgr().GetUIWindowByType(window) != nullptr; }

  // Optional so that a test can put a relay with other options in its place.
  std::optional<Relay::RelayServer> relay{Relay::ServerOptions{}};
  BattleCore::RelayFrameDataSet mateFrames;
  BattleCore::BattleClient mate{std::make_unique<UdpSocket>()};
  uint32_t mateTick = 0;
  std::optional<Dialog> dialog;
  std::string waitTip;
};

TEST_F(RelayBattle, WaitsForTheMateThenRunsBothPlayersCommands) {
  EnterStage(TeamStage());
  RunUntil([] { return IsOpen("WaitOtherUI"); });
  EXPECT_EQ(waitTip, Text(TextDefine::ID_LABEL_RELAY_TRY_READY));
  // Without the mate the battle must not take a single tick.
  EXPECT_EQ(Core().GetFrameID(), 0u);

  MateJoins();
  RunUntil([] { return Core().GetFrameID() > 60; });
  EXPECT_FALSE(IsOpen("WaitOtherUI") || IsOpen("WaitingUI"));

  const BattleCore::ActorEntity& hero = *Core().GetCurrCtrlEntity();
  const BattleCore::FP startX = hero.Position().x;
  // The command has to travel to the relay and back before the hero moves, so a step of more than
  // 1 to the left proves the round trip.
  StageBot::Steer({-1, 0});
  RunUntil([&] { return hero.Position().x < startX - 1; });
  EXPECT_GT(Core().SendBattleSize(), 0);
  // The mate has received the same ticks as the client.
  EXPECT_GT(mateTick, 60u);
}

TEST_F(RelayBattle, ADoubleTapOnASlowLineSpendsOneTransformation) {
  StartTogether();
  relay->SetFaults({.delayMs = 400});
  const auto passTicks = [this](uint32_t count) {
    RunUntil([end = Core().GetFrameID() + count] { return Core().GetFrameID() >= end; });
  };
  // Lets the line settle at its new delay before the taps.
  passTicks(30);
  BattleCore::ActorData& hero = *Core().GetCurrCtrlEntity()->Data;
  // Two uses, so that a second one, if it got through, would show as 0.
  hero.BianShenEntrys[0] = {.m_bianShenType = 1, .m_leftBianShenCount = 2, .m_bianShenStarLv = 1};
  Core().UseBianShen(1);
  // At 30 ticks a second the delay of 400 ms is 12 ticks. The second tap follows after 20, and the
  // 40 after it leave time for a second use to arrive if one had been sent.
  passTicks(20);
  Core().UseBianShen(1);
  passTicks(40);
  EXPECT_EQ(hero.BianShenEntrys[0].m_leftBianShenCount, 1);
}

TEST_F(RelayBattle, TheNextMoveIsTakenAsSoonAsTheLastHasComeBack) {
  StartTogether();
  // The second move is asked for in the very moment the first becomes current, with no pause
  // between them. A client that still held the first for pending would refuse it.
  for (const uint32_t skillId : {30001, 1003}) {
    Core().UseLingQiSkill(skillId);
    RunUntil([skillId] { return Core().GetCurrCtrlEntity()->Caster->CurrSkillId() == skillId; }, 2);
  }
}

TEST_F(RelayBattle, ReconnectsThenAsksThenCatchesUp) {
  StartTogether();
  relay->SetFaults({.lossPercent = 100});
  AwaitDialog(TextDefine::ID_LABEL_RELAY_OFFLINE);
  // The client has tried to reconnect by itself before it asks.
  EXPECT_EQ(waitTip, Text(TextDefine::ID_LABEL_RELAY_OFFLINE_AUTOCONNECT));

  // The line has to be whole again before the button is pressed, or the new attempt would fail as
  // well.
  relay->SetFaults({});
  dialog->m_arrBtnAction[Dialog::kConfirmButton]();
  // While the missed ticks are replayed the loading window covers them and their sound effects are
  // muted; both must end with the return to battle.
  RunUntil([] { return Core().IsTraceReadyStatus() && IsOpen("LoadingUI"); });
  EXPECT_TRUE(AudioSys::Instance().GameMgr().GetEffectMuteState());
  RunUntil([] { return Core().ClientStatus() == BattleClientStatus::StatusBattle && !IsOpen("LoadingUI"); });
  EXPECT_FALSE(AudioSys::Instance().GameMgr().GetEffectMuteState());
  // Caught up means fewer than 25 ticks behind: 300 at the relay and 280 here would pass.
  EXPECT_LT(relay->FrameId() - Core().GetFrameID(), 25u);
  EXPECT_FALSE(IsOpen("ButtonTipTitleConfirmUI"));
}

TEST_F(RelayBattle, GivingUpOfflineEndsTheChapter) {
  StartTogether();
  relay->SetFaults({.lossPercent = 100});
  AwaitDialog(TextDefine::ID_LABEL_RELAY_OFFLINE);
  dialog->m_arrBtnAction[Dialog::kCancelButton]();
  RunFor(0.5);
  // Giving up sends the failed stage and nothing else.
  EXPECT_THAT(TakeSentCmds(), testing::ElementsAre(net::CSLevelFailStageReq::kCmd));
  EXPECT_FALSE(BattleSys::Instance().RelayMgr().IsInRelayBattle());
}

TEST_F(RelayBattle, AsksAboutTheRelayOnlyWhileTheServerIsThere) {
  StartTogether();
  relay->SetFaults({.lossPercent = 100});
  // With the game server gone as well, the question about the relay is held back, and a waiting
  // window stands in for it.
  GameClient::Instance().SetStatus(GameClientStatus::StatusClose);
  RunUntil([] { return Core().ClientStatus() == BattleClientStatus::StatusOffline; }, 15);
  RunFor(1);
  EXPECT_FALSE(IsOpen("ButtonTipTitleConfirmUI"));
  EXPECT_TRUE(IsOpen("WaitingUI")) << "he would stand still without a word";
  // As soon as the server is back, the question that was held back has to come.
  GameClient::Instance().SetStatus(GameClientStatus::StatusEnter);
  AwaitDialog(TextDefine::ID_LABEL_RELAY_OFFLINE);
}

TEST_F(RelayBattle, ARoomThatHasEndedIsTold) {
  StartTogether();
  relay->EndRoom();
  AwaitDialog(TextDefine::ID_LABEL_RELAY_BATTLE_FINISH);
  dialog->m_arrBtnAction[0]();
  EXPECT_THAT(TakeSentCmds(), testing::ElementsAre(net::CSLevelFailStageReq::kCmd));
}

TEST_F(RelayBattle, ARoomThatCannotBeReachedEndsTheChapterAfterADialog) {
  relay->SetFaults({.lossPercent = 100});
  for (const char* host : {"127.0.0.1", ""}) {
    net::CSLevelNotifyEnterStage stage = TeamStage();
    stage.RelayRoomInfo.RelaySvrHost = host;
    // Cleared in each round, or the dialog of the first would satisfy the second.
    dialog.reset();
    UISys::Mgr().CloseWindow("GameMainUI");  // or it would wait for its mail
    server->Push(stage);
    RunUntil([this] { return dialog.has_value(); }, 15);
    EXPECT_EQ(dialog.value().m_content, Text(TextDefine::ID_ERROR_RELAY_CONNECT_TIMEOUT));
    EXPECT_FALSE(IsOpen("WaitingUI"));

    dialog->m_arrBtnAction[0]();
    // Other commands may go out beside this one, so it need only be among them.
    EXPECT_THAT(TakeSentCmds(), testing::Contains(net::CSFinChapterReq::kCmd));
    // The next round has to start outside a battle again.
    BattleSys::Instance().LeaveBattle();
  }
}

TEST_F(RelayBattle, LeavingDuringTheLoginEndsItsWait) {
  server->Push(TeamStage());
  // No frame has run since the push, so the login is certainly still pending when the battle is
  // left.
  EXPECT_TRUE(IsOpen("WaitingUI"));
  BattleSys::Instance().LeaveBattle();
  EXPECT_FALSE(IsOpen("WaitingUI"));
}

TEST_F(RelayBattle, OfTheModesOnlyHellGoesIntoARoom) {
  net::CSLevelNotifyEnterStage stage = TeamStage();
  // Both modes are announced at once, and just the hell one may reach the start parameters.
  stage.HasHellMonsterExtAddData = stage.HasCustomBossData = 1;
  EnterStage(stage);
  EXPECT_TRUE(Core().GetStartParam()->m_hellMonsterExtAddParam);
  EXPECT_FALSE(Core().GetStartParam()->m_customBossParam);
}

TEST_F(RelayBattle, ASlowRoomHalvesTheTicks) {
  // Replaced before StartTogether, which takes the port from the new relay.
  relay.emplace(Relay::ServerOptions{.room = {.slowMode = true}});
  StartTogether();
  // Half of the usual 30 ticks a second.
  EXPECT_EQ(Core().CurrentBattle()->Context().fps, 15);
}

}  // namespace
}  // namespace TzGame
