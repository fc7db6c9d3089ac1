// Welfare, sign-in, achievements and the open state of all activities.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include "GameLogic/app/StandIn.h"
#include "GameLogic/net/CSMsgDelegate.h"
#include "GameLogic/welfare/ActivityDataMgr.h"

namespace TzGame {

class WelfareDataMgr : public BaseLogicSys<WelfareDataMgr> {
 public:
  // Recharge must not be offered.
  bool IsShieldCharge() const { return false; }
  void OnLoginData() {}

  // Set before the guide starts.
  bool ForceHideFirstTime = false;
};

class AchieveNetMgr : public Singleton<AchieveNetMgr> {
 public:
  void RegCmdHandle() {}
};

class SevenDayHappyDataMgr : public BaseLogicSys<SevenDayHappyDataMgr> {};

class WelfareNetMgr : public DataCenterModule<WelfareNetMgr> {};
class PingLunActNetMgr : public DataCenterModule<PingLunActNetMgr> {};
class BindAccountActNetMgr : public DataCenterModule<BindAccountActNetMgr> {};

class AchieveUIController : public StandInUIController {};
class WelfareUIController : public StandInUIController {};

}  // namespace TzGame
