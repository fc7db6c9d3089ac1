/*
 * Decides on each update how many ticks the battle runs. While the client reports that its trace
 * is ready, ticks run as fast as frames allow, up to a limit per update; otherwise the smoothing
 * window paces them. Both ways go through RunTick, which also gathers the times that RealFps turns
 * into a rate.
 */
#include "BattleCore/levels/relay/BattleRelayStep.h"

#include <utility>

#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/IBattleCoreDriver.h"
#include "BattleCore/levels/relay/BattleClient.h"
#include "BattleCore/levels/relay/RelayFrameDataSet.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

constexpr int32_t kMaxRunFrameOnTraceReady = 50;
constexpr double kShortestMeasurableTime = 0.001;
constexpr double kRateMeasuringTime = 0.2;

}  // namespace

void BattleRelayStep::OnInit() { m_smoothFrame.BindSource(Context().fps, m_relaySource); }

void BattleRelayStep::UpdateStep() {
  if (!IsBattleStarted()) return;
  const bool wasCatchingUp = std::exchange(m_traceReady, m_client.IsTraceReady());
  if (m_traceReady) return CatchUp();
  // The window and schedule date from before the catch-up, so pacing starts afresh with a window
  // of one frame.
  if (wasCatchingUp) m_smoothFrame.ResetWindow();
  RunPaced();
}

void BattleRelayStep::CatchUp() {
  // The limit keeps a long backlog from holding the host in a single update; the rest follows in
  // the next ones.
  for (int32_t ticks = 0; ticks < kMaxRunFrameOnTraceReady; ++ticks) {
    if (!m_relaySource.CanRunNextFrame(CurrFrameId() + 1)) return;
    RunTick();
  }
}

void BattleRelayStep::RunPaced() {
  const int32_t engineFrameCount = BattleContext::Driver().GetEngineFrameCount();
  bool windowReduced = false;
  int32_t ticks = 0;
  while (IsBattleStarted() && m_smoothFrame.CanRunNextFrame(CurrFrameId() + 1, engineFrameCount, windowReduced)) {
    RunTick();
    ++ticks;
  }
  // A reduced window explains an extra tick: when it drops from 3 to 2 with 3 frames queued, the
  // first tick leaves 2, which is still a whole window.
  if (ticks < 2 || windowReduced) return;
  BLogger::Error("relay run too many frame: {0}, RealFps:{1}, SmoothWindow:{2}, FrameCountInQueue:{3} CurrFrame:{4} ",
                 ticks, RealFps(), SmoothWindowCount(), m_relaySource.FrameCountInQueue(), CurrFrameId());
}

void BattleRelayStep::RunTick() {
  StepNext();
  const double now = BattleContext::Driver().GetEngineRealTime();
  // The first tick has no predecessor to measure from, so it just leaves its time.
  if (m_statPrevFrameTime > kShortestMeasurableTime) {
    ++m_rate.ticks;
    m_rate.seconds += now - m_statPrevFrameTime;
  }
  m_statPrevFrameTime = now;
}

float BattleRelayStep::RealFps() const {
  // 7 ticks in 0.25 seconds give 28, and as that exceeds 0.2 seconds, the sums restart while the
  // rate is kept for readers that come too early.
  if (m_rate.seconds > kShortestMeasurableTime) m_rate.lastRate = static_cast<int32_t>(m_rate.ticks / m_rate.seconds);
  if (m_rate.seconds > kRateMeasuringTime) m_rate = {.lastRate = m_rate.lastRate};
  return static_cast<float>(m_rate.lastRate);
}

}  // namespace BattleCore
