/*
 * Plays a second role beside the client, answering the server's notices and running a headless
 * battle over its own relay line. The playthrough's afterEachFrame hook drives it all: Step takes
 * the commands that have arrived, opens a Fight when one of them sends the role into a stage or a
 * ranked battle, and then lets the current Fight run. A Fight is kept after its battle ends, so
 * that its result can still be read, until the next one takes its place.
 */
#include "Support/startup/play/SecondPlayer.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/BattleCoreMgr.h"
#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/BattleRelayInput.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "BattleCore/verify/BattleHelper.h"
#include "BattleCore/verify/BattleReport.h"
#include "BattleCore/verify/HeadlessBattle.h"
#include "GameBase/battle/UdpSocket.h"
#include "GameProto/net/PvpBattleMessages.h"
#include "GameProto/net/StageMessages.h"
#include "battlerunner/Pilot.h"
#include "standin/services/level/StageCheck.h"
#include "standin/services/modes/pvp/PvpMatches.h"

namespace TzGame {

using namespace BattleCore;

// The order of the members matters: frames must exist before the constructor connects line to it,
// and input is built from both and destroyed before them.
struct SecondPlayer::Fight {
  Fight(const net::CSBattleLevelStartParam& battle, const net::CSRoomInfo& room, uint64_t roleId)
      : roleId(roleId), record(battle), line(std::make_unique<UdpSocket>()) {
    line.Connect({.server = room.RelaySvrHost,
                  .port = static_cast<uint16_t>(room.RelaySvrPort),
                  .room = {room.RoomID, room.RoomSeq},
                  .roleId = roleId},
                 frames);
  }

  void Begin() {
    start = BattleHelper::CreateBattleParam(record);
    start.m_needRecordInputSet = true;
    battle.emplace(record);
    if (!battle->Start(start, input)) throw GameError("the second player's battle does not start");
    line.SendReadyBattleData(0);
  }

  // The relay sets the pace, not the client's frame: if frames 1 to 3 may run, tick goes from 0 to
  // 3 in one call, and if none may, the battle stands still. The pilot then steers by the newest
  // state.
  void RunFrame() {
    line.Update();
    if (!battle && line.Status() == BattleClientStatus::StatusConnected) Begin();
    if (!battle) return;
    while (frames.CanRunNextFrame(tick + 1)) {
      battle->Tick();
      ++tick;
    }
    ActorEntity& hero = *battle->Context().actorMgr->FindPlayerEntityByRoleId(roleId);
    // A fallen hero, or a pilot without a heading, gives a command that says he does not move.
    const std::optional<uint16_t> heading = hero.IsDied() ? std::nullopt : pilot.Steer(hero);
    input.SetInputMoveCmd(&hero, heading.has_value(), heading.value_or(0));
    line.LateUpdate();
    input.LateUpdate();
  }

  const uint64_t roleId;
  const net::CSBattleLevelStartParam record;
  RelayFrameDataSet frames;
  BattleClient line;
  BattleRelayInput input{line, frames};
  StartLevelParam start;
  std::optional<HeadlessBattle> battle;
  BattleRunner::Pilot pilot;
  uint32_t tick = 0;
};

SecondPlayer::SecondPlayer(Playthrough& game, const std::string& account)
    : m_game(game), m_role(game.Server(), account) {
  // The hook holds a single function, so another SecondPlayer on the same game would displace this
  // one. It captures this, which is why the destructor has to empty it.
  game.afterEachFrame = [this] { Step(); };
}

SecondPlayer::~SecondPlayer() { m_game.afterEachFrame = {}; }

void SecondPlayer::Step() {
  const std::vector<uint16_t> arrived = m_role.TakeCommands();
  const uint64_t roleId = m_role.Player().Id();
  if (std::ranges::count(arrived, net::CSLevelNotifyEnterStage::kCmd) > 0) {
    const auto& stage = m_role.Last<net::CSLevelNotifyEnterStage>();
    m_fight = std::make_unique<Fight>(StandIn::StartRecordOf(stage), stage.RelayRoomInfo, roleId);
  }
  if (std::ranges::count(arrived, net::CSPvpNotifyMatchSucc::kCmd) > 0) m_role.Try(net::CSPvpConfirmMatchReq{});
  if (std::ranges::count(arrived, net::CSPvpNotifyEnterBattle::kCmd) > 0) {
    const auto& match = m_role.Last<net::CSPvpNotifyEnterBattle>();
    m_fight = std::make_unique<Fight>(StandIn::PvpRecordOf(match), match.RelayRoomInfo, roleId);
  }
  if (m_fight) m_fight->RunFrame();
}

// False too while the line is still connecting, as battle stays empty until Begin.
bool SecondPlayer::IsStageWon() const {
  return m_fight && m_fight->battle && m_fight->battle->Context().IsBattleFinish;
}

// Needs a battle that has begun, so wait for IsStageWon first. The claim is filled from start,
// where Begin switched on the recording of inputs before the battle started.
std::string SecondPlayer::ReportWin() {
  net::CSLevelFinStageClientData claim = {.BattleVersion = BattleCoreMgr::GetBattleVersion()};
  int32_t moveTicks = 0;
  BattleReport::FillCSLevelStartParam(m_fight->battle->Core(), m_fight->start, claim.StartParam, claim.InputData,
                                      claim.PlayerRunCheckData, moveTicks);
  return m_role.Refusal(net::CSLevelFinStageReq{claim});
}

net::PvpBattleResult SecondPlayer::PvpResult() const {
  net::PvpBattleResult result;
  if (m_fight && m_fight->battle) {
    BattleReport::FillCSPvpBattleResult(m_fight->battle->Core().GetCurrSnap(), result);
  }
  return result;
}

}  // namespace TzGame
