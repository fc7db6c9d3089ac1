// The requests and pushes of the review reward.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class PingLunActNetMgr : public DataCenterModule<PingLunActNetMgr> {
 public:
  bool CheckPingLunActOpen() const { return false; }
  bool CanGetAward() const { return false; }
  int GetAwardTime() const { return 0; }
};

}  // namespace TzGame
