// The requests and pushes of magic treasures.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FaBaoNetMgr : public DataCenterModule<FaBaoNetMgr> {
 public:
  void ActivateFaBaoReq(uint32_t /*faBaoType*/) {}
};

}  // namespace TzGame
