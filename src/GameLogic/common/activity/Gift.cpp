/*
 * Turns goods of the shop into a Gift, joining their fixed data with the player's purchase record.
 * Its `buy` holds only the goods' id, so it doesn't depend on `goods` afterwards.
 */
#include "GameLogic/common/activity/Gift.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/shop/goods/ShopNetMsgMgr.h"

namespace TzGame {

Gift Gift::OfGoods(const GiftBagData& goods) {
  Gift gift{.id = goods.GoodsID,
            .title = goods.Name,
            .awards = goods.BootyList,
            .money = MoneyPriceText(goods.Price, goods.ShowPrice1, goods.ShowPrice2),
            .buy = [id = goods.GoodsID] { ShopNetMsgMgr::Instance().ChargeCheckReq(id); }};
  // Limit and count must cover the same span. Without a lifetime limit, a daily limit of 3 is held
  // against today's purchases; if neither is above 0, the gift never sells out. Without a record
  // `bought` stays 0.
  const bool isDaily = goods.HisLimitNum == 0;
  if (const int limit = isDaily ? goods.DailyLimitNum : goods.HisLimitNum; limit > 0) gift.limit = limit;
  if (const auto* record = ShopDataMgr::Instance().GetChargeDataEntry(static_cast<int>(goods.GoodsID))) {
    gift.bought = isDaily ? record->TodayBuyNum : record->BuyNum;
  }
  return gift;
}

std::string MoneyPriceText(int price, const std::string& dollarPrice, const std::string& localPrice) {
  return LocalizationManager::GetMoneyShowText(Tr(TextDefine::ID_LABEL_SHOP_MONEY, price), dollarPrice, localPrice);
}

}  // namespace TzGame
