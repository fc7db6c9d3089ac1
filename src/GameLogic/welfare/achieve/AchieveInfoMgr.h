// The state of achievements.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class AchieveInfoMgr : public Singleton<AchieveInfoMgr> {
 public:
  bool IsQuickGetAward() const { return false; }
};

}  // namespace TzGame
