// Lets a frame pass now and then, while many files are read or written.
#pragma once

#include "Engine/Frame/Clock.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class Breather {
 public:
  bool IsDue() {
    if (Clock::Real() < m_last + kSecondsBetween) return false;
    m_last = Clock::Real();
    return true;
  }

 private:
  static constexpr double kSecondsBetween = 0.05;
  double m_last = Clock::Real();
};

}  // namespace TzGame
