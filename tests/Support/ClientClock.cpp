/*
 * Keeps a processor clock and a wall clock that stand still while a Pause object lives; nested
 * pauses share one counter, so the outermost alone stops and restarts both.
 */
#include "Support/ClientClock.h"

#include <ctime>

namespace {

int g_pauses = 0;

class PausingClock {
 public:
  explicit PausingClock(clockid_t clock) : m_clock(clock) {}

  double Seconds() const { return (g_pauses > 0 ? m_pausedAt : Read()) - m_pausedSeconds; }
  void Pause() { m_pausedAt = Read(); }
  // Adds the pause to what Seconds takes off: stopped at 10 and resumed at 13, a later reading of
  // 15 gives 12.
  void GoOn() { m_pausedSeconds += Read() - m_pausedAt; }

 private:
  double Read() const {
    timespec time{};
    clock_gettime(m_clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
  }

  clockid_t m_clock;
  double m_pausedAt = 0;
  double m_pausedSeconds = 0;
};

PausingClock g_processor(CLOCK_THREAD_CPUTIME_ID), g_wall(CLOCK_MONOTONIC);

}  // namespace

double ClientClock::Seconds() { return g_processor.Seconds(); }
double ClientClock::WallSeconds() { return g_wall.Seconds(); }

ClientClock::Pause::Pause() {
  if (g_pauses++ > 0) return;
  g_processor.Pause();
  g_wall.Pause();
}

ClientClock::Pause::~Pause() {
  if (--g_pauses > 0) return;
  g_processor.GoOn();
  g_wall.GoOn();
}
