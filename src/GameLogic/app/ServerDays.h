// Counts calendar days as the server's wall clock does.
#pragma once

#include <cstdint>

namespace TzGame::TimeUtil {

// The midnights between now and that time, which may be past. 0 is today.
uint32_t ServerDaysFromNow(uint32_t utcTime);
// Whether today is the last day of what ends then. An end at midnight belongs to the day before.
inline bool EndsToday(uint32_t utcEndTime) { return ServerDaysFromNow(utcEndTime - 1) == 0; }

}  // namespace TzGame::TimeUtil
