// The role's wings, as the server last told them. They grow as the mount does.
#pragma once

#include "GameLogic/common/growth/WornGrowth.h"
#include "QorProtoBase/Singleton.h"

namespace net {
struct CSNotifyHorseIsEquip;
struct CSWingData;
}  // namespace net

namespace TzGame {

class WingDataMgr : public Singleton<WingDataMgr>, public WornGrowth {
 public:
  WingDataMgr();

  void HandWingData(const net::CSWingData& push);
  void HandWingIsEquip(const net::CSNotifyHorseIsEquip& push);
  void OnRoleLogout() { m_state = {}; }

  // What others see on him: 0 while he does not wear them.
  uint32_t WornFashionId() const { return IsWorn() ? CurFashionId() : 0; }
};

}  // namespace TzGame
