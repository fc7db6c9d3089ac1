/*
 * Counts down the activity and lists its limited packs, filled from the shared data on
 * UpdataLevelLimitGift. Buying sends the pack's id in a request; the page itself changes no count.
 */
#include "GameLogic/welfare/gifts/SuperGiftUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSLevelLimitGiftBuyReq.h"

namespace TzGame {

void SuperGiftUI::OnCreate() {
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_LEVEL_LIMIT_GIFT);
  const auto buy = [](uint32_t packId) { AskForAwards(net::CSLevelLimitGiftBuyReq{packId}); };
  // The delegate is captured by value, since OnCreate has long returned when an event fills the
  // list again.
  live([this, buy] { m_itemList->Fill(WelfareDataMgr::Instance().LevelLimitGift.Gifts(buy)); },
       IWelfareUI::UpdataLevelLimitGift);
  IFuncOpenLogic::OnFuncOpen(ResDef::FuncType::FUNC_TYPE_ACTIVITY);  // the page is created when it is first seen
}

}  // namespace TzGame
