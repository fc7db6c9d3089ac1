/*
 * Keeps the config and progress of the diamond return, and works out marks and reward counts anew
 * at each call.
 */
#include "GameLogic/festival/huikui/XianYuHuiKuiDataMgr.h"

#include "QorProtoBase/Find.h"

namespace TzGame {

// The old marks are cleared first, or those missing from the new config would stay.
void XianYuHuiKuiDataMgr::UpdateCfg(const net::CSNotifyReturnDiamondActConfig& config) {
  m_state.diamondsPerAward = config.AwardFeedbackTicketNeedDiamond;
  m_state.mostReturned = config.MaxReturnDiamond;
  m_state.awards = config.FeedbackBootyAwardList;
  m_state.ratios.clear();
  for (const auto& mark : config.RatioCfgList) m_state.ratios[mark.ChargeMoney] = mark.ReturnRatio;
}

// With marks 100 and 500, a recharge of 300 gives 100, and exactly 500 gives 500. Below the first
// mark, or without marks, std::prev would have nothing to step back to.
uint32_t XianYuHuiKuiDataMgr::CurChargeRankValue() const {
  const auto next = m_state.ratios.upper_bound(m_state.data.ChargeRMB);
  return next == m_state.ratios.begin() ? 0 : std::prev(next)->first;
}

uint32_t XianYuHuiKuiDataMgr::NextChargeRankValue() const {
  const auto next = m_state.ratios.upper_bound(m_state.data.ChargeRMB);
  return next != m_state.ratios.end() ? next->first : CurChargeRankValue();
}

// Counts whole rewards, those already taken included: 250 diamonds at 100 each give 2. Before the
// config arrives the divisor is 0.
int XianYuHuiKuiDataMgr::CanTakeAwardCnt() const {
  return m_state.diamondsPerAward == 0 ? 0 : static_cast<int>(m_state.data.ChargeDiamond / m_state.diamondsPerAward);
}

float XianYuHuiKuiDataMgr::RatioAt(uint32_t mark) const { return ValueOr(m_state.ratios, mark, 0); }

}  // namespace TzGame
