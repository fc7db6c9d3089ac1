// The requests and pushes of guard blitz.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ShouWeiShanJiNetMgr : public DataCenterModule<ShouWeiShanJiNetMgr> {
 public:
  void ShowWeiTodayFirstClickReq() {}
};

}  // namespace TzGame
