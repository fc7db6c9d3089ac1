// Holiday, festival and theme events.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include "GameLogic/app/StandIn.h"

namespace TzGame {

// Gives the holiday, fireworks and theme events managers and window controllers that other code
// can name, with no state or behaviour written here. Two of the managers also have an OnLoginData
// with an empty body, so calling it on them does nothing. Whatever else the classes can do comes
// from their bases: the managers pass themselves as the template argument, so that the base works
// with the concrete type, while the controllers simply derive from StandInUIController.
class FireworksDataMgr : public BaseLogicSys<FireworksDataMgr> {
 public:
  void OnLoginData() {}
};

class YYBActNetMgr : public DataCenterModule<YYBActNetMgr> {
 public:
  void OnLoginData() {}
};

class ZhaoCaiActDataMgr : public BaseLogicSys<ZhaoCaiActDataMgr> {};

class FireworksNetMgr : public DataCenterModule<FireworksNetMgr> {};
class ZhaoCaiActNetMgr : public DataCenterModule<ZhaoCaiActNetMgr> {};
class HolidayActNetMgr : public DataCenterModule<HolidayActNetMgr> {};
class SpringActivityNetMgr : public DataCenterModule<SpringActivityNetMgr> {};
class ImmortalCelebrationNetMgr : public DataCenterModule<ImmortalCelebrationNetMgr> {};
class ImmortalCelebrationDataMgr : public DataCenterModule<ImmortalCelebrationDataMgr> {};
class XianYuHuiKuiNetMgr : public DataCenterModule<XianYuHuiKuiNetMgr> {};
class ThemeActivityNetMgr : public DataCenterModule<ThemeActivityNetMgr> {};

class CorvathActUIController : public StandInUIController {};
class FireworksUIController : public StandInUIController {};
class YYBActUIController : public StandInUIController {};
class WeChatShareActUIController : public StandInUIController {};
class HolidayActUIController : public StandInUIController {};
class SpringActivityUIController : public StandInUIController {};
class ImmortalCelebrationUIController : public StandInUIController {};
class ThemeActController : public StandInUIController {};

}  // namespace TzGame
