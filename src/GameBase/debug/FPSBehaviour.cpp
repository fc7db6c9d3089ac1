/*
 * Counts frames and real time in OnUpdate, and a routine turns them into one line of text at
 * intervals. Refresh builds that line and its colour, then sets both counters back to zero, so
 * each rate covers only the time since the last refresh. Drawing merely shows the stored line.
 */
#include "GameBase/debug/FPSBehaviour.h"

#include <algorithm>

#include "Engine/Frame/Clock.h"
#include "Engine/Host/Device.h"
#include "Engine/Render/DebugWindows.h"
#include "Engine/Render/Quality.h"
#include "GameBase/services/DResources.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr float kShortestSampleSeconds = 0.01f;
constexpr float kPoorFrameRate = 20;
constexpr int kMostDecimals = 10;
constexpr uint64_t kBytesPerMebibyte = 1 << 20;
constexpr Color kGrey{0.5f, 0.5f, 0.5f, 1};
constexpr Color kRed{1, 0, 0, 1};

}  // namespace

// The level is read at each call, so the end of the text can be newer than the level inside the
// stored line.
std::string FPSBehaviour::ShownText() const { return Format("{0}/{1}", m_line, Quality::Current().level); }

void FPSBehaviour::OnUpdate() {
  // Unscaled time keeps slow motion from falsifying the rate.
  m_seconds += Clock::UnscaledDelta();
  ++m_frames;
}

void FPSBehaviour::OnDebugWindows() {
  DebugWindows::Window({.tint = m_color, .draggable = allowDrag}, startRect,
                       [this] { DebugWindows::CenteredLabel(ShownText()); });
}

Routine FPSBehaviour::RefreshForEver() {
  while (true) {
    // At the start hardly any time has been counted, and a rate from it would mean little.
    if (m_seconds < kShortestSampleSeconds) co_await NextFrame();
    Refresh();
    co_await Seconds(frequency);
  }
}

void FPSBehaviour::Refresh() {
  // 30 frames in 0.5 seconds give 60.
  const float rate = m_seconds > 0 ? static_cast<float>(m_frames) / m_seconds : 0;
  // One decimal builds the pattern "{0:F1}"; the clamp keeps a negative or huge setting out of it.
  const std::string rateText = Format("{0:F" + std::to_string(std::clamp(nbDecimal, 0, kMostDecimals)) + "}", rate);
  const std::string memory = Format("C{0}", Device::MemoryInUseBytes() / kBytesPerMebibyte);
  const std::string bundles =
      DResources::IsUseAssetBundle() ? Format("A({0})", DResources::GetAllAssetBundleCount()) : "";
  const std::string pools =
      Format("GP({0}-{1}-{2}-{3})", DResources::GetGoPoolObjectCount(), DResources::GetCacheResourceCount(),
             DResources::GetDelayFreeObjectCount(), DResources::GetFreedDelayCount());
  // The placeholders are not in the order of the arguments: {6}, the target frame rate, stands
  // inside the Q group.
  m_line = Format("{0}Q({1}-{2}-{6})M({3}){4}{5}{7}", rateText, Quality::Current().level, Quality::Current().vSyncCount,
                  memory, bundles, pools, Clock::TargetFrameRate(), m_customText);
  m_color = rate > kPoorFrameRate ? kGrey : kRed;
  m_seconds = 0;
  m_frames = 0;
}

}  // namespace TzGame
