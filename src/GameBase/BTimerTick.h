// Calls a handler at intervals of game time; its owner drives it once a frame.
#pragma once

#include <functional>

namespace TzGame {

class BTimerTick {
 public:
  using OnTick = std::function<void()>;

  enum class FirstTick { Immediate, AfterInterval };
  enum class Spacing {
    FromLastTick,  // a late frame shifts all later ticks
    OnGrid,        // missed ticks are caught up, one an update
  };

  // The first tick comes as soon as game time exceeds the interval.
  BTimerTick(float interval, OnTick tickHandle);

  void Init(float interval, FirstTick firstTick, Spacing spacing, OnTick tickHandle);
  void OnUpdate();

 private:
  OnTick m_handle;
  double m_lastTime = 0;  // 0 until a base has been taken
  float m_interval;
  Spacing m_spacing = Spacing::FromLastTick;
};

}  // namespace TzGame
