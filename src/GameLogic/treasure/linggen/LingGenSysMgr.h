// The state of spirit roots.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class LingGenSysMgr : public BaseLogicSys<LingGenSysMgr> {
 public:
  int GetLingChiLevel() const { return 0; }
  bool IsNeedRed() const { return false; }
  bool CheckSoulPageRedPoint() const { return false; }
};

}  // namespace TzGame
