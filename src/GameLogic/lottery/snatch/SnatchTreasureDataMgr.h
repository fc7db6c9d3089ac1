// The state of the snatch lottery: the treasures on offer, their running rounds, and the records of those drawn.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/SnatchTreasureMessages.h"

namespace TzGame {

// A treasure's rounds are counted on for ever; a player reads them within its cycle.
struct SnatchRound {
  uint32_t inCycle = 0;  // from 1
  uint32_t left = 0;
};

class SnatchTreasureDataMgr : public DataCenterModule<SnatchTreasureDataMgr> {
 public:
  // Called after each login of a role.
  void OnLoginData() override;
  void OnRoleLogout() override { m_state = {}; }

  void UpdateActCfg(const net::CSNotifyDuoBaoActCfg& config);
  void UpdateActData(const net::CSNotifyDuoBaoActData& data);
  void UpdateActPlayerData(const net::CSNotifyDuoBaoActPlayerData& data);
  void UpdateActPlayerRecord(const net::CSNotifyDuoBaoActPlayerRecord& records);
  void UpdateActSvrRecord(const net::CSNotifyDuoBaoActRecord& records);

  // Null for a treasure that is not there.
  const net::CSDuoBaoActCfgEntry* GetActCfgEntry(uint32_t cellId) const;
  const net::CSDuoBaoActCellDataEntry* GetCurCellDataEntry(uint32_t cellId) const;
  const net::CSBootyAwardItem* PrizeOf(uint32_t cellId) const;
  // Without a configuration the round is the last of its cycle, and one ticket fills it.
  SnatchRound RoundOf(uint32_t cellId, uint32_t round) const;
  uint32_t TotalTicketsOf(uint32_t cellId) const;

  const List<net::CSDuoBaoActCellDataEntry>& GetCurCellDataEntries() const { return m_state.data.CurrCellDataList; }
  const List<int32_t>& GetNextCellIdList() const { return m_state.data.NextCellIdList; }
  // A coming treasure is among them only if it was configured when its data came.
  const net::CSBootyAwardList& GetNextCellAwardList() const { return m_state.nextAwards; }
  // Records that wait for their draw come first.
  const List<net::CsDuoBaoPlayerRecordEntry>& GetPlayerRecordEntries() const { return m_state.ownRecords.RecordList; }
  const List<net::CsDuoBaoRecordEntry>& GetSvrRecordEntries() const { return m_state.allRecords.RecordList; }

  uint32_t ChargeToTicket() const { return m_state.config.RmbToTicket; }
  uint32_t ConsumToTicket() const { return m_state.config.DiamondToTicket; }
  uint32_t GetSnatchTreasureToFetchTicket() const { return m_state.ticketsToFetch; }
  bool CheckCanOperate() const { return m_state.ticketsToFetch != 0; }

 private:
  struct State {
    net::CSNotifyDuoBaoActCfg config;
    net::CSNotifyDuoBaoActData data;
    net::CSBootyAwardList nextAwards;
    net::CSNotifyDuoBaoActPlayerRecord ownRecords;
    net::CSNotifyDuoBaoActRecord allRecords;
    uint32_t ticketsToFetch = 0;
  };

  State m_state;
};

inline SnatchTreasureDataMgr& Snatch() { return SnatchTreasureDataMgr::Instance(); }

}  // namespace TzGame
