// The tables of the five-element cellar.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/WuXingDungeonFuncID.h"

namespace TzGame {

class FiveElemCellarConfigMgr : public Singleton<FiveElemCellarConfigMgr> {
 public:
  int GetIntParam(ResDef::WuXingDungeonFuncID) const { return 0; }
};

}  // namespace TzGame
