/*
 * Runs coroutines on one list, a stretch at a time. Start runs a routine to its first wait, where
 * Wait notes in the current RunningRoutine what to resume, the frame and the test; ResumeDue goes
 * on with those whose wait is over. Ending a routine only expires the references to it. Its memory
 * stays until FreeEnded, so a routine can be stopped while it or the list is in use.
 */
#include "Engine/Frame/Routine.h"

#include <memory>
#include <vector>

#include "Engine/Frame/Clock.h"
#include "Engine/Frame/Log.h"
#include "Engine/Frame/RunningCounts.h"
#include "Engine/Scene/SceneObject.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {

struct RunningRoutine : RefTarget {
  // Reads the handle from the member, since the parameter is moved from by then. The member body
  // must therefore stay declared before next.
  RunningRoutine(Routine body, const Component* host, std::string_view name)
      : body(std::move(body)), next(this->body.m_handle), host(host), name(name) {}

  bool HasEnded() const { return !Life().IsAlive(); }
  void End() { ExpireRefs(); }
  // A wait begun in frame 7 is over in frame 8 at the earliest, even if its test holds at once.
  bool IsDue() const { return Clock::FrameCount() > waitFrame && (!isWaitOver || isWaitOver()); }

  void Resume() {
    // A routine may start another in the middle of its own step, so the outer one is put back
    // afterwards, also when an error escapes.
    RunningRoutine* const outer = std::exchange(current, this);
    const ScopeExit restore([outer] { current = outer; });
    // Returns at the next wait or at the end of the outermost body: an inner routine that finishes
    // passes control straight to its caller.
    next.resume();
    if (!body.m_handle.done()) return;
    // Must come before the next line, which throws if the body ended with an error.
    End();
    body.await_resume();
  }

  static inline RunningRoutine* current = nullptr;

  Routine body;
  std::coroutine_handle<> next;  // the innermost of the routines that await each other
  const Component* host;         // only compared: a host ends its routines before it goes
  std::string name;
  int64_t waitFrame = 0;
  std::function<bool()> isWaitOver;
};

namespace {

std::vector<std::unique_ptr<RunningRoutine>>& AllRoutines() {
  static auto& routines = *new std::vector<std::unique_ptr<RunningRoutine>>;
  return routines;
}

}  // namespace

void Wait::await_suspend(std::coroutine_handle<> waiting) {
  RunningRoutine& routine = *RunningRoutine::current;
  routine.next = waiting;
  routine.waitFrame = Clock::FrameCount();
  routine.isWaitOver = std::move(m_isOver);
}

Wait NextFrame() { return Wait(nullptr); }

Wait Seconds(double gameSeconds) {
  // The time runs from the call of Seconds, not from the moment its result is awaited.
  return Wait([dueTime = Clock::Now() + gameSeconds] { return Clock::Now() >= dueTime; });
}

RoutineHandle::RoutineHandle(RunningRoutine* routine) : m_routine(routine) {}

void RoutineHandle::Stop() const {
  if (m_routine) m_routine->End();
}

void RoutineHandle::await_suspend(std::coroutine_handle<> waiting) const {
  Wait([awaited = *this] { return !awaited.IsRunning(); }).await_suspend(waiting);
}

RoutineHandle Routines::Start(Routine routine, Component* host, std::string_view name) {
  if (host != nullptr && (host->IsDestroyed() || !host->Object().IsActiveInHierarchy())) {
    Log::Error(Format("a routine can't start on the inactive object {0}", host->Object().Name()));
    return {};
  }
  if (host != nullptr) host->m_hostsRoutines = true;
  // Each routine has its own allocation, so this reference holds even if the first step starts
  // others and the list grows.
  RunningRoutine& running =
      *AllRoutines().emplace_back(std::make_unique<RunningRoutine>(std::move(routine), host, name));
  Guarded([&] { running.Resume(); });
  return RoutineHandle(&running);
}

void Routines::Stop(const Component& host, std::string_view name) {
  for (const auto& routine : AllRoutines()) {
    if (routine->host == &host && (name.empty() || routine->name == name)) routine->End();
  }
}

size_t CountRoutines() {
  const auto isRunning = [](const auto& routine) { return !routine->HasEnded(); };
  return static_cast<size_t>(std::ranges::count_if(AllRoutines(), isRunning));
}

void Routines::ResumeDue() {
  auto& routines = AllRoutines();
  // By index and with the size read anew, because a step may add routines. An added one that waits
  // has noted this very frame, so it isn't due yet.
  for (size_t i = 0; i < routines.size(); ++i) {
    RunningRoutine& routine = *routines[i];
    const auto resumeIfDue = [&] {
      if (routine.IsDue()) routine.Resume();
    };
    if (!routine.HasEnded() && !Guarded(resumeIfDue)) routine.End();
  }
}

void Routines::FreeEnded() {
  auto& routines = AllRoutines();
  // Freeing a routine runs the destructors of its variables, which may start others: the list must be whole by then.
  std::vector<std::unique_ptr<RunningRoutine>> ended;
  for (auto& routine : routines) {
    if (routine->HasEnded()) ended.push_back(std::move(routine));
  }
  // Takes out the emptied places while the local list still owns the routines; they are destroyed
  // on return.
  std::erase(routines, nullptr);
}

}  // namespace Engine
