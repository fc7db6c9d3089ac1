/*
 * Lists the cellar's packs by joining two sources: the offers, which hold the counts, and the
 * shop's goods, which hold the price and contents. The list is rebuilt whenever either changes.
 */
#include "GameLogic/modes/cellar/FiveElementBuyGiftUI.h"

#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/growth/ModelView.h"
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationNetMgr.h"
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"

namespace TzGame {
namespace {

// The bought count and the limit come from the cellar's offer, not from the shop's entry.
Gift CellarGiftOf(const net::CSWuXingDungeonGiftData& offer, const net::CSGoodsInfoEntry& goods) {
  Gift gift = Gift::OfGoods(GiftBagData(goods));
  gift.bought = offer.BuyCnt;
  gift.limit = offer.LimitCnt;
  gift.count = LimitCount::Bought;
  if (goods.Price == 0) {
    // A free pack is claimed by a request of its own instead of the usual purchase. The id is
    // copied, so the handler does not depend on the shop's entry staying in place.
    gift.buy = [id = goods.GoodsID] { ImmortalCelebrationNetMgr::SendImmortalCelebrationBuyGiftReq(id); };
  }
  return gift;
}

}  // namespace

void FiveElementBuyGiftUI::OnCreate() {
  HideModelsBeneath(*this);
  m_btnClose.click([this] { Close(); });
  // The shop's data may arrive after the window opens; the change event below then adds the offers
  // left out at first.
  ShopDataMgr::Instance().UpdateDataFromSrv();
  live([this] { Fill(); }, IFiveElementCellarUI::UpdtaFiveElemBuyGiftData, IShopLogicEvent::OnShopDataChange);
}

// Offers whose goods the shop does not know, or not yet, are left out.
void FiveElementBuyGiftUI::Fill() {
  std::vector<Gift> gifts;
  for (const auto& offer : FiveElementCellarDataMgr::Instance().FiveElemShowGiftDataList()) {
    const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(offer.GoodsID);
    if (goods) gifts.push_back(CellarGiftOf(offer, *goods));
  }
  m_itemList->Fill(gifts, RowOrder::AsGiven);
}

}  // namespace TzGame
