// The state of the cave hunt: the round's cells and its chosen final prize, and what tasks, gifts and openings give.
#pragma once

#include <vector>

#include "GameProto/net/CSNotifyCaveTreasureCfg.h"
#include "GameProto/net/CSNotifyCaveTreasureData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class DongFuXunBaoDataMgr : public Singleton<DongFuXunBaoDataMgr> {
 public:
  void UpdataDongFuXunBaoCfg(const net::CSNotifyCaveTreasureCfg& config) { m_state.config = config; }
  void UpdataDongFuXunBaoData(const net::CSNotifyCaveTreasureData& data);
  void OnRoleLogout() { m_state = {}; }

  const net::CSNotifyCaveTreasureCfg& CsNotifDongFuXunBaoCfg() const { return m_state.config; }
  // The round, the openings, the keys held, and the state of cells, gifts, tasks and thresholds.
  const net::CSNotifyCaveTreasureData& Data() const { return m_state.data; }

  // Null for none, here and below.
  const net::CSCaveTreasurePoolDataEntry* FindOpenedCell(int cellId) const;
  // The prize in an opened cell.
  const net::CSBootyAwardItem* AwardOf(const net::CSCaveTreasurePoolDataEntry& cell) const;
  const net::CSCaveTreasurePoolCfgEntry* GetCaveTreasurePoolCfgEntryByPoolID(uint32_t poolId) const;
  // The chosen final prize.
  const net::CSBootyAwardItem* GetCSBootyAwardByPoolID() const;
  bool HasFinalPrizeCome() const;
  // With the final prize, all count as received.
  bool IsRewardReceived(uint32_t poolId) const;

  uint32_t BoughtGiftCount(uint32_t giftId) const;
  // Without data of its own, a task has not begun.
  net::CSCaveTreasureTaskDataEntry GetTaskDataById(uint32_t taskId) const;
  bool CanClaimTask(const net::CSCaveTreasureTaskCfgEntry& task) const;
  bool IsOpenCountClaimed(uint32_t openCount) const;
  bool CanClaimAnyOpenCount() const;

  bool RefreshRedPoint() const;
  bool CheckTabRedPoint(int tabId) const;
  // The server's own call, until the window has been opened.
  bool HasRedNode() const { return m_state.data.HasRedNode == 1; }

  // The final prize that was in force when the player last confirmed a choice.
  uint32_t LastFinalPoolId() const { return m_state.lastFinalPoolId; }
  void RememberFinalPool() { m_state.lastFinalPoolId = m_state.data.FinalPoolID; }

 private:
  struct State {
    net::CSNotifyCaveTreasureCfg config;
    net::CSNotifyCaveTreasureData data;
    uint32_t lastFinalPoolId = 0;
  };

  State m_state;
};

inline DongFuXunBaoDataMgr& CaveHunt() { return DongFuXunBaoDataMgr::Instance(); }

}  // namespace TzGame
