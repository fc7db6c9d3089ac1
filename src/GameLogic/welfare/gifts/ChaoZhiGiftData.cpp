/*
 * Picks the shop's packs by the ids that the server has listed and turns them into rows for a
 * page. Only the ids are kept here, so each call reads the shop's present data, and a page has to
 * ask again when the shop changes.
 */
#include "GameLogic/welfare/gifts/ChaoZhiGiftData.h"

#include <algorithm>

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/shop/goods/MoneyPrice.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {

std::vector<GiftBagData> ChaoZhiGiftData::GetChaozhiGiftData() const {
  std::vector<GiftBagData> packs;
  for (const uint32_t id : m_goodsIds) {
    if (const GiftBagData* pack = ShopDataMgr::Instance().GetChaoZhiGiftBagDatas(id)) packs.push_back(*pack);
  }
  // The sort is stable, so packs with the same SortVal keep the order of the id list.
  std::ranges::stable_sort(packs, {}, &GiftBagData::SortVal);
  return packs;
}

std::vector<Gift> GiftsOfPacks(const std::vector<GiftBagData>& packs) {
  std::vector<Gift> gifts;
  for (const GiftBagData& pack : packs) {
    Gift gift = Gift::OfGoods(pack);
    // The icon of the shop's goods entry, if there is one, replaces the one that OfGoods left.
    if (const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(pack.GoodsID)) gift.icon = goods->Icon;
    gift.money = PackPriceText(pack);
    gift.saysSoldOut = true;
    if (!pack.ShowPrice1.empty()) gift.oldPrice = Tr(TextDefine::ID_LABEL_SHOP_MONEY, pack.ShowPrice1);
    if (pack.GreatValue != 0) {
      // A GreatValue of 85 becomes the figure 8.5.
      const float tenths = static_cast<float>(pack.GreatValue) / 10;
      gift.tag = Tr(TextDefine::ID_LABEL_WELFARE_TAB_DISCOUNT, LocalizationManager::Instance().DiscountFigure(tenths));
    }
    gifts.push_back(std::move(gift));
  }
  return gifts;
}

}  // namespace TzGame
