// Runs a step when the scope ends, also when an error ends it.
#pragma once

#include <utility>

template <class Step>
class [[nodiscard]] ScopeExit {
 public:
  explicit ScopeExit(Step step) : m_step(std::move(step)) {}
  ScopeExit(const ScopeExit&) = delete;
  ScopeExit& operator=(const ScopeExit&) = delete;
  ~ScopeExit() { m_step(); }

 private:
  Step m_step;
};
