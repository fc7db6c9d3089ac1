/*
 * Tells whether the daily gift is on: its function must be unlocked, and the festival's activity
 * must be listed and not over. Whether today's gift is known or bought plays no part here.
 */
#include "GameLogic/welfare/offers/DailyBuyGiftData.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/role/FuncOpenMgr.h"

namespace TzGame {

bool DailyBuyGiftData::CheckDailyBuyGiftOpen() const {
  if (!FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_DAILY_GIFT_BUT)) return false;
  const auto* festival =
      ActivityDataMgr::Instance().GetActivityEntry(ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_ACTIVITY_GIFT);
  // In the second of EndTime the gift is already closed.
  return festival != nullptr && std::cmp_less(TimeUtil::GetServerSeconds(), festival->EndTime);
}

}  // namespace TzGame
