// Offers the daily gift on the home screen, once a day.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/mainui/unlock/UnlockProgress.h"

namespace TzGame {

class ShowDailyBuyGiftProgress : public UnlockProgress {
 public:
  void StartProgress() override { EndProgress(); }
};

}  // namespace TzGame
