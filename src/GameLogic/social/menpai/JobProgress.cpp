/*
 * Turns a job's start and length into a bar and a countdown by the server's clock.
 */
#include "GameLogic/social/menpai/JobProgress.h"

#include <algorithm>

namespace TzGame {

void JobProgress::Fill(uint32_t startTime, uint32_t seconds, TimeUtil::LeadingZeroUnits zeroUnits) {
  const DateFormatParam clock = {.mask = DateFormatParam::kHour | DateFormatParam::kMinute | DateFormatParam::kSecond,
                                 .strHour = ":",
                                 .strMin = ":"};
  // Signed arithmetic lets a start ahead of the clock clamp to 0 instead of wrapping. Start 1000,
  // length 60 and clock 1015 give 15 passed, a quarter of the bar and 45 seconds left.
  const int64_t passed = std::clamp<int64_t>(int64_t{TimeUtil::GetServerSeconds()} - startTime, 0, seconds);
  // A job without length counts as full, which also avoids dividing by zero.
  m_imgFill.fill(seconds == 0 ? 1 : static_cast<float>(passed) / static_cast<float>(seconds));
  m_textTime.text(TimeUtil::GetTimeLeftFormat(static_cast<uint32_t>(seconds - passed), clock, {}, zeroUnits));
}

}  // namespace TzGame
