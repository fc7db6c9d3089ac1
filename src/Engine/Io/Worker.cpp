/*
 * Runs each worker on a thread of its own, and stops and joins them all when the static list is
 * destroyed at the program's end.
 */
#include "Engine/Io/Worker.h"

#include <thread>
#include <vector>

namespace Engine {
namespace {

struct Workers {
  ~Workers() {
    // All are told to stop before the first join waits.
    for (const auto& stop : stops) stop();
    for (std::thread& thread : threads) thread.join();
  }

  std::vector<std::function<void()>> stops;
  std::vector<std::thread> threads;
};

}  // namespace

void StartWorker(std::function<void()> serve, std::function<void()> stop) {
  static Workers workers;
  workers.stops.push_back(std::move(stop));
  workers.threads.emplace_back(std::move(serve));
}

}  // namespace Engine
