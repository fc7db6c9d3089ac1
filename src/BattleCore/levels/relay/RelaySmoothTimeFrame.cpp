/*
 * Decides when the next frame may run, trading delay against smoothness. The first question in a
 * host frame looks at the clock and adjusts the window; later ones in that host frame compare the
 * queue with the window. The window grows to the queue's length at once and shrinks after a
 * watched period. BindSource must come first, as it sets the source and the timings.
 */
#include "BattleCore/levels/relay/RelaySmoothTimeFrame.h"

#include <algorithm>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

constexpr int32_t kLongestWindowMs = 300;
constexpr int32_t kSteadyFramesBeforeReduction = 6;
constexpr int32_t kToleratedLateFrames = 3;
constexpr int32_t kReduceChecksPerPeriod = 2;
// A schedule that lies no later than this has not been set.
constexpr double kUnsetScheduleTime = 1;

}  // namespace

void RelaySmoothTimeFrame::BindSource(int32_t fps, const RelayFrameDataSet& frameSet) {
  m_frameDeltaTime = 1.0 / fps;
  m_windowReduceDurTime = kSteadyFramesBeforeReduction * m_frameDeltaTime;
  m_maxTimePreciseDelta = kToleratedLateFrames * m_frameDeltaTime;
  // At 30 fps this gives 9 frames, with 0.2 seconds before a reduction and 0.1 seconds of
  // tolerated lateness.
  m_maxWindowCount = kLongestWindowMs * fps / 1000;
  BLogger::Info("Smooth Fps:{0}, TimePrecise:{1}, ReduceDur:{2}, WindowCount:{3}", fps, m_maxTimePreciseDelta,
                m_windowReduceDurTime, m_maxWindowCount);
  m_source = &frameSet;
  ResetWindow();
}

bool RelaySmoothTimeFrame::CanRunNextFrame(uint32_t frameId, int32_t engineFrameCount, bool& reduceWindow) {
  if (engineFrameCount == m_state.engineFrameCount) {
    // Drains what exceeds the window: with a window of 9 and 12 frames queued, 4 run and 8 stay.
    return m_source->CanRunNextFrame(frameId) && m_source->FrameCountInQueue() >= m_state.windowCount;
  }
  m_state.engineFrameCount = engineFrameCount;
  const double now = BattleContext::Driver().GetEngineRealTime();
  double& due = m_state.nextRunFrameTime;
  if (now < due) return false;

  const WindowChange change = CheckRefreshWindowCount(now);
  if (change == WindowChange::Reduced) reduceWindow = true;
  // The due time stays as it is, so a missing frame can run at the first look after it arrives.
  if (!m_source->CanRunNextFrame(frameId)) return false;

  const bool isOnSchedule =
      due > kUnsetScheduleTime && change != WindowChange::Expanded && due + m_maxTimePreciseDelta >= now;
  // Counting from the due time keeps small delays from adding up: at 30 fps, a frame due at 10.000
  // that runs at 10.012 puts the next at 10.033, not 10.045.
  due = (isOnSchedule ? due : now) + m_frameDeltaTime;
  return true;
}

RelaySmoothTimeFrame::WindowChange RelaySmoothTimeFrame::CheckRefreshWindowCount(double now) {
  const int32_t queued = m_source->FrameCountInQueue();
  const int32_t oldWindow = m_state.windowCount;
  if (queued > oldWindow) {
    m_state.windowCount = std::min(m_maxWindowCount, queued);
    return m_state.windowCount > oldWindow ? WindowChange::Expanded : WindowChange::None;
  }

  m_state.maxFrameCountInQueue = std::max(m_state.maxFrameCountInQueue, queued);
  // A minimum of 0 also comes from an empty queue, so running dry makes the next look that doesn't
  // grow the window start the wait again.
  if (m_state.minFrameCountInQueue < 1) {
    m_state.periodStartTime = now;
    m_state.minFrameCountInQueue = queued;
  } else {
    m_state.minFrameCountInQueue = std::min(m_state.minFrameCountInQueue, queued);
  }
  return now > m_state.periodStartTime + m_windowReduceDurTime ? CheckReduceWindow() : WindowChange::None;
}

RelaySmoothTimeFrame::WindowChange RelaySmoothTimeFrame::CheckReduceWindow() {
  // The spread is how far the queue swung. With a window of 5, a maximum of 5 and a minimum of 2
  // it is 3, and as 5 > 4 the window drops to 4; a minimum of 1 would keep it at 5.
  const int32_t spread = std::min(m_state.windowCount, m_state.maxFrameCountInQueue) - m_state.minFrameCountInQueue;
  const bool hasSlack = m_state.windowCount > std::max(1, spread + 1);
  if (hasSlack) --m_state.windowCount;

  if (++m_state.reduceChecks >= kReduceChecksPerPeriod) {
    m_state.minFrameCountInQueue = 0;
    m_state.maxFrameCountInQueue = 0;
    m_state.reduceChecks = 0;
  }
  return hasSlack ? WindowChange::Reduced : WindowChange::None;
}

}  // namespace BattleCore
