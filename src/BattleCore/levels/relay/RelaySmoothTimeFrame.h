// Paces a lock-step battle: one frame each frame time, with a window of queued frames against the line's jitter.
#pragma once

#include <cstdint>

namespace BattleCore {

class RelayFrameDataSet;

// The window follows a growing queue at once, and comes down frame by frame while the queue is steady.
class RelaySmoothTimeFrame {
 public:
  void BindSource(int32_t fps, const RelayFrameDataSet& frameSet);
  void ResetWindow() { m_state = {}; }

  // Within one host frame, further frames may run only while the queue holds a whole window. It sets `reduceWindow`
  // when the window has just come down, and never clears it.
  bool CanRunNextFrame(uint32_t frameId, int32_t engineFrameCount, bool& reduceWindow);
  int32_t SmoothWindowCount() const { return m_state.windowCount; }

 private:
  enum class WindowChange { None, Expanded, Reduced };

  struct State {
    int32_t engineFrameCount = 0;  // of the last look at the clock
    int32_t windowCount = 1;
    double nextRunFrameTime = 0;

    // The period over which the queue's length is watched; a minimum of 0 starts a new one.
    double periodStartTime = 0;
    int32_t minFrameCountInQueue = 0;
    int32_t maxFrameCountInQueue = 0;
    int32_t reduceChecks = 0;
  };

  WindowChange CheckRefreshWindowCount(double now);
  WindowChange CheckReduceWindow();

  const RelayFrameDataSet* m_source = nullptr;
  double m_frameDeltaTime = 0;
  double m_windowReduceDurTime = 0;
  double m_maxTimePreciseDelta = 0;  // a run that is later than this starts the schedule anew
  int32_t m_maxWindowCount = 0;
  State m_state;
};

}  // namespace BattleCore
