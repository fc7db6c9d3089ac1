// The state of hero cards.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class QunYingDataMgr : public DataCenterModule<QunYingDataMgr> {
 public:
  int CardChipNum() const { return 0; }
  bool IsCanFreeTakeCard() const { return false; }
  bool IsCanUseItemTakeCard() const { return false; }
  bool IsCanActiveYFUnlockChapter() const { return false; }
};

}  // namespace TzGame
