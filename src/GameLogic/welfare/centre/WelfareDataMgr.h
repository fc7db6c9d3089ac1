// Owns the state of the welfare's activities: WelfareDataMgr::Instance().TotalCharge.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"
#include "GameLogic/welfare/centre/WelfareActivities.h"

namespace TzGame {

class WelfareDataMgr : public BaseLogicSys<WelfareDataMgr>, public WelfareActivities {
 public:
  // Asks for what the server does not tell by itself. The list of open activities has come by then.
  void OnLoginData() override;
  void OnRoleLogout() override { static_cast<WelfareActivities&>(*this) = {}; }

  // Recharge must not be offered.
  bool IsShieldCharge() const;

  // Set before the guide starts: the first recharge is not offered on the first sight of the home screen.
  bool ForceHideFirstTime = false;
};

}  // namespace TzGame
