#include "BattleCore/levels/input/BattleInput.h"

#include "BattleCore/levels/input/InputCmdDataSet.h"

namespace BattleCore {

void BattleInput::CollectFrameInputSet(InputCmdDataSet& set, uint32_t frameId) const {
  set.TotalRunFrameCount = frameId;
}

}  // namespace BattleCore
