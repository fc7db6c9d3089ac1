// The requests and pushes of the immortals' celebration.
// Not built yet, but for the free gifts that other activities take through it.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ImmortalCelebrationNetMgr : public DataCenterModule<ImmortalCelebrationNetMgr> {
 public:
  // Its rewards are shown.
  static void SendImmortalCelebrationBuyGiftReq(uint32_t giftId);
};

}  // namespace TzGame
