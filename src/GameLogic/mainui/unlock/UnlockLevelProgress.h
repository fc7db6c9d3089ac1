// Announces levels that were gained outside of a fight, whose result does so itself.
#pragma once

#include <cstdint>
#include <optional>

#include "GameLogic/mainui/unlock/UnlockProgress.h"

namespace TzGame {

class UnlockLevelProgress : public UnlockProgress {
 public:
  void Init() override;
  void OnRoleLogout() override { m_state = {}; }
  void StartProgress() override;

 private:
  void OnGain(uint32_t oldLevel);

  struct State {
    std::optional<uint32_t> oldLevel;  // while there is something to announce
    uint32_t newLevel = 0;             // of the last announcement too
  };

  State m_state;
};

}  // namespace TzGame
