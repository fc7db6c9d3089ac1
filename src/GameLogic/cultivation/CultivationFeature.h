// Martial arts, realms, meridians, pills, five-element tokens and the fight score.
// The classes written out here are stand-ins (see app/StandIn.h).
#pragma once

#include <vector>

#include "GameLogic/app/StandIn.h"
#include "GameLogic/cultivation/ActorAttrImpactMgr.h"

namespace net {
struct CSNotifyFiveElemTokenData;
struct CSNotifyWuXueData;
}  // namespace net

namespace ResDef {
struct WuXueBaseConfig;
}  // namespace ResDef

namespace TzGame {

class WuXueConfigMgr : public Singleton<WuXueConfigMgr> {
 public:
  // Every martial art, in table order.
  std::vector<const ResDef::WuXueBaseConfig*> GetWuXueBaseCfg() { return {}; }
};

class PlayerWuXueData {
 public:
  void UpdateWuXueData(const net::CSNotifyWuXueData&) {}
};

class WuXingLingData {
 public:
  void UpdateData(const net::CSNotifyFiveElemTokenData&) {}
};

class DanYaoDataMgr : public BaseLogicSys<DanYaoDataMgr> {};
class JingMaiSys : public BaseLogicSys<JingMaiSys> {};

class HeroStateNetMgr : public DataCenterModule<HeroStateNetMgr> {};
class DanYaoNetMgr : public DataCenterModule<DanYaoNetMgr> {};
class JingMaiNetMgr : public DataCenterModule<JingMaiNetMgr> {};
class WuXingLingNetMgr : public DataCenterModule<WuXingLingNetMgr> {};

class HeroStateUIController : public StandInUIController {};
class DuJieUIControll : public StandInUIController {};
class WuXueUIController : public StandInUIController {};
class JingMaiUIController : public StandInUIController {};
class WuXingLingUIController : public StandInUIController {};

}  // namespace TzGame
