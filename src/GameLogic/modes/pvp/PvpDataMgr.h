// The state of ranked battles.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class PvpDataMgr : public BaseLogicSys<PvpDataMgr> {
 public:
  int GetCurPvpAreaID() const { return 0; }
  int GetCurDivisionID() const { return 0; }
  bool DailyAwardIsNeedRed() const { return false; }
  bool DuanweiAwardIsNeedRed() const { return false; }
  bool HuoYueAwardIsNeedRed() const { return false; }
};

}  // namespace TzGame
