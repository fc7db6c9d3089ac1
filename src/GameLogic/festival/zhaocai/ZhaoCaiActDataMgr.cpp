/*
 * Tells from the state the server last pushed whether the event's red point is due.
 */
#include "GameLogic/festival/zhaocai/ZhaoCaiActDataMgr.h"

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/role/Cost.h"

namespace TzGame {

bool ZhaoCaiActDataMgr::isNeedRedPoint() const {
  const net::CSNotifyZhaoCaiActData* data = CurActData();
  // The null test must come before the reads through data.
  return ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_ZHAOCAI) && data != nullptr &&
         data->IsAllDangWeiFinished == 0 && data->CumuMoneyNum >= data->RequiredChargeMoney &&
         Cost::Money(data->MoneyType, data->MoneyCnt).IsMet();
}

}  // namespace TzGame
