// Functions that wait for frames and time:
//
//   Routine Blink(Ref<SceneObject> lamp) {  // parameters by value: references and lambda captures don't last
//     co_await Seconds(0.5);
//     lamp->SetActive(false);
//     co_await OtherRoutine();              // runs it here, to its end; its errors arrive here
//   }
//   RoutineHandle handle = component.StartRoutine(Blink(lamp));  // `co_await handle` waits for its end
#pragma once

#include <coroutine>
#include <exception>
#include <functional>
#include <string_view>
#include <utility>

#include "QorProtoBase/Ref.h"

namespace Engine {

class Component;
struct RunningRoutine;

// Does nothing until it is started or awaited.
class [[nodiscard]] Routine {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  struct ReturnToCaller : std::suspend_always {
    std::coroutine_handle<> await_suspend(Handle finished) const noexcept { return finished.promise().caller; }
  };

  struct promise_type {
    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    ReturnToCaller final_suspend() const noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    std::coroutine_handle<> caller = std::noop_coroutine();
    std::exception_ptr error;
  };

  Routine(Routine&& other) noexcept : m_handle(std::exchange(other.m_handle, {})) {}
  ~Routine() {
    if (m_handle) m_handle.destroy();
  }

  bool await_ready() const { return false; }
  Handle await_suspend(std::coroutine_handle<> caller) const {
    m_handle.promise().caller = caller;
    return m_handle;
  }
  void await_resume() const {
    if (m_handle.promise().error) std::rethrow_exception(m_handle.promise().error);
  }

 private:
  friend struct RunningRoutine;
  explicit Routine(Handle handle) : m_handle(handle) {}

  Handle m_handle;
};

// Suspends a routine until a later frame in which the test holds.
class [[nodiscard]] Wait : public std::suspend_always {
 public:
  explicit Wait(std::function<bool()> isOver) : m_isOver(std::move(isOver)) {}
  void await_suspend(std::coroutine_handle<> waiting);

 private:
  std::function<bool()> m_isOver;
};

// Each of them waits for at least one frame.
Wait NextFrame();
Wait Seconds(double gameSeconds);

class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(RunningRoutine* routine);

  bool IsRunning() const { return m_routine.Get() != nullptr; }
  // A routine that stops itself runs on to its next wait.
  void Stop() const;

  bool await_ready() const { return !IsRunning(); }
  void await_suspend(std::coroutine_handle<> waiting) const;
  void await_resume() const {}

 private:
  Ref<RunningRoutine> m_routine;
};

namespace Routines {

// The first step runs inside this call. The routine ends when its host is destroyed or its host's object is
// deactivated; without a host it runs to its own end. An escaped error is logged and ends it.
RoutineHandle Start(Routine routine, Component* host = nullptr, std::string_view name = {});
// All of the host's routines, or those of one name.
void Stop(const Component& host, std::string_view name = {});

void ResumeDue();
// Before what was destroyed in this frame is freed, since the variables of an ended routine may point to its host.
void FreeEnded();

}  // namespace Routines
}  // namespace Engine
