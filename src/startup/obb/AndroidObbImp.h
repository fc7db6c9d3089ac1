// The expansion-file downloader of the Android host application.
#pragma once

#include "startup/host/HostCalls.h"
#include "startup/obb/IObbInterface.h"

namespace TzGame {

class AndroidObbImp : public IObbInterface {
 public:
  static constexpr const char* kHostClass = "com.qorwin.obb.ObbMgr";

  AndroidObbImp();

  std::string GetMainObbFileName(int obbVer) override;
  std::string GetMainObbFilePath(int obbVer) override;
  int StartDownLoadObb() override;
  void ContinueDownLoadObb(MobileData mobileData) override;
  void PauseDownload() override;
  ObbDownloadState GetState() override;
  std::string GetStateString(ObbDownloadState state) override;
  ObbDownloadProgress GetProgress() override;

 private:
  HostHandle Manager();

  KeptHostObject m_manager;
  ObbDownloadProgress m_progress;  // the last that the host reported
};

}  // namespace TzGame
