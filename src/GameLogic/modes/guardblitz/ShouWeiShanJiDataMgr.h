// The state of guard blitz.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class ShouWeiShanJiDataMgr : public Singleton<ShouWeiShanJiDataMgr> {
 public:
  bool IsShouWeiScoreAwardRed() const { return false; }
  bool IsShouWeiBaoKuAwardRed() const { return false; }
  bool IsTodayFirstClick() const { return false; }
};

}  // namespace TzGame
