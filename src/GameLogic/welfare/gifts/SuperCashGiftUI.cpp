/*
 * Asks for the shop's data, counts down the activity and lists the paid packs. The list is tied to
 * the shop's two events, because the packs and their prices are read from the shop at each fill.
 */
#include "GameLogic/welfare/gifts/SuperCashGiftUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame {

void SuperCashGiftUI::OnCreate() {
  ShopDataMgr::Instance().UpdateDataFromSrv();
  m_itemBanner->CountDown(ResDef::ActivityType::ACTIVITY_TYPE_CHAOZHILIBAO);
  live([this] { m_itemList->Fill(GiftsOfPacks(WelfareDataMgr::Instance().ChaoZhiGift.GetChaozhiGiftData())); },
       IShopLogicEvent::OnShopDataChange, IShopLogicEvent::OnChargeDataChange);
}

}  // namespace TzGame
