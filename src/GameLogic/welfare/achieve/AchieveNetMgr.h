// The requests and pushes of achievements.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class AchieveNetMgr : public Singleton<AchieveNetMgr> {
 public:
  void RegCmdHandle() {}
};

}  // namespace TzGame
