// The state of the secret realm.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class MiJingDataMgr : public BaseLogicSys<MiJingDataMgr> {
 public:
  bool CanOperate() const { return false; }
};

}  // namespace TzGame
