/*
 * Keeps waiting calls in one list, each with the Lifeline of its owner and the game time at which
 * it is due. An entry counts only while that Lifeline is alive; RunDue runs what is due, then
 * sweeps out the dead entries.
 */
#include "Engine/Frame/DelayedCalls.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"
#include "Engine/Frame/RunningCounts.h"

namespace Engine::DelayedCalls {
namespace {

struct Waiting {
  Lifeline owner;  // cleared when the call is done or cancelled
  double dueTime;
  Delegate<void()> call;
};

std::vector<Waiting>& AllWaiting() {
  static auto& waiting = *new std::vector<Waiting>;
  return waiting;
}

}  // namespace

void Add(const RefTarget& owner, double seconds, const Delegate<void()>& call) {
  AllWaiting().push_back({owner.Life(), Clock::Now() + seconds, call});
}

void CancelAll(const RefTarget& owner) {
  for (Waiting& waiting : AllWaiting()) {
    // Only marks the entry: erasing it here would shift the indices of a RunDue whose call is
    // cancelling.
    if (waiting.owner == owner.Life()) waiting.owner = {};
  }
}

void RunDue() {
  std::vector<Waiting>& all = AllWaiting();
  // The count is taken beforehand, so a call added during the run waits for the next one, even
  // with a delay of 0.
  for (size_t i = 0, count = all.size(); i < count; ++i) {
    if (!all[i].owner.IsAlive() || all[i].dueTime > Clock::Now()) continue;
    all[i].owner = {};
    // Runs a copy, since the call may Add and so move the list's memory.
    Guarded(Delegate<void()>(all[i].call));
  }
  std::erase_if(all, [](const Waiting& waiting) { return !waiting.owner.IsAlive(); });
}

}  // namespace Engine::DelayedCalls

size_t Engine::CountDelayedCalls() {
  const auto isWaiting = [](const DelayedCalls::Waiting& waiting) { return waiting.owner.IsAlive(); };
  return static_cast<size_t>(std::ranges::count_if(DelayedCalls::AllWaiting(), isWaiting));
}
