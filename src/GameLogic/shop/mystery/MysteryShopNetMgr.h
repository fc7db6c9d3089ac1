// The requests and pushes of the mystery shop.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MysteryShopNetMgr : public DataCenterModule<MysteryShopNetMgr> {
 public:
  void MysteryShopActClickReq() {}
};

}  // namespace TzGame
