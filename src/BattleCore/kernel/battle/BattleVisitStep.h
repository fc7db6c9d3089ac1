// Replays a recorded battle, one tick a host frame.
#pragma once

#include "BattleCore/kernel/battle/BattleStep.h"

namespace BattleCore {

class InputCmdDataSet;

class BattleVisitStep final : public BattleStep {
 public:
  // The same record as the replay input's; it must outlive the step.
  void BindSource(const InputCmdDataSet& source) { m_cmdSet = &source; }

  void UpdateStep() override;

 private:
  const InputCmdDataSet* m_cmdSet = nullptr;
};

}  // namespace BattleCore
