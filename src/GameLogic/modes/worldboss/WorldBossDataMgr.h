// The news of the world boss, and the hours in which it can be fought. BattleSys::WorldBoss() has the boss itself.
#pragma once

#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"
#include "GameProto/net/CSNotifyWorldBossActTime.h"

namespace TzGame {

class WorldBossDataMgr : public BaseLogicSys<WorldBossDataMgr> {
 public:
  bool OnInit() override;
  void OnRoleLogout() override { m_bossEvents.clear(); }

  void HandBossEvent(const net::CSBroadcastNotifyRes& news);
  void HandBossTime(const net::CSNotifyWorldBossActTime& hours) { m_worldBossActTime = hours; }

  // The oldest first; none from before the activity's last end.
  const std::vector<net::CSBroadcastNotifyRes>& BossEventDatas() const { return m_bossEvents; }
  const net::CSNotifyWorldBossActTime& WorldBossActTime() const { return m_worldBossActTime; }

 private:
  void ClearBossEventDatas();

  std::vector<net::CSBroadcastNotifyRes> m_bossEvents;
  net::CSNotifyWorldBossActTime m_worldBossActTime;
};

}  // namespace TzGame
