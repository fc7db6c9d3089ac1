// The state of the seven days.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class SevenDayHappyDataMgr : public BaseLogicSys<SevenDayHappyDataMgr> {
 public:
  bool CheckActivityIsOpen() const { return false; }
  bool ShowRed() const { return false; }
  int64_t EndTime() const { return 0; }
};

}  // namespace TzGame
