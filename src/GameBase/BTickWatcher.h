// A stopwatch with a resolution of one millisecond.
#pragma once

#include <chrono>

namespace TzGame {

class BTickWatcher {
 public:
  void Refresh() { m_startTick = Clock::now(); }

  // Seconds since construction or the last Refresh.
  float ElapseTime() const {
    const auto elapsed = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - m_startTick);
    return static_cast<float>(elapsed.count()) / 1000;
  }

 private:
  using Clock = std::chrono::system_clock;

  Clock::time_point m_startTick = Clock::now();
};

}  // namespace TzGame
