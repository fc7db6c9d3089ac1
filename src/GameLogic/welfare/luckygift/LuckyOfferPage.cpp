#include "GameLogic/welfare/luckygift/LuckyOfferPage.h"

#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Gift.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/UIWindow.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/luckygift/TianJiangHongFuUIType.h"

namespace TzGame {

void CountDownOffer(ChildPageBase& page, Banner& banner, int endTime) {
  // The window opens anew with what is still on offer.
  const auto close = [&page] {
    if (!page.rootObject()->IsActiveInHierarchy()) return;
    page.OwnerWindow()->Close();
    const WelfareDataMgr& welfare = WelfareDataMgr::Instance();
    if (welfare.LuckyGift.CheckLuckyGiftCanOpen() || welfare.LuckyWeekCard.CheckLuckyWeekCardCanOpen()) {
      IWelfareUI::ShowTianJiangHongFuUI(TianJiangHongFuUIType::Type_Gift);
    }
  };
  // The offer holds in its last second too.
  banner.CountDownTo(int64_t{endTime} + 1, {.onOver = {&page, close}});
}

void ShowGoodsPrice(const TextHandle& label, uint32_t goodsId) {
  if (const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(goodsId)) {
    label.text(MoneyPriceText(goods->Price, goods->ShowPrice1, goods->ShowPrice2));
  }
}

}  // namespace TzGame
