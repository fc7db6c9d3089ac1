// The requests and pushes of the reward for binding an account.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class BindAccountActNetMgr : public DataCenterModule<BindAccountActNetMgr> {
 public:
  bool IsBindActOpen() const { return false; }
  bool IsGetAwasrd() const { return false; }
};

}  // namespace TzGame
