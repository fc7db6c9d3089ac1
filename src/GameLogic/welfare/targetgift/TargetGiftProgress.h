// Offer the three target gifts on the home screen when they become due.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/mainui/unlock/UnlockProgress.h"

namespace TzGame {

class TargetGiftBreakChapterProgress : public UnlockProgress {
 public:
  void StartProgress() override { EndProgress(); }
};

class TargetGiftBreakLevelProgress : public UnlockProgress {
 public:
  void StartProgress() override { EndProgress(); }
};

class TargetGiftLoseChapterProgress : public UnlockProgress {
 public:
  void StartProgress() override { EndProgress(); }
};

}  // namespace TzGame
