/*
 * Runs the countdown of an offer that has another beside it, and writes the price of its goods.
 */
#include "GameLogic/welfare/luckygift/LuckyOfferPage.h"

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/common/activity/Gift.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/UIWindow.h"

namespace TzGame {

void CountDownOffer(ChildPageBase& page, Banner& banner, int endTime, int endTimeOfOther) {
  // With ends of 1000 and 2000, the first is shown up to and including 1000, the second from 1001
  // on.
  const int shownEnd = endTime >= TimeUtil::GetServerSeconds() ? endTime : endTimeOfOther;
  const auto close = [&page] {
    // A page that is hidden when the time runs out leaves the window open.
    if (page.rootObject()->IsActiveInHierarchy()) page.OwnerWindow()->Close();
  };
  // The offer holds in its last second too.
  banner.CountDownTo(int64_t{shownEnd} + 1, {.format = {}, .onOver = {&page, close}});
}

void ShowGoodsPrice(const TextHandle& label, uint32_t goodsId) {
  if (const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(goodsId)) {
    label.text(MoneyPriceText(goods->Price, goods->ShowPrice1, goods->ShowPrice2));
  }
}

}  // namespace TzGame
