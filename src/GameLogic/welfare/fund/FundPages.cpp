/*
 * Describes each of the three funds to the shared page frame: where its data lies, which request
 * claims a reward and which events tell of changes. The pages add no behaviour of their own beyond
 * this one call to Follow.
 */
#include "GameLogic/welfare/fund/FundPages.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameProto/net/FundMessages.h"

namespace TzGame {

void SuperValueFundPageUI::OnCreate() {
  Follow({.fund = &WelfareDataMgr::SuperValueFund,
          .claim = [](int day) { AskForAwards(net::CSReceiveSuperValueFundAwardReq{day}); },
          .configChanged = IWelfareUI::UpdateSuperValueFundCfg,
          .dataChanged = IWelfareUI::UpdateSuperValueFundData,
          .seen = IWelfareUI::RefreshSuperValueFundRed});
}

// The marks are levels here, so the label speaks of levels and the part that counts signed days is
// not shown.
void GrowFundPageUI::OnCreate() {
  Follow({.fund = &WelfareDataMgr::GrowFund,
          .claim = [](int level) { AskForAwards(net::CSReceiveGrowFundAwardReq{level}); },
          .configChanged = IWelfareUI::UpdateGrowFundCfg,
          .dataChanged = IWelfareUI::UpdateGrowFundData,
          .seen = IWelfareUI::RefreshGrowFundRed,
          .countsDays = false});
}

// The claim drops the mark, as the request names no day: only the day after the last received one
// can be claimable.
void MonthCardPageUI::OnCreate() {
  Follow({.fund = &WelfareDataMgr::MonthCardFund,
          .claim = [](int) { AskForAwards(net::CSMonthCardFundReceiveReq{}); },
          .configChanged = IWelfareUI::UpdateMonthCardFundCfg,
          .dataChanged = IWelfareUI::UpdateMonthCardFundData,
          .seen = IWelfareUI::RefreshMonthCardFundRed,
          .marksProgress = false});
}

}  // namespace TzGame
