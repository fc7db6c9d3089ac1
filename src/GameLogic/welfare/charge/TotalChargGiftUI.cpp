/*
 * Asks the server for the tiers and for the role's progress as the page is made, and fills the
 * list from the shared TotalCharge data in a callback tied to UpdataTotalChargeData.
 */
#include "GameLogic/welfare/charge/TotalChargGiftUI.h"

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/charge/ChargeClaims.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {

void TotalChargGiftUI::OnCreate() {
  Tell(net::CSGetCumuChargeConfReq{});
  Tell(net::CSGetCumuChargeDataReq{});
  const TotalChargeData& charges = WelfareDataMgr::Instance().TotalCharge;
  m_itemBanner.m_textTip.text(Tr(TextDefine::ID_LABEL_WELFARE_TAB_SUCCESSIVE_DIAMOND));
  m_itemBanner->CountDown(charges.Activity());
  // A tier is known by its amount, so the amount is all that the request carries.
  const auto take = [](int amount) { AskForAwards(net::CSGetCumuChargeAwardReq{amount}); };
  live([this, &charges, take] { m_itemList->Fill(ClaimsOf(charges, take)); }, IWelfareUI::UpdataTotalChargeData);
}

}  // namespace TzGame
