// A long piece of work whose owner goes on with it bit by bit:
//
//   StepwiseWork Paint(...) { ...; co_await std::suspend_always(); ... }
//   const bool isDone = painting.Continue();
#pragma once

#include <coroutine>
#include <exception>
#include <utility>

namespace Engine {

class [[nodiscard]] StepwiseWork {
 public:
  struct promise_type {
    StepwiseWork get_return_object() { return StepwiseWork(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    std::suspend_always final_suspend() const noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    std::exception_ptr error;
  };

  StepwiseWork(StepwiseWork&& other) noexcept : m_handle(std::exchange(other.m_handle, {})) {}
  ~StepwiseWork() {
    if (m_handle) m_handle.destroy();
  }

  bool IsDone() const { return m_handle.done(); }
  // Does the next step, whose errors arrive here, and answers whether it was the last.
  bool Continue() {
    m_handle.resume();
    if (m_handle.promise().error) std::rethrow_exception(m_handle.promise().error);
    return IsDone();
  }

 private:
  explicit StepwiseWork(std::coroutine_handle<promise_type> handle) : m_handle(handle) {}

  std::coroutine_handle<promise_type> m_handle;
};

}  // namespace Engine
