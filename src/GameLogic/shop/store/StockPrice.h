// What an offer of a shop's stock costs: its discount is in tenths of the full price, and a fraction is rounded up.
#pragma once

#include <cmath>

#include "GameProto/net/CSOneShopItemData.h"

namespace TzGame {

inline int StockPrice(const net::CSOneShopItemData& offer) {
  if (offer.Discount == 0) return offer.CurrencyNum;
  return static_cast<int>(std::ceil(static_cast<float>(offer.CurrencyNum) * 0.1f * static_cast<float>(offer.Discount)));
}

}  // namespace TzGame
