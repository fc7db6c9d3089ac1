/*
 * Keeps one player's commands as a deque of ticks sorted by id, and turns it into the record's
 * binary form and back. Recording normally appends at the back, the step packet reads the back,
 * and a replay pops from the front. In binary form the moves are split from the other commands and
 * written as runs of consecutive ticks, so that a tick in a run costs only its degree. Reading
 * restores the moves first and then merges the other commands into their ticks.
 */
#include "BattleCore/levels/input/InputCmdDataPlayerSet.h"

#include <algorithm>
#include <utility>

#include "BattleCore/levels/input/FProtoUtil.h"
#include "GameProto/BattleCore/FrameCommands.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"

namespace BattleCore {
namespace {

// The move counts too, so a tick with a move passes on at most nine other commands.
constexpr size_t kMaxStepCmds = 10;
// Adds up the two fields as they are written, since the size of the whole struct could include
// padding.
constexpr size_t kMoveNodeSize = sizeof(InputMoveFrameNode::StartFrame) + sizeof(InputMoveFrameNode::FrameCount);

// The moves of consecutive ticks.
struct MoveRun {
  uint32_t startFrame;
  std::vector<uint16_t> degrees{};
};

// A tick without a move ends the run: moves at ticks 5, 6, 7 and 9 give one run from 5 with three
// degrees and one from 9 with a single degree. A run also ends at UINT16_MAX degrees, because its
// length is written as a uint16_t.
std::vector<MoveRun> CollectMoveRuns(const std::deque<InputCmdFrameData>& frames) {
  std::vector<MoveRun> runs;
  for (const InputCmdFrameData& frame : frames) {
    if (!frame.m_moveCmd) continue;
    const bool continues = !runs.empty() && runs.back().degrees.size() < UINT16_MAX &&
                           frame.m_frameId == runs.back().startFrame + runs.back().degrees.size();
    if (!continues) runs.push_back({frame.m_frameId});
    runs.back().degrees.push_back(frame.m_moveCmd->MoveDegree);
  }
  return runs;
}

// The head has to come first, as it tells the reader how many runs and how many bytes of moves
// follow.
PbResult WriteBlock(const InputFrameOnePlayerData& head, const std::vector<MoveRun>& runs, PbWriteBuf& out) {
  PB_TRY(head.pack(out));
  for (const MoveRun& run : runs) {
    const InputMoveFrameNode node{.StartFrame = run.startFrame,
                                  .FrameCount = static_cast<uint16_t>(run.degrees.size())};
    PB_TRY(node.pack(out));
    for (const uint16_t degree : run.degrees) PB_TRY(out.write(degree));
  }
  return PbError::PB_NO_ERROR;
}

}  // namespace

void InputCmdDataPlayerSet::AddCmd(uint32_t frameId, const BattleFrameCmd& cmdData) {
  FindOrCreateFrameData(frameId).AddCmd(cmdData);
  // PopFrameData takes a popped tick's commands off this count again, so it matches what the deque
  // holds.
  if (cmdData.Type != FrameCmdType::FRAME_CMD_MOVE) ++m_otherCmdCount;
}

// A tick later than the last one is appended without a search. An earlier one is looked up and, if
// missing, inserted in its place, which happens when other commands are read back after the moves.
InputCmdFrameData& InputCmdDataPlayerSet::FindOrCreateFrameData(uint32_t frameId) {
  if (m_frameData.empty() || m_frameData.back().m_frameId < frameId) {
    return m_frameData.emplace_back(InputCmdFrameData{frameId});
  }
  // The last tick is not before frameId here, so the search finds an element and `place` can be
  // dereferenced.
  const auto place = std::partition_point(m_frameData.begin(), m_frameData.end(),
                                          [&](const InputCmdFrameData& frame) { return frame.m_frameId < frameId; });
  return place->m_frameId == frameId ? *place : *m_frameData.insert(place, {frameId});
}

std::optional<InputCmdFrameData> InputCmdDataPlayerSet::PopFrameData(uint32_t frameId) {
  if (m_frameData.empty() || m_frameData.front().m_frameId > frameId) return std::nullopt;
  InputCmdFrameData frame = std::move(m_frameData.front());
  m_frameData.pop_front();
  m_otherCmdCount -= frame.m_listOtherCmd.size();
  return frame;
}

void InputCmdDataPlayerSet::GetCurrStepInputData(uint32_t frameId, BattleStepFrameOnePlayer& onePlayerData) const {
  onePlayerData.ActorID = m_actorId;
  onePlayerData.CmdData.clear();
  // Only the last tick is looked at, so the call has to come after this tick is recorded and
  // before a later one is.
  if (m_frameData.empty() || m_frameData.back().m_frameId != frameId) return;

  const InputCmdFrameData& frame = m_frameData.back();
  if (frame.m_moveCmd) onePlayerData.CmdData.push_back(FProtoUtil::BuildMoveCmd(*frame.m_moveCmd));
  for (const BattleFrameCmd& cmd : frame.m_listOtherCmd) {
    if (onePlayerData.CmdData.size() < kMaxStepCmds) onePlayerData.CmdData.push_back(cmd);
  }
}

bool InputCmdDataPlayerSet::ToSerializeData(PbWriteBuf& writeBuff, int32_t& moveFrameCount) const {
  InputFrameOnePlayerData head;
  head.ActorID = m_actorId;
  for (const InputCmdFrameData& frame : m_frameData) {
    for (const BattleFrameCmd& cmd : frame.m_listOtherCmd) head.OtherFrameData.push_back({frame.m_frameId, cmd});
  }

  const std::vector<MoveRun> runs = CollectMoveRuns(m_frameData);
  size_t moveCount = 0;
  for (const MoveRun& run : runs) moveCount += run.degrees.size();
  head.MoveFrameHead.NodeCount = static_cast<int32_t>(runs.size());
  // Must equal the bytes that WriteBlock puts after the head, or reading fails. Moves at ticks 5,
  // 6, 7 and 9 make two runs, hence 2 * kMoveNodeSize + 4 * 2 bytes.
  head.MoveFrameHead.NodeTotalSize = static_cast<int32_t>(runs.size() * kMoveNodeSize + moveCount * sizeof(uint16_t));
  moveFrameCount = static_cast<int32_t>(moveCount);
  return WriteBlock(head, runs, writeBuff) == PbError::PB_NO_ERROR;
}

bool InputCmdDataPlayerSet::FromSerilizeData(PbReadBuf& readBuff) {
  InputFrameOnePlayerData head;
  if (head.unpack(readBuff) != PbError::PB_NO_ERROR || readBuff.ranShort()) return false;
  *this = InputCmdDataPlayerSet(head.ActorID);

  const int32_t moveBytes = head.MoveFrameHead.NodeTotalSize;
  // A negative size would spoil the end position computed below, and a size beyond the buffer
  // can't be met.
  if (moveBytes < 0 || std::cmp_less(readBuff.getLeftSize(), moveBytes)) {
    BLogger::Error("FromSerilizeData failed, invalid left size: {0}, {1}", readBuff.getLeftSize(), moveBytes);
    return false;
  }
  const size_t movesEnd = readBuff.getUsedSize() + moveBytes;
  for (int32_t i = 0; i < head.MoveFrameHead.NodeCount; ++i) {
    // Too many runs for the announced bytes stop here; too few, or a run that reads past the end,
    // fail the exact check after the loop.
    if (readBuff.getUsedSize() >= movesEnd || !ReadMoveRun(readBuff)) return false;
  }
  if (readBuff.getUsedSize() != movesEnd) return false;

  // The moves have to be in already: ReadMoveRun refuses a tick that is not later than the last,
  // while AddCmd can insert anywhere.
  for (const BattleOtherFrameCmd& other : head.OtherFrameData) AddCmd(other.FrameID, other.CmdData);
  return true;
}

bool InputCmdDataPlayerSet::ReadMoveRun(PbReadBuf& readBuff) {
  InputMoveFrameNode node;
  const PbResult code = node.unpack(readBuff);
  if (code != PbError::PB_NO_ERROR || readBuff.ranShort()) {
    BLogger::Error("unpack buff failed: {0} from: {1}", PbError::getErrorString(code), "InputMoveFrameNode");
    return false;
  }

  for (uint32_t i = 0; i < node.FrameCount; ++i) {
    const uint32_t frameId = node.StartFrame + i;
    // Ticks must rise strictly, from run to run as well, because FindOrCreateFrameData searches a
    // sorted deque. This also refuses a run whose tick number wraps around to 0.
    if (!m_frameData.empty() && frameId <= m_frameData.back().m_frameId) return false;
    FrameCmdMove move;
    if (move.unpack(readBuff) != PbError::PB_NO_ERROR || readBuff.ranShort()) return false;
    m_frameData.push_back({frameId, move});
  }
  return true;
}

bool InputCmdDataPlayerSet::Compare(const InputCmdDataPlayerSet& player2) const {
  if (m_frameData.size() != player2.m_frameData.size()) {
    BLogger::Error("frame count not match: {0}, {1}", m_frameData.size(), player2.m_frameData.size());
    return false;
  }
  // Both deques are sorted, so ticks can be paired by position; if each side lacks a different
  // tick, the frame ids disagree.
  for (size_t i = 0; i < m_frameData.size(); ++i) {
    if (m_frameData[i].Compare(player2.m_frameData[i])) continue;
    BLogger::Error("frame check failed, FramId: {0}", m_frameData[i].m_frameId);
    return false;
  }
  return true;
}

}  // namespace BattleCore
