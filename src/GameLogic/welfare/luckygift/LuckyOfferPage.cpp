#include "GameLogic/welfare/luckygift/LuckyOfferPage.h"

#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Gift.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/UIWindow.h"

namespace TzGame {

void CountDownOffer(ChildPageBase& page, Banner& banner, int endTime) {
  const auto close = [&page] {
    if (page.rootObject()->IsActiveInHierarchy()) page.OwnerWindow()->Close();
  };
  // The offer holds in its last second too.
  banner.CountDownTo(int64_t{endTime} + 1, {.format = {}, .onOver = {&page, close}});
}

void ShowGoodsPrice(const TextHandle& label, uint32_t goodsId) {
  if (const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(goodsId)) {
    label.text(MoneyPriceText(goods->Price, goods->ShowPrice1, goods->ShowPrice2));
  }
}

}  // namespace TzGame
