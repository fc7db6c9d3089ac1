// Each exchange shop takes a currency of its own. That is used both ways: a purchase goes to the shop of the currency
// in which the good is priced, whatever shop shows it.
#pragma once

#include <optional>

#include "GameProto/ResDef/CurrencyType.h"
#include "GameProto/net/ExchangeShopType.h"

namespace TzGame::ExchangeShops {

// Nothing for the hero cards' shop, which has a page of its own, and for what is no shop.
std::optional<ResDef::CurrencyType> CurrencyOf(net::ExchangeShopType shop);
std::optional<net::ExchangeShopType> ShopTaking(ResDef::CurrencyType currency);

}  // namespace TzGame::ExchangeShops
