#include "Support/ClientClock.h"

#include <ctime>

namespace {

int g_pauses = 0;
double g_pausedAt = 0;
double g_pausedSeconds = 0;

double ThreadSeconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

}  // namespace

double ClientClock::Seconds() { return (g_pauses > 0 ? g_pausedAt : ThreadSeconds()) - g_pausedSeconds; }

ClientClock::Pause::Pause() {
  if (g_pauses++ == 0) g_pausedAt = ThreadSeconds();
}

ClientClock::Pause::~Pause() {
  if (--g_pauses == 0) g_pausedSeconds += ThreadSeconds() - g_pausedAt;
}
