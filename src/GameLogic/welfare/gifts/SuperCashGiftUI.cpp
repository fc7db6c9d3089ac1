#include "GameLogic/welfare/gifts/SuperCashGiftUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"

namespace TzGame {

void SuperCashGiftUI::OnCreate() {
  constexpr auto kPaidPacks = ResDef::ActivityType::ACTIVITY_TYPE_CHAOZHILIBAO;
  ShopDataMgr::Instance().UpdateDataFromSrv();
  m_itemBanner->CountDown(kPaidPacks);
  live(
      [this] {
        m_itemList->Fill(GiftsOfPacks(WelfareDataMgr::Instance().ChaoZhiGift.GetChaozhiGiftData(), kPaidPacks));
      },
      IShopLogicEvent::OnShopDataChange, IShopLogicEvent::OnChargeDataChange);
}

}  // namespace TzGame
