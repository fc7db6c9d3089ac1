/*
 * Shows the first recharge's gift and hands over to the second charge's window once the first is
 * taken. Both the gift's data and the recharge events lead to Refresh, which reads everything anew
 * from WelfareDataMgr.
 */
#include "GameLogic/welfare/firstcharge/FirstChargeUI.h"

#include "GameBase/services/DQorLib.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/rewards/GetRewardUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/role/FuncOpenMgr.h"
#include "GameLogic/ui/UISys.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSFirstChargeGiftAwardReq.h"

namespace TzGame {
namespace {

void TakeFirstGift() {
  AskForAwards(net::CSFirstChargeGiftAwardReq{}, [] { DQorLib::DealMessage(SdkMessage::FirstChargeGift); });
}

// All must hold: the first gift is drawn, the second is not, its function is open for the role and
// its activity runs. Otherwise the first window stays, even with its gift taken.
bool HasSecondGift() {
  const WelfareDataMgr& welfare = WelfareDataMgr::Instance();
  return welfare.FirstCharge.HaveDrawFirCharge() && !welfare.SecondCharge.HaveDrawSecondCharge() &&
         FuncOpenMgr::Instance().CheckFuncOpen(ResDef::FuncType::FUNC_TYPE_SECOND_CHARGE) &&
         ActivityDataMgr::Instance().IsActivtyOpen(ResDef::ActivityType::ACTIVITY_TYPE_SECOND_CHARGE);
}

}  // namespace

void FirstChargeUI::OnCreate() {
  live([this] { Refresh(); }, IWelfareUI::RefreshFirstCharge, IShopLogicEvent::OnChargeDataChange);
}

void FirstChargeUI::Refresh() {
  const FirstChargeData& gift = WelfareDataMgr::Instance().FirstCharge;
  Fill({.awards = gift.FirstChargeAwardItems(),
        .state = ClaimStateOf(gift.CheckIsHaveCharge(), gift.HaveDrawFirCharge()),
        .go = [] { IShopUI::ShowQuickBuyUI(); },
        .take = TakeFirstGift});
  // The handover is decided on each refresh, so the answer that marks the first gift as drawn is
  // enough to bring it about.
  if (!HasSecondGift()) return;
  Close();
  IWelfareUI::ShowSecondChargeUI();
  // What the first gift has brought stays in front.
  if (UISys::Mgr().GetWindow<GetRewardUI>()) UISys::Mgr().ShowWindow<GetRewardUI>();
}

}  // namespace TzGame
