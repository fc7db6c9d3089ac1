/*
 * Carries work to the main thread in one list under a mutex: Post appends to it, and Drain takes
 * the whole list and runs it.
 */
#include "Engine/Frame/MainQueue.h"

#include <mutex>
#include <vector>

#include "Engine/Frame/Log.h"

namespace Engine::MainQueue {
namespace {

struct Queue {
  std::mutex mutex;
  std::vector<std::function<void()>> steps;
  std::function<void()> alarm;
};

// Never destroyed: a thread may still post while the program ends.
Queue& TheQueue() {
  static Queue& queue = *new Queue;
  return queue;
}

}  // namespace

void Post(std::function<void()> step) {
  const std::lock_guard lock(TheQueue().mutex);
  TheQueue().steps.push_back(std::move(step));
  // Runs under the lock, which isn't recursive: an alarm must not call Post or SetAlarm.
  if (TheQueue().alarm) TheQueue().alarm();
}

void SetAlarm(std::function<void()> alarm) {
  const std::lock_guard lock(TheQueue().mutex);
  TheQueue().alarm = std::move(alarm);
}

void Drain() {
  std::vector<std::function<void()>> steps;
  {
    const std::lock_guard lock(TheQueue().mutex);
    // Taken out so that the steps run without the lock. A step may post another, which waits for
    // the next Drain.
    steps.swap(TheQueue().steps);
  }
  for (const auto& step : steps) Guarded(step);
}

}  // namespace Engine::MainQueue
