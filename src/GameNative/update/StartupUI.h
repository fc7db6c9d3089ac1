// The screen on which preparation and update show their progress.
#pragma once

#include <cstdint>
#include <string>

namespace TzGame {

class StartupUI {
 public:
  virtual ~StartupUI() = default;

  virtual void ShowText(const std::string& title) = 0;
  virtual void SetProgress(int64_t curValue, int64_t maxValue) = 0;
  virtual void ShowProgressBar(bool show) = 0;

  // The download line: bytes done of the total, and the speed, which counts only bytes that were really received.
  virtual void InitDownInfo(int64_t totalBytes) = 0;
  virtual void ShowDownInfo(int64_t doneBytes, int64_t newlyReceivedBytes) = 0;
  // Starts the clock for the speed and refreshes the line once a second, until ClearDownInfo.
  virtual void BeginDownload() = 0;
  virtual void ClearDownInfo() = 0;
};

}  // namespace TzGame
