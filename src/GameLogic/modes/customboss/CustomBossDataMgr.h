// The state of the custom boss.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class CustomBossDataMgr : public BaseLogicSys<CustomBossDataMgr> {
 public:
  bool IsCanGetAll() const { return false; }
};

}  // namespace TzGame
