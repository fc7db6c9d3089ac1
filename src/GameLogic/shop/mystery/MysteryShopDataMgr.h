// The state of the mystery shop.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class MysteryShopDataMgr : public Singleton<MysteryShopDataMgr> {
 public:
  bool CheckRedPoint() const { return false; }
};

}  // namespace TzGame
