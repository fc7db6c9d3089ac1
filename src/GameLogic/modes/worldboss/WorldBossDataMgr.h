// The state of the world boss.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace net {
struct CSBroadcastNotifyRes;
struct CSNotifyWorldBossActTime;
}  // namespace net

namespace TzGame {

class WorldBossDataMgr : public BaseLogicSys<WorldBossDataMgr> {
 public:
  void HandBossEvent(const net::CSBroadcastNotifyRes&) {}
  void HandBossTime(const net::CSNotifyWorldBossActTime&) {}
};

}  // namespace TzGame
