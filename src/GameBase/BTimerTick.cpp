/*
 * Compares game time with the last tick's base at each update and calls the handler at most once.
 */
#include "GameBase/BTimerTick.h"

#include <utility>

#include "Engine/Frame/Clock.h"

namespace TzGame {

BTimerTick::BTimerTick(float interval, OnTick tickHandle) : m_handle(std::move(tickHandle)), m_interval(interval) {}

void BTimerTick::Init(float interval, FirstTick firstTick, Spacing spacing, OnTick tickHandle) {
  m_interval = interval;
  m_spacing = spacing;
  m_handle = std::move(tickHandle);
  if (firstTick == FirstTick::AfterInterval) m_lastTime = Engine::Clock::Now();
}

void BTimerTick::OnUpdate() {
  const double now = Engine::Clock::Now();
  const double next = m_lastTime + m_interval;
  if (now <= next) return;
  // With base 10, interval 1 and now 12.5, the grid moves to 11 and ticks again next update.
  m_lastTime = m_spacing == Spacing::FromLastTick || m_lastTime == 0 ? now : next;
  m_handle();
}

}  // namespace TzGame
