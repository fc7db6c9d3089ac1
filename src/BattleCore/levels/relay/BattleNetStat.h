// The traffic of a relay battle in one direction.
#pragma once

#include <algorithm>
#include <cstdint>

namespace BattleCore {

struct BattleNetStat {
  // Keeps the largest number of frames.
  void Reset() { *this = {.m_thisSecMaxFrameOnce = m_thisSecMaxFrameOnce}; }

  void ReportOnePkgFrameCount(int32_t frameCount) {
    m_thisSecMaxFrameOnce = std::max(m_thisSecMaxFrameOnce, frameCount);
  }

  void ReportDatagram(size_t bytes, double now) {
    if (m_totalSize == 0) m_startTime = now;
    const auto second = static_cast<int32_t>(now);
    if (second != m_thisSecTime) m_thisSecSize = 0;
    m_thisSecTime = second;
    m_thisSecSize += static_cast<int32_t>(bytes);
    m_totalSize += static_cast<int64_t>(bytes);
  }

  double m_startTime = 0;  // of the first datagram
  int64_t m_totalSize = 0;
  int32_t m_thisSecTime = 0;  // the second of the last datagram
  int32_t m_thisSecSize = 0;
  int32_t m_thisSecMaxFrameOnce = 0;
};

}  // namespace BattleCore
