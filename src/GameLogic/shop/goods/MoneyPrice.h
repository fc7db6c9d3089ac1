// The price of goods that cost money, as the build's area writes it.
#pragma once

#include "GameLogic/app/LocalizationManager.h"
#include "GameLogic/app/Tr.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

// The goods are any record with Price, ShowPrice1 and ShowPrice2.
template <class Goods>
std::string MoneyPriceText(const Goods& goods) {
  return LocalizationManager::GetMoneyShowText(Tr(TextDefine::ID_LABEL_SHOP_MONEY, goods.Price), goods.ShowPrice1,
                                               goods.ShowPrice2);
}

// The same of any goods, also of packs, whose ShowPrice1 is the price before the discount.
template <class Goods>
std::string PackPriceText(const Goods& goods) {
  const std::string price = Tr(TextDefine::ID_LABEL_SHOP_MONEY, goods.Price);
  return goods.ShowPrice2.empty() ? price
                                  : LocalizationManager::GetMoneyShowText(price, goods.ShowPrice2, goods.ShowPrice2);
}

}  // namespace TzGame
