/*
 * Sends the requests that follow a login and answers whether recharging is shielded. The sign-in
 * is asked for in any case, the others only while their activity is open. Nothing waits here for
 * an answer: WelfareNetMgr's handlers put it into the activity's state.
 */
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameProto/net/CSCustomBagDataReq.h"
#include "GameProto/net/CSDiamondDiyDataReq.h"
#include "GameProto/net/CSGetDailySignActDataReq.h"
#include "GameProto/net/CumulativeChargeMessages.h"

namespace TzGame {

using enum ResDef::ActivityType;

void WelfareDataMgr::OnLoginData() {
  Tell(net::CSGetDailySignActDataReq{});
  const ActivityDataMgr& activities = ActivityDataMgr::Instance();
  if (activities.IsActivtyOpen(ACTIVITY_TYPE_CHARGE_GIFT)) {
    Tell(net::CSGetCumuChargeConfReq{});
    Tell(net::CSGetCumuChargeDataReq{});
  }
  if (activities.IsActivtyOpen(ACTIVITY_TYPE_CUSTOM_BAG)) Tell(net::CSCustomBagDataReq{});
  if (activities.IsActivtyOpen(ACTIVITY_TYPE_PERSON_DIAMOND_DIY)) Ask(net::CSDiamondDiyDataReq{});
}

bool WelfareDataMgr::IsShieldCharge() const {
  constexpr int kShieldedPackage = 2;
  // Both must hold: other packages go on offering recharge while the activity is open.
  return ActivityDataMgr::Instance().IsActivtyOpen(ACTIVITY_TYPE_SHIELD_CHARGE) &&
         DQorLib::GetPackageID() == kShieldedPackage;
}

}  // namespace TzGame
