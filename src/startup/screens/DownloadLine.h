// The line that tells how far a download has come and how fast it runs.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace TzGame {

// "1.500M"
std::string GetDataSize(int64_t bytes);
// "1024B", "1.00KB", "1.00M"
std::string GetDownDataSize(int64_t bytes);

struct DownloadLine {
  std::string ToString() const;

  int64_t totalBytes = 0;
  int64_t doneBytes = 0;
  int64_t receivedBytes = 0;             // what the speed is made from
  std::optional<double> beginTime = {};  // on the real clock
};

}  // namespace TzGame
