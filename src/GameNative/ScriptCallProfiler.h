// Shows a script engine's memory use to a native memory profiler: what a script function adds to the script heap is
// allocated once more, natively, when the function returns.
#pragma once

#include <cstdint>
#include <functional>
#include <vector>

#include "GameBase/BBehaviourSingleton.h"

namespace TzGame {

class ScriptCallProfiler : public BBehaviourSingleton<ScriptCallProfiler> {
 public:
  static constexpr std::string_view kTypeName = "ScriptCallProfiler";

  enum HookEvent { kCall = 0, kReturn = 1, kTailCall = 4 };

  // The callback answers the script heap's present size in kilobytes.
  void SetHeapSizeCallback(std::function<double()> callback) { m_heapSizeKb = std::move(callback); }
  void SetSilent(bool silent) { m_silent = silent; }
  // For the script engine's call hook; other events than the three above are ignored.
  void OnHookEvent(int event, int functionId, double heapKb);

  int64_t CallCount() const { return m_callCount; }
  // As of the last frame.
  size_t StackDepth() const { return m_stackDepth; }
  // All that has been charged to functions so far.
  double ChargedKb() const { return m_chargedKb; }

  void OnUpdate() override { m_stackDepth = m_stack.size(); }

 private:
  struct CallRecord {
    int functionId = 0;
    double heapAtEntryKb = 0;
    double bookkeepingKb = 0;  // what the profiler itself added during the call
    double childrenKb = 0;
    bool endsByTailReturn = false;
  };

  void PushCall(int functionId, double heapKb);
  void Return(int functionId, double heapKb);
  void PopCall(double heapKb);

  std::function<double()> m_heapSizeKb;
  std::vector<CallRecord> m_stack;
  int64_t m_callCount = 0;
  size_t m_stackDepth = 0;
  double m_chargedKb = 0;
  bool m_silent = false;
};

}  // namespace TzGame
