// The requests and pushes of the channel's gift.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class YYBActNetMgr : public DataCenterModule<YYBActNetMgr> {
 public:
  void OnLoginData() {}

  bool IsYYBActOpen() const { return false; }
  int ActState() const { return 0; }
};

}  // namespace TzGame
