// The state of the ZhaoCai event: the tier at which the role may put money in, the tiers' odds, and the latest wins.
#pragma once

#include <optional>
#include <vector>

#include "GameLogic/app/BaseLogicSys.h"
#include "GameProto/net/CSNotifyZhaoCaiActCfg.h"
#include "GameProto/net/CSNotifyZhaoCaiActData.h"
#include "GameProto/net/CSNotifyZhaoCaiActRecords.h"

namespace TzGame {

class ZhaoCaiActDataMgr : public BaseLogicSys<ZhaoCaiActDataMgr> {
 public:
  void HandleZhaoCaiData(const net::CSNotifyZhaoCaiActData& data) { m_state.data = data; }
  void HandleZhaoCaiActRecord(const net::CSNotifyZhaoCaiActRecords& records) { m_state.records = records; }
  void HandZhaoCaiActCfg(const net::CSNotifyZhaoCaiActCfg& config) { m_state.config = config; }
  void OnRoleLogout() override { m_state = {}; }

  // Null until the server has told it.
  const net::CSNotifyZhaoCaiActData* CurActData() const { return m_state.data ? &*m_state.data : nullptr; }
  const auto& CurActRecordList() const { return m_state.records.RecordList; }
  const net::CSNotifyZhaoCaiActCfg& CurActCfg() const { return m_state.config; }

  // The role has recharged enough for its tier, and holds the money.
  bool isNeedRedPoint() const;

 private:
  struct State {
    std::optional<net::CSNotifyZhaoCaiActData> data;
    net::CSNotifyZhaoCaiActRecords records;
    net::CSNotifyZhaoCaiActCfg config;
  };

  State m_state;
};

}  // namespace TzGame
