// The custom bosses: what the server says of them, what the player adds to them, and what his day has brought.
#pragma once

#include <map>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSGetCustomBossRecordRes.h"
#include "GameProto/net/CSNotifyCustomBossData.h"
#include "GameProto/net/CSNotifyCustomBossPlayerData.h"

namespace TzGame {

class CustomBossDataMgr : public BaseLogicSys<CustomBossDataMgr> {
 public:
  // Kept on this device.
  int CurSelectBossID() const;
  void SelectBoss(int bossId);

  void HandBossData(const net::CSNotifyCustomBossData& bosses);
  void HandCustomBossPlayerData(const net::CSNotifyCustomBossPlayerData& today);
  void HandbattleHistory(const net::CSGetCustomBossRecordRes& history);

  // Null until the server has sent it.
  const net::CSCustomBossEntry* GetBossData(uint32_t bossId) const;
  const std::vector<net::CsCustomBossGlobalRecord>& GetBossBattleHistory() const { return m_state.history; }
  int BestHardPointToday() const { return static_cast<int>(m_state.today.BestHardPointToday); }
  bool IsGetAwarded(int hardPoint) const;
  // Whether an award is reached and not taken.
  bool IsCanGetAll() const;

  // In the order of choosing. They last until the logout.
  const std::vector<int>& GetCurBossSelectBuffs(int bossId) const;
  bool GetBuffIsSelect(int bossId, int buffId) const;
  void AddBossBuff(int bossId, int buffId);
  void AddBossALLBuff(int bossId);
  void RemoveBossBuff(int bossId, int buffId);
  void RemoveBossAllBuff(int bossId);

  // Sends the boss with his buffs; then the fight begins.
  void ReqBossBufComfire() const;

  void OnRoleLogout() override { m_state = {}; }

 private:
  struct State {
    std::map<uint32_t, net::CSCustomBossEntry> bosses;
    std::map<int, std::vector<int>> chosenBuffs;
    net::CSNotifyCustomBossPlayerData today;
    std::vector<net::CsCustomBossGlobalRecord> history;
  };

  State m_state;
};

}  // namespace TzGame
