// The requests and pushes of fireworks.
// Not built yet, but for buying them.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FireworksNetMgr : public DataCenterModule<FireworksNetMgr> {
 public:
  static void YanHuaActBuyItemReq(uint32_t count);
};

}  // namespace TzGame
