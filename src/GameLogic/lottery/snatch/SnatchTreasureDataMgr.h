// The state of the snatch lottery.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace net {
struct CSNotifyDuoBaoActPlayerData;
}  // namespace net

namespace TzGame {

class SnatchTreasureDataMgr : public DataCenterModule<SnatchTreasureDataMgr> {
 public:
  void OnLoginData() {}
  void UpdateActPlayerData(const net::CSNotifyDuoBaoActPlayerData&) {}

  bool CheckCanOperate() const { return false; }
};

}  // namespace TzGame
