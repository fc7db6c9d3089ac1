// Challenge modes and ranked battles between players.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include "GameLogic/app/StandIn.h"

namespace net {
// Declared without their members, which is enough for the references and pointers below.
struct CSBroadcastNotifyRes;
struct CSNotifyXianYuanData;
}  // namespace net

namespace TzGame {

class WorldBossDataMgr : public BaseLogicSys<WorldBossDataMgr> {
 public:
  // Accepts the notice and does nothing with it, so the parameter has no name.
  void HandBossEvent(const net::CSBroadcastNotifyRes&) {}
};

// Callers have to test the pointer before they use it, since XianYuanData returns null.
class XianYuanDataMgr : public Singleton<XianYuanDataMgr> {
 public:
  // Null until the server has sent it.
  const net::CSNotifyXianYuanData* XianYuanData() const { return nullptr; }
};

// Each class passes itself to the base template and so gets a base type of its own, shared with no
// other manager.
class PvpSys : public BaseLogicSys<PvpSys> {};
class PvpDataMgr : public BaseLogicSys<PvpDataMgr> {};
class MiJingDataMgr : public BaseLogicSys<MiJingDataMgr> {};
class FiveElementCellarDataMgr : public BaseLogicSys<FiveElementCellarDataMgr> {};
class CustomBossDataMgr : public BaseLogicSys<CustomBossDataMgr> {};

// The same pattern on DataCenterModule: one separate base type for each class.
class PvpNetMsgMgr : public DataCenterModule<PvpNetMsgMgr> {};
class MiJingNetMgr : public DataCenterModule<MiJingNetMgr> {};
class CustomBossNetMgr : public DataCenterModule<CustomBossNetMgr> {};
class FiveElementCellarNetMgr : public DataCenterModule<FiveElementCellarNetMgr> {};
class ShouWeiShanJiNetMgr : public DataCenterModule<ShouWeiShanJiNetMgr> {};
class XianYuanNetMgr : public DataCenterModule<XianYuanNetMgr> {};

// The UI controllers, by contrast, derive from one common base that is no template.
class PvpUIController : public StandInUIController {};
class CustomBossUIController : public StandInUIController {};
class FiveElementCellarUIController : public StandInUIController {};
class XianYuanController : public StandInUIController {};

}  // namespace TzGame
