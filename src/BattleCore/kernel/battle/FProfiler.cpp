/*
 * Measures the time between a begin and an end call and logs it. There is one global name and
 * start time, so traces cannot nest: a second begin replaces the first.
 */
#include "BattleCore/kernel/battle/FProfiler.h"

#include <chrono>
#include <string>

#include "QorProtoBase/BLogger.h"

namespace BattleCore::FProfiler {
namespace {

using Clock = std::chrono::steady_clock;

bool g_enableTraceTime = false;
std::string g_currTraceName;
Clock::time_point g_currTraceStartTime;

}  // namespace

void EnableTraceTime(bool enable) { g_enableTraceTime = enable; }

void BeginTraceTime(std::string_view name) {
  if (!g_enableTraceTime) return;
  g_currTraceName = name;
  g_currTraceStartTime = Clock::now();
}

void EndTraceTime() {
  if (!g_enableTraceTime) return;
  // Cut to whole milliseconds but logged in seconds: 1234.9 ms appears as 1.234.
  const auto elapsed = std::chrono::duration_cast<std::chrono::milliseconds>(Clock::now() - g_currTraceStartTime);
  BLogger::Info("trace[{0}] used time:{1}", g_currTraceName, std::chrono::duration<float>(elapsed).count());
}

}  // namespace BattleCore::FProfiler
