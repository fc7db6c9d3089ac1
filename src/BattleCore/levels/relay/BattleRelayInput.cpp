/*
 * Sends the local player's commands to the relay, and feeds the commands of all players into the
 * battle from the relay's frames. A command is not run when it is given: AddInputCmd sends it and
 * notes what has to come back, and CollectInput runs it once its frame is due and clears the note.
 * Vital commands without an answer go out again from LateUpdate. For each tick, CollectInput must
 * come before OnEndFrame, which drops the frame that was read.
 */
#include "BattleCore/levels/relay/BattleRelayInput.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/input/FProtoUtil.h"
#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

constexpr double kSendAgainSeconds = 1;
constexpr double kLongestWaitForMove = 1.5;

double Now() { return BattleContext::Driver().GetEngineRealTime(); }

bool IsMove(const BattleFrameCmd& cmd) {
  return cmd.Type == FrameCmdType::FRAME_CMD_SKILL || cmd.Type == FrameCmdType::FRAME_CMD_USE_LIGNQI_SKILL ||
         cmd.Type == FrameCmdType::FRAME_CMD_BIANSHEN_START;
}

}  // namespace

// A move sent at 10.0 counts as under way until its echo arrives, or until 11.5 if none does.
bool BattleRelayInput::IsMoveUnderWay() const { return m_sentMove && Now() < m_sentMove->time + kLongestWaitForMove; }

void BattleRelayInput::LateUpdate() {
  // The stick's state goes out on each call, changed or not, so the next call makes up for a lost
  // datagram.
  m_client.SendFrameCmdData(m_currTouch ? FProtoUtil::BuildMoveCmd({m_currDirDegree100})
                                        : FProtoUtil::BuildFrameCmdData(FrameCmdType::FRAME_CMD_STOP_MOVE));
  // All awaited commands share one send time, and adding one restarts the wait for the others.
  // With one added at 5.0 and another at 5.8, both go out again at 6.8.
  if (m_awaitedCmds.empty() || Now() < m_awaitedSendTime + kSendAgainSeconds) return;
  m_awaitedSendTime = Now();
  for (const AwaitedCmd& awaited : m_awaitedCmds) m_client.SendFrameCmdData(awaited.cmd);
}

bool BattleRelayInput::AddInputCmd(const BattleFrameCmd& cmdData, ActorEntity* entity) {
  const bool isSent = m_client.SendFrameCmdData(cmdData);
  // Just one move is remembered, so a later one replaces it even if the first has not come back.
  if (isSent && IsMove(cmdData)) m_sentMove = {cmdData.Type, entity->ActorID, Now()};
  // An offer stays open while the line is down; the window of a revival has closed.
  if (IsVital(cmdData) && (isSent || cmdData.Type == FrameCmdType::FRAME_CMD_RELIVE)) {
    m_awaitedCmds.push_back({cmdData, entity->ActorID});
    m_awaitedSendTime = Now();
  }
  return isSent;
}

void BattleRelayInput::CollectInput(uint32_t frameId) {
  for (const CSRelayOnePlayerFrameCmd& player : m_source.GetFrameData(frameId).PlayerFrameData) {
    const ActorEntity* actor = FindPlayerEntity(player.PlayerID);
    BLogger::EditorAssert(actor != nullptr);
    if (!actor) {
      BLogger::Warning("FindPlayerEntity failed: {0}", player.PlayerID);
      // A player who can't be found loses his commands for this frame, while those of the others
      // still run.
      continue;
    }
    for (const BattleFrameCmd& cmd : player.FrameCmdData) {
      AddCmdData(cmd, actor);
      StopAwaiting(cmd, *actor);
      // Type and actor must both match, since another player's move of the same type says nothing
      // about ours.
      if (m_sentMove && m_sentMove->actorId == actor->ActorID && m_sentMove->type == cmd.Type) m_sentMove.reset();
    }
  }
}

// A revival's record may still hold the choice that an earlier command left in it.
void BattleRelayInput::StopAwaiting(const BattleFrameCmd& cmd, const ActorEntity& entity) {
  std::erase_if(m_awaitedCmds, [&](const AwaitedCmd& awaited) {
    // A revival is matched by actor and type alone, other commands by their EventGID too: an
    // answer to offer 7 stays awaited when one to offer 8 comes back.
    return awaited.actorId == entity.ActorID && awaited.cmd.Type == cmd.Type &&
           (cmd.Type == FrameCmdType::FRAME_CMD_RELIVE ||
            awaited.cmd.Data.SelectRandomSkill.EventGID == cmd.Data.SelectRandomSkill.EventGID);
  });
}

// This runs even after a command has thrown, so that the frames and the ticks stay in step.
void BattleRelayInput::OnEndFrame(uint32_t frameId) { m_source.EndFrame(frameId); }

ActorEntity* BattleRelayInput::FindPlayerEntity(uint8_t playerId) const {
  const uint64_t roleId = m_source.GetRoleId(playerId);
  if (roleId != 0) return Context().actorMgr->FindPlayerEntityByRoleId(roleId);
  BLogger::Warning("FindPlayerEntity GetRoleId failed, PlayerID: {0}", playerId);
  return nullptr;
}

}  // namespace BattleCore
