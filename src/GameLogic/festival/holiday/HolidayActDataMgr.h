// The state of holiday events.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSNotifyFestActCfg;
}  // namespace net

namespace TzGame {

class HolidayActDataMgr : public Singleton<HolidayActDataMgr> {
 public:
  bool IsHavaDoneActive() const { return false; }
  bool CheckLianXuRedNode() const { return false; }
  bool IsNeedLevelLimitGiftRed() const { return false; }
  bool CheckCanGetFestivalExchange() const { return false; }
  bool CheckIsCanGetChargeEntry() const { return false; }
  const net::CSNotifyFestActCfg* FestActCfg() const { return nullptr; }
};

}  // namespace TzGame
