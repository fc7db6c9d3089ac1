/*
 * Raises the red point while the day's free bundle is still unclaimed and the activity is open.
 */
#include "GameLogic/welfare/value/DailySuperValueGiftData.h"

#include "GameLogic/common/activity/ActivityDataMgr.h"

namespace TzGame {

bool DailySuperValueGiftData::CheckDailySuperValueGiftRed() const {
  constexpr auto kActivity = ResDef::ActivityType::ACTIVITY_TYPE_DAILY_SUPER_VALUE_GIFT;
  return CanTakeFree() && ActivityDataMgr::Instance().IsActivtyOpen(kActivity);
}

}  // namespace TzGame
