// Stops skill elements that set each other off without end. A battle shares one for each kind of such a chain.
#pragma once

#include <cstdint>
#include <utility>

#include "QorProtoBase/ScopeExit.h"

namespace BattleCore {

class Nesting {
 public:
  static constexpr int32_t kMaxDepth = 256;

  // Runs the step one level deeper. At the limit `report` is called instead, and no step runs until the outermost is
  // over: if only the deepest were refused, elements that branch would still run for ever.
  template <class Step, class Report>
  void Run(Step step, Report report) {
    if (m_depth == kMaxDepth && !std::exchange(m_hasOverflowed, true)) report();
    if (m_hasOverflowed) return;

    ++m_depth;
    const ScopeExit leave([this] {
      if (--m_depth == 0) m_hasOverflowed = false;
    });
    step();
  }

 private:
  int32_t m_depth = 0;
  bool m_hasOverflowed = false;
};

}  // namespace BattleCore
