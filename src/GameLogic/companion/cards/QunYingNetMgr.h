// The requests and pushes of hero cards.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class QunYingNetMgr : public DataCenterModule<QunYingNetMgr> {
 public:
  void SendCardDataReq() {}
};

}  // namespace TzGame
