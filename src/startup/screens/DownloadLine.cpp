/*
 * Turns byte counts and a start time into one line of text: done, total, whole percent and speed.
 * The speed is the average since the start, not the present rate.
 */
#include "startup/screens/DownloadLine.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Net/Network.h"
#include "GameNative/texts/StartupTextConfigMgr.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr int64_t kKilobyte = 1024;
constexpr int64_t kMegabyte = kKilobyte * kKilobyte;

}  // namespace

std::string GetDataSize(int64_t bytes) { return Format("{0:F3}M", static_cast<double>(bytes) / kMegabyte); }

std::string GetDownDataSize(int64_t bytes) {
  // Strictly more is needed to change the unit: 1024 gives "1024B", 1025 gives "1.00KB", and
  // 1048576 gives "1024.00KB".
  if (bytes > kMegabyte) return Format("{0:F2}M", static_cast<double>(bytes) / kMegabyte);
  if (bytes > kKilobyte) return Format("{0:F2}KB", static_cast<double>(bytes) / kKilobyte);
  return Format("{0}B", bytes);
}

std::string DownloadLine::ToString() const {
  const double seconds = beginTime ? Engine::Clock::Real() - *beginTime : 0;
  const bool isOnline = Engine::Network::GetReachability() != Engine::Reachability::None;
  // Offline, before the start or at zero seconds the speed is 0, which also avoids a division by
  // zero.
  const int64_t speed = isOnline && seconds > 0 ? Saturate<int64_t>(static_cast<double>(receivedBytes) / seconds) : 0;
  // Rounds down, so 999 of 1000 bytes is 99; a total of 0 gives 0.
  const int64_t percent = totalBytes > 0 ? doneBytes * 100 / totalBytes : 0;
  return StartupText(ID_STARTUP_TXT_DOWNINFO, GetDataSize(doneBytes), GetDataSize(totalBytes), percent,
                     GetDownDataSize(speed));
}

}  // namespace TzGame
