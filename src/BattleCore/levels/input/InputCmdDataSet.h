// The record of a battle: every command that ran. With the start parameters and the seed it gives the same battle
// again.
#pragma once

#include <cstdint>
#include <vector>

#include "BattleCore/levels/input/InputCmdDataPlayerSet.h"

namespace BattleCore {

class InputCmdDataSet {
 public:
  // Also gives a player without commands his place in the record.
  void RecordFrame(uint32_t frameId, uint32_t actorId, const InputCmdFrameData& commands);

  std::vector<InputCmdDataPlayerSet>& PlayerSets() { return m_allPlayerSet; }
  // How many commands of that player, moves apart, the record holds.
  size_t OtherCmdCount(uint32_t actorId) const;

  // After a failure the buffer holds a part of the record, which must not be sent.
  bool ToSerilizeData(PbWriteBuf& writeBuff, int32_t& totalMoveFrame) const;
  // Replaces the contents. Fails for a record that is cut short or whose moves are out of order.
  bool FromSerilizeData(PbReadBuf& readBuff);

  // Writes the tick just recorded as a BattleStepFrameInputData, for a BattleStepInput.
  bool GetCurrStepSerilizeData(uint32_t frameId, PbWriteBuf& writeBuff) const;

  // Logs the first difference.
  bool Compare(const InputCmdDataSet& next) const;

  uint32_t TotalRunFrameCount = 0;  // the last tick recorded

 private:
  InputCmdDataPlayerSet& FindOrCreatePlayerSet(uint32_t actorId);

  std::vector<InputCmdDataPlayerSet> m_allPlayerSet;
};

}  // namespace BattleCore
