/*
 * Shows the time left and the rewards for spending, both from the Spending state. They are filled
 * together because one config message replaces the end and the tiers alike; a claim sends the
 * tier's level to the server.
 */
#include "GameLogic/welfare/charge/LimitChargUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/charge/ChargeClaims.h"
#include "GameProto/net/CSGetCumuConsumeAwardReq.h"

namespace TzGame {

void LimitChargUI::OnCreate() {
  const auto fill = [this] {
    const SpendingData& spending = WelfareDataMgr::Instance().Spending;
    m_itemBanner->CountDownTo(spending.CurCostActiveTime());
    m_itemList->Fill(ClaimsOf(spending, [](int level) { AskForAwards(net::CSGetCumuConsumeAwardReq{level}); }));
  };
  live(fill, IWelfareUI::UpdataLimitChargeData);
}

}  // namespace TzGame
