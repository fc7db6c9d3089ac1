// The state of functions that unlock.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/ResDef/FuncType.h"

namespace TzGame {

class FuncOpenMgr : public DataCenterModule<FuncOpenMgr> {
 public:
  bool CheckFuncOpen(ResDef::FuncType) const { return false; }
  void ReqFuncOpenData() {}
};

}  // namespace TzGame
