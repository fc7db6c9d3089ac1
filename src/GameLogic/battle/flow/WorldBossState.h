// The world boss as the server last pushed it, and the role's fights against it today. BattleSys::WorldBoss() has it.
#pragma once

#include "GameProto/net/CSNotifyPlayerWorldBossData.h"
#include "GameProto/net/CSNotifyWorldBossData.h"
#include "GameProto/net/WorldBossStatus.h"

namespace TzGame {

class WorldBossState {
 public:
  // Also passes the boss's health into the running battle.
  void HandWorldBossData(const net::CSNotifyWorldBossData& bosses);
  void HandPlayerData(const net::CSNotifyPlayerWorldBossData& fights);

  net::WorldBossStatus CurWorldBossStatus() const { return static_cast<net::WorldBossStatus>(m_bosses.Status); }
  int CurWorldBossID() const { return m_bosses.BossID; }
  // Counted from 1.
  int CurWorldBossStage() const { return m_bosses.CurrStage; }
  // The boss that the world has reached, and the one of the stage being fought; null when there is none.
  const net::CSWorldBossDataEntry* CurWorldBossData() const { return BossAt(m_bosses.CurrStage); }
  const net::CSWorldBossDataEntry* CurWorldBossDataInLevel() const;
  bool IsKillAllBoss() const;

  const net::CSNotifyPlayerWorldBossData& Fights() const { return m_fights; }
  int LeftFightCount() const;
  // The red point of the entrance.
  bool IsEnterWorldBoss() const;

 private:
  const net::CSWorldBossDataEntry* BossAt(int stage) const;

  net::CSNotifyWorldBossData m_bosses;
  net::CSNotifyPlayerWorldBossData m_fights;
};

}  // namespace TzGame
