// The state of the five-element cellar.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

struct FiveElementCellarInfo {
  int CurLayer = 0;
  int HeZuiChuCount = 0;  // the picks that are left
  int BossState = 0;
};

class FiveElementCellarDataMgr : public BaseLogicSys<FiveElementCellarDataMgr> {
 public:
  bool GetIsRecFinalReward() const { return false; }
  FiveElementCellarInfo GetFiveElemInfo() const { return {}; }
};

}  // namespace TzGame
