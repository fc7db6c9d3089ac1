// The downloader of a build that has no expansion file.
#pragma once

#include "startup/obb/IObbInterface.h"

namespace TzGame {

class EmptyObbImp : public IObbInterface {
 public:
  std::string GetMainObbFileName(int /*obbVer*/) override { return ""; }
  std::string GetMainObbFilePath(int /*obbVer*/) override { return ""; }
  int StartDownLoadObb() override { return -1; }
  void ContinueDownLoadObb(MobileData /*mobileData*/) override {}
  void PauseDownload() override {}
  ObbDownloadState GetState() override { return ObbDownloadState::STATE_IDLE; }
  std::string GetStateString(ObbDownloadState /*state*/) override { return ""; }
  ObbDownloadProgress GetProgress() override { return {}; }
};

}  // namespace TzGame
