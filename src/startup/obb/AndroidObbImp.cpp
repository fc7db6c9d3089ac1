/*
 * Forwards each request to a manager object in the Android host, which does the downloading. Every
 * method gets that object through Manager, and the constructor announces the engine's activity to
 * it first. What comes back is checked or completed here: GetState maps unknown numbers to a
 * failure, and GetProgress keeps the last report.
 */
#include "startup/obb/AndroidObbImp.h"

#include "Engine/Host/HostBridge.h"
#include "QorProtoBase/BLogger.h"
#include "startup/host/QorLib.h"

namespace TzGame {

AndroidObbImp::AndroidObbImp() { CallHost(Manager(), "OnCreate", {QorLib::engineActivity()}); }

HostHandle AndroidObbImp::Manager() {
  HostHandle manager =
      m_manager.Get([] { return CallHostStatic<HostHandle>(HostBridge::FindClass(kHostClass), "Instance"); });
  // Warns on every call that finds no manager, not just the first, and still returns the null
  // handle.
  if (!manager) BLogger::Warning("Get Android java class failed: {0}", kHostClass);
  return manager;
}

std::string AndroidObbImp::GetMainObbFileName(int obbVer) {
  return CallHost<std::string>(Manager(), "GetMainObbFileName", {obbVer});
}

std::string AndroidObbImp::GetMainObbFilePath(int obbVer) {
  return CallHost<std::string>(Manager(), "GetMainObbFilePath", {obbVer});
}

int AndroidObbImp::StartDownLoadObb() { return CallHost<int32_t>(Manager(), "StartDownLoadObb"); }

void AndroidObbImp::ContinueDownLoadObb(MobileData mobileData) {
  CallHost(Manager(), "ContinueDownLoadObb", {mobileData == MobileData::Allow});
}

void AndroidObbImp::PauseDownload() { CallHost(Manager(), "PauseDownload"); }

ObbDownloadState AndroidObbImp::GetState() {
  const auto state = static_cast<ObbDownloadState>(CallHost<int32_t>(Manager(), "GetState"));
  // Accepts 1 to 19. A 0 is no state, since the states begin at 1, and so becomes STATE_FAILED.
  if (state >= ObbDownloadState::STATE_IDLE && state < ObbDownloadState::STATE_MAX) return state;
  BLogger::Warning("invalid android obb download state: {0}", static_cast<int>(state));
  return ObbDownloadState::STATE_FAILED;
}

std::string AndroidObbImp::GetStateString(ObbDownloadState state) {
  return CallHost<std::string>(Manager(), "GetStateString", {static_cast<int32_t>(state)});
}

ObbDownloadProgress AndroidObbImp::GetProgress() {
  const HostHandle manager = Manager();
  const bool haveProgress = CallHost<bool>(manager, "IsHaveProgress");
  // Without a new report the previous numbers stay, so the display doesn't fall back to zero.
  if (const HostHandle progress = haveProgress ? manager->Call<HostHandle>("GetProgress") : nullptr) {
    m_progress = {progress->Get<int64_t>("mOverallTotal"), progress->Get<int64_t>("mOverallProgress"),
                  progress->Get<int64_t>("mTimeRemaining"), progress->Get<float>("mCurrentSpeed")};
  }
  // The last report may stop short of the total, so a completed download is filled up to it.
  if (GetState() == ObbDownloadState::STATE_COMPLETED) m_progress.mOverallProgress = m_progress.mOverallTotal;
  return m_progress;
}

}  // namespace TzGame
