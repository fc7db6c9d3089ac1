// The record of a battle's frame commands.
#pragma once

#include <cstdint>

namespace BattleCore {

class InputCmdDataSet {
 public:
  uint32_t TotalRunFrameCount = 0;  // the last tick recorded
};

}  // namespace BattleCore
