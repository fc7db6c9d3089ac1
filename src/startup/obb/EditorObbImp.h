// A simulated download, for looking at the download screen without a host: five seconds connecting, five downloading.
#pragma once

#include "startup/obb/EmptyObbImp.h"

namespace TzGame {

class EditorObbImp : public EmptyObbImp {
 public:
  int StartDownLoadObb() override;
  void ContinueDownLoadObb(MobileData mobileData) override;
  void PauseDownload() override { m_state = ObbDownloadState::STATE_PAUSED_BY_REQUEST; }
  ObbDownloadState GetState() override;
  std::string GetStateString(ObbDownloadState state) override { return std::string(EnumName(state)); }
  ObbDownloadProgress GetProgress() override { return m_progress; }

 private:
  void StartSimulation(ObbDownloadState state);

  ObbDownloadState m_state{};
  ObbDownloadProgress m_progress;
  double m_simStartTime = 0;
};

}  // namespace TzGame
