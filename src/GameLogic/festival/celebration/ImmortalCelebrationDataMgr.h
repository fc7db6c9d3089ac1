// The state of the immortals' celebration.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ImmortalCelebrationDataMgr : public DataCenterModule<ImmortalCelebrationDataMgr> {
 public:
  bool IsImmortalCelebrationOpen() const { return false; }
  bool CheckSevenSignRedPoint() const { return false; }
  bool CheckShotArrowRedPoint() const { return false; }
  bool CheckTaskRedPoint() const { return false; }
  bool CheckGiftRedPoint() const { return false; }
  int64_t ActEndTime() const { return 0; }
};

}  // namespace TzGame
