// One player's part of a battle record: the ticks in which he had commands, in ascending order.
#pragma once

#include <deque>
#include <optional>

#include "BattleCore/levels/input/InputCmdFrameData.h"

namespace BattleCore {

struct BattleStepFrameOnePlayer;

class InputCmdDataPlayerSet {
 public:
  // The record's format has room for no more commands of one player, moves apart.
  static constexpr size_t kMaxOtherCmds = 100;

  explicit InputCmdDataPlayerSet(uint32_t actorId = 0) : m_actorId(actorId) {}

  uint32_t ActorId() const { return m_actorId; }
  const std::deque<InputCmdFrameData>& Frames() const { return m_frameData; }
  size_t OtherCmdCount() const { return m_otherCmdCount; }

  void AddCmd(uint32_t frameId, const BattleFrameCmd& cmdData);
  // Takes the earliest tick out, unless it is later than `frameId`.
  std::optional<InputCmdFrameData> PopFrameData(uint32_t frameId);
  // Gives the input of the tick just recorded: the move first, and as many other commands as fit.
  void GetCurrStepInputData(uint32_t frameId, BattleStepFrameOnePlayer& onePlayerData) const;

  bool ToSerializeData(PbWriteBuf& writeBuff, int32_t& moveFrameCount) const;
  bool FromSerilizeData(PbReadBuf& readBuff);

  // Logs the first difference. The actor ids are not compared.
  bool Compare(const InputCmdDataPlayerSet& player2) const;

 private:
  InputCmdFrameData& FindOrCreateFrameData(uint32_t frameId);
  bool ReadMoveRun(PbReadBuf& readBuff);

  uint32_t m_actorId;
  std::deque<InputCmdFrameData> m_frameData;
  size_t m_otherCmdCount = 0;
};

}  // namespace BattleCore
