// Lotteries, wheels and treasure hunts.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include "GameLogic/app/StandIn.h"

namespace net {
// Declaring the message is enough here, because it is taken by reference and never read.
struct CSNotifyDuoBaoActPlayerData;
}  // namespace net

namespace TzGame {

// Both methods accept their calls and do nothing, so neither the login nor the player data changes
// any state here.
class SnatchTreasureDataMgr : public DataCenterModule<SnatchTreasureDataMgr> {
 public:
  void OnLoginData() {}
  void UpdateActPlayerData(const net::CSNotifyDuoBaoActPlayerData&) {}
};

// Each class names itself as the argument of its base template. That makes every base a type of
// its own, so static members of the template aren't shared between the classes.
class LuckWheelDataMgr : public BaseLogicSys<LuckWheelDataMgr> {};
class XianJunBaoKuDataMgr : public BaseLogicSys<XianJunBaoKuDataMgr> {};
class MysticalTreasureDataMgr : public BaseLogicSys<MysticalTreasureDataMgr> {};

class LuckWheelNetMgr : public DataCenterModule<LuckWheelNetMgr> {};
class XiaKeXingDataMgr : public DataCenterModule<XiaKeXingDataMgr> {};
class XianJunBaoKuNetMgr : public DataCenterModule<XianJunBaoKuNetMgr> {};
class SnatchTreasureNetMgr : public DataCenterModule<SnatchTreasureNetMgr> {};
class MysticalTreasureNetMgr : public DataCenterModule<MysticalTreasureNetMgr> {};
class DongFuXunBaoNetMgr : public DataCenterModule<DongFuXunBaoNetMgr> {};
class TreasureHuntTravelNetMgr : public DataCenterModule<TreasureHuntTravelNetMgr> {};
class YongPanNetMgr : public DataCenterModule<YongPanNetMgr> {};

// The controllers share one plain base instead of a template and add nothing to it, so they differ
// in type alone.
class LuckWheelUIController : public StandInUIController {};
class XiaKeXingUIController : public StandInUIController {};
class SnatchTreasureUIController : public StandInUIController {};
class MysticalTreasureMainUIController : public StandInUIController {};
class TimeLuckActUIController : public StandInUIController {};
class DongFuXunBaoUIController : public StandInUIController {};

}  // namespace TzGame
