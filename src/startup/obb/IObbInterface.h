// A downloader of the main expansion file (OBB), which some builds split off from their package.
#pragma once

#include <cstdint>
#include <string>

#include "QorProtoBase/NamedEnum.h"

namespace TzGame {

enum ObbStartStatus { NO_DOWNLOAD_REQUIRED = 0, DOWNLOAD_REQUIRED = 2 };

NAMED_ENUM(ObbDownloadState, int, STATE_IDLE = 1, STATE_FETCHING_URL, STATE_CONNECTING, STATE_DOWNLOADING,
           STATE_COMPLETED, STATE_PAUSED_NETWORK_UNAVAILABLE, STATE_PAUSED_BY_REQUEST,
           STATE_PAUSED_WIFI_DISABLED_NEED_CELLULAR_PERMISSION, STATE_PAUSED_NEED_CELLULAR_PERMISSION,
           STATE_PAUSED_WIFI_DISABLED, STATE_PAUSED_NEED_WIFI, STATE_PAUSED_ROAMING, STATE_PAUSED_NETWORK_SETUP_FAILURE,
           STATE_PAUSED_SDCARD_UNAVAILABLE, STATE_FAILED_FETCHING_URL = 16, STATE_FAILED_SDCARD_FULL,
           STATE_FAILED_CANCELED, STATE_FAILED, STATE_MAX);

struct ObbDownloadProgress {
  int64_t mOverallTotal = 0;     // bytes
  int64_t mOverallProgress = 0;  // bytes
  int64_t mTimeRemaining = 0;    // these two in the downloader's own units
  float mCurrentSpeed = 0;
};

enum class MobileData { Avoid, Allow };

class IObbInterface {
 public:
  virtual ~IObbInterface() = default;

  virtual std::string GetMainObbFileName(int obbVer) = 0;
  virtual std::string GetMainObbFilePath(int obbVer) = 0;
  // Answers an ObbStartStatus.
  virtual int StartDownLoadObb() = 0;
  virtual void ContinueDownLoadObb(MobileData mobileData) = 0;
  virtual void PauseDownload() = 0;
  virtual ObbDownloadState GetState() = 0;
  // For the player.
  virtual std::string GetStateString(ObbDownloadState state) = 0;
  virtual ObbDownloadProgress GetProgress() = 0;
};

}  // namespace TzGame
