/*
 * Runs one tick a call until the record's TotalRunFrameCount is reached; without a record it does
 * nothing.
 */
#include "BattleCore/kernel/battle/BattleVisitStep.h"

#include "BattleCore/levels/input/InputCmdDataSet.h"

namespace BattleCore {

void BattleVisitStep::UpdateStep() {
  if (m_cmdSet && CurrFrameId() < m_cmdSet->TotalRunFrameCount) StepNext();
}

}  // namespace BattleCore
