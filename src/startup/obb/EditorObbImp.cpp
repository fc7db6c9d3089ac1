/*
 * Plays a download by the clock, without any transfer. Time moves it on only inside GetState, so
 * GetProgress gives the numbers of the latest GetState call.
 */
#include "startup/obb/EditorObbImp.h"

#include "Engine/Frame/Clock.h"
#include "QorProtoBase/Numbers.h"

namespace TzGame {
namespace {

constexpr int kPhaseSeconds = 5;
constexpr int64_t kTotalBytes = 10'000'000;
constexpr float kSpeed = 100;

}  // namespace

int EditorObbImp::StartDownLoadObb() {
  StartSimulation(ObbDownloadState::STATE_CONNECTING);
  return DOWNLOAD_REQUIRED;
}

void EditorObbImp::ContinueDownLoadObb(MobileData /*mobileData*/) {
  StartSimulation(ObbDownloadState::STATE_DOWNLOADING);
}

// Clears the progress as well as the clock, so continuing after a pause begins again at zero.
void EditorObbImp::StartSimulation(ObbDownloadState state) {
  m_state = state;
  m_progress = {.mOverallTotal = kTotalBytes, .mCurrentSpeed = kSpeed};
  m_simStartTime = Engine::Clock::Now();
}

ObbDownloadState EditorObbImp::GetState() {
  const double elapsed = Engine::Clock::Now() - m_simStartTime;
  if (m_state == ObbDownloadState::STATE_CONNECTING && elapsed > kPhaseSeconds) {
    StartSimulation(ObbDownloadState::STATE_DOWNLOADING);
  } else if (m_state == ObbDownloadState::STATE_DOWNLOADING) {
    // 10,000,000 bytes over 5 seconds make 2,000,000 a second: after 2.5 seconds it stands at
    // 5,000,000.
    m_progress.mOverallProgress = Saturate<int64_t>(elapsed * (kTotalBytes / kPhaseSeconds));
    if (m_progress.mOverallProgress > kTotalBytes) {
      m_progress.mOverallProgress = kTotalBytes;
      m_state = ObbDownloadState::STATE_COMPLETED;
    }
  }
  return m_state;
}

}  // namespace TzGame
