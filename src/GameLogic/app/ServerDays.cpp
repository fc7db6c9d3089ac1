/*
 * Shifts both times to the server's wall clock, so that plain 86400-second days break at its
 * midnights.
 */
#include "GameLogic/app/ServerDays.h"

#include "GameLogic/app/TimeUtil.h"

namespace TzGame::TimeUtil {

uint32_t ServerDaysFromNow(uint32_t utcTime) {
  return CalcDiffDay(static_cast<uint32_t>(UTCToSvrLocalSec(utcTime)), static_cast<uint32_t>(GetSvrLocalSec()), 0);
}

}  // namespace TzGame::TimeUtil
