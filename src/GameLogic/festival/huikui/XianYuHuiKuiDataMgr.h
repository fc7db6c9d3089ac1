// The state of the diamond return: part of the diamonds that a role spends comes back, the more the more it has
// recharged, and for every so many recharged diamonds it may take a reward.
#pragma once

#include <map>

#include "GameProto/net/CSBootyAwardList.h"
#include "GameProto/net/CSNotifyReturnDiamondActConfig.h"
#include "GameProto/net/CSNotifyReturnDiamondActData.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class XianYuHuiKuiDataMgr : public Singleton<XianYuHuiKuiDataMgr> {
 public:
  void UpdateCfg(const net::CSNotifyReturnDiamondActConfig& config);
  void UpdateData(const net::CSNotifyReturnDiamondActData& data) { m_state.data = data; }
  void OnRoleLogout() { m_state = {}; }

  const net::CSNotifyReturnDiamondActData& Data() const { return m_state.data; }
  uint32_t AwardFeedbackTicketNeedDiamond() const { return m_state.diamondsPerAward; }
  uint32_t MaxReturnDiamond() const { return m_state.mostReturned; }
  const net::CSBootyAwardList& FeedbackBootyAwardList() const { return m_state.awards; }

  // The highest mark that the recharged money has reached, or 0, and the next; both are equal at the top.
  uint32_t CurChargeRankValue() const;
  uint32_t NextChargeRankValue() const;
  // Fractions.
  float GetCurRatio() const { return RatioAt(CurChargeRankValue()); }
  float GetNextRatio() const { return RatioAt(NextChargeRankValue()); }
  uint32_t GetToNextNeedChargeNum() const { return NextChargeRankValue() - m_state.data.ChargeRMB; }
  bool ReturnRatioMax() const { return CurChargeRankValue() >= NextChargeRankValue(); }
  bool ReturnDiamondMax() const { return m_state.data.ReturnDiamond >= m_state.mostReturned; }

  int CanTakeAwardCnt() const;
  bool CheckCanTake() const { return m_state.data.AwardFeedbackTicketTimes < CanTakeAwardCnt(); }

 private:
  struct State {
    std::map<uint32_t, float> ratios;  // by the recharged money
    uint32_t diamondsPerAward = 0;
    uint32_t mostReturned = 0;
    net::CSBootyAwardList awards;
    net::CSNotifyReturnDiamondActData data;
  };

  float RatioAt(uint32_t mark) const;

  State m_state;
};

}  // namespace TzGame
