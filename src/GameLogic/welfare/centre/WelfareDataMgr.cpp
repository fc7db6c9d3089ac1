#include "GameLogic/welfare/centre/WelfareDataMgr.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"

namespace TzGame {

bool WelfareDataMgr::IsShieldCharge() const {
  constexpr int kShieldedPackage = 2;
  return ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_SHIELD_CHARGE) &&
         DQorLib::GetPackageID() == kShieldedPackage;
}

}  // namespace TzGame
