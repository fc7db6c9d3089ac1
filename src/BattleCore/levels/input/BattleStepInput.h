// The input of a battle that runs in step with another, whose commands it is handed tick by tick.
#pragma once

#include "BattleCore/levels/input/BattleInput.h"
#include "GameProto/BattleCore/BattleStepFrameInputData.h"

namespace BattleCore {

class BattleStepInput final : public BattleInput {
 public:
  // Takes the commands of the coming tick, and of that one only; null, like bytes that don't unpack, gives it none.
  bool SetFrameInputData(PbReadBuf* readBuff);

 private:
  void CollectInput(uint32_t frameId) override;
  void OnEndFrame(uint32_t /*frameId*/) override { m_inputData.PlayerData.clear(); }

  BattleStepFrameInputData m_inputData;
};

}  // namespace BattleCore
