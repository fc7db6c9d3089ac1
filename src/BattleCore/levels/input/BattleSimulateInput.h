// The input that replays a battle record.
#pragma once

#include "BattleCore/levels/input/BattleInput.h"

namespace BattleCore {

class BattleSimulateInput final : public BattleInput {
 public:
  // The replay uses the record's commands up. The record must outlive the input.
  void BindRelayData(InputCmdDataSet& input) { m_input = &input; }

 private:
  void CollectInput(uint32_t frameId) override;

  InputCmdDataSet* m_input = nullptr;
};

}  // namespace BattleCore
