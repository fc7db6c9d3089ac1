/*
 * Holds a battle's commands by player, in the order in which the players were first recorded, and
 * writes them either whole or as a packet for a single tick. A tick is recorded player by player
 * with RecordFrame, and only then can GetCurrStepSerilizeData pack it. The whole record is a head
 * with the player count, followed by the players' blocks back to back, so reading relies on each
 * block ending exactly where the next begins.
 */
#include "BattleCore/levels/input/InputCmdDataSet.h"

#include "BattleCore/levels/input/FProtoUtil.h"
#include "GameProto/BattleCore/FrameCommands.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleCore {
namespace {

constexpr int32_t kFormatVersion = 1;

}  // namespace

void InputCmdDataSet::RecordFrame(uint32_t frameId, uint32_t actorId, const InputCmdFrameData& commands) {
  InputCmdDataPlayerSet& player = FindOrCreatePlayerSet(actorId);
  for (const BattleFrameCmd& cmd : commands.m_listOtherCmd) player.AddCmd(frameId, cmd);
  // The move may come last, since a tick keeps it apart from the list of other commands.
  if (commands.m_moveCmd) player.AddCmd(frameId, FProtoUtil::BuildMoveCmd(*commands.m_moveCmd));
}

// The reference is good only until another player is added, which can move the vector's elements.
InputCmdDataPlayerSet& InputCmdDataSet::FindOrCreatePlayerSet(uint32_t actorId) {
  for (InputCmdDataPlayerSet& player : m_allPlayerSet) {
    if (player.ActorId() == actorId) return player;
  }
  return m_allPlayerSet.emplace_back(actorId);
}

size_t InputCmdDataSet::OtherCmdCount(uint32_t actorId) const {
  for (const InputCmdDataPlayerSet& player : m_allPlayerSet) {
    if (player.ActorId() == actorId) return player.OtherCmdCount();
  }
  return 0;
}

bool InputCmdDataSet::ToSerilizeData(PbWriteBuf& writeBuff, int32_t& totalMoveFrame) const {
  // The player count is narrowed to one byte, so a record can hold at most 255 players; 256 would
  // be written as 0.
  const InputFrameSaveData head{.Version = kFormatVersion,
                                .TotalRunFrameCount = TotalRunFrameCount,
                                .PlayerCount = static_cast<uint8_t>(m_allPlayerSet.size())};
  if (const PbResult code = head.pack(writeBuff)) {
    BLogger::Error("pack save head failed: {0}", PbError::getErrorString(code));
    return false;
  }

  totalMoveFrame = 0;
  for (const InputCmdDataPlayerSet& player : m_allPlayerSet) {
    int32_t moveFrameCount = 0;
    if (!player.ToSerializeData(writeBuff, moveFrameCount)) return false;
    totalMoveFrame += moveFrameCount;
  }
  BLogger::Info("RunFrame:{0} HasMoveFrameCount:{1} size: {2}", TotalRunFrameCount, totalMoveFrame,
                writeBuff.getUsedSize());
  return true;
}

bool InputCmdDataSet::FromSerilizeData(PbReadBuf& readBuff) {
  *this = {};
  InputFrameSaveData head;
  if (head.unpack(readBuff) != PbError::PB_NO_ERROR || readBuff.ranShort()) return false;
  TotalRunFrameCount = head.TotalRunFrameCount;

  // When a block fails, the players read before it stay in the set, so the contents are not to be
  // used after a false result.
  for (int32_t i = 0; i < head.PlayerCount; ++i) {
    InputCmdDataPlayerSet player;
    if (!player.FromSerilizeData(readBuff)) {
      BLogger::Error("player set FromSerilizeData failed");
      return false;
    }
    m_allPlayerSet.push_back(std::move(player));
  }
  return true;
}

bool InputCmdDataSet::GetCurrStepSerilizeData(uint32_t frameId, PbWriteBuf& writeBuff) const {
  BattleStepFrameInputData step;
  // The packet is numbered by TotalRunFrameCount, but its commands are looked up by frameId.
  // RecordFrame doesn't touch that field, so the caller has to set it to this tick first.
  step.FrameID = TotalRunFrameCount;
  // A player who did nothing in this tick still gets an entry, with an empty command list.
  for (const InputCmdDataPlayerSet& player : m_allPlayerSet)
    player.GetCurrStepInputData(frameId, step.PlayerData.add());
  return step.pack(writeBuff) == PbError::PB_NO_ERROR;
}

bool InputCmdDataSet::Compare(const InputCmdDataSet& next) const {
  if (m_allPlayerSet.size() != next.m_allPlayerSet.size()) {
    BLogger::Error("player count no match: {0}, {1}", m_allPlayerSet.size(), next.m_allPlayerSet.size());
    return false;
  }
  // Players are paired by their place in the set, so both records must have met them in the same
  // order. TotalRunFrameCount plays no part in the result.
  for (size_t i = 0; i < m_allPlayerSet.size(); ++i) {
    if (m_allPlayerSet[i].Compare(next.m_allPlayerSet[i])) continue;
    BLogger::Error("compare actor failed: {0}", m_allPlayerSet[i].ActorId());
    return false;
  }
  return true;
}

}  // namespace BattleCore
