/*
 * Pairs exchange shops with the currencies they take and looks the pairs up from either side. Both
 * lookups scan the same table and give nothing when no row fits, so callers must handle an empty
 * result.
 */
#include "GameLogic/shop/exchange/ExchangeShops.h"

#include <algorithm>

namespace TzGame::ExchangeShops {
namespace {

using enum net::ExchangeShopType;
using enum ResDef::CurrencyType;

struct ShopCurrency {
  net::ExchangeShopType shop;
  ResDef::CurrencyType currency;
};

// A shop or a currency must not stand in two rows: the lookups stop at the first match, so a
// second shop with the same currency would never be found by ShopTaking, and purchases would go to
// the first.
constexpr ShopCurrency kShops[] = {
    {EXCHANGE_SHOP_MENPAI, CURRENCY_MENPAI_GONGXIAN},     {EXCHANGE_SHOP_MERIT, CURRENCY_MERIT},
    {EXCHANGE_SHOP_FENJIE, CURRENCY_SUIJIAOYIN},          {EXCHANGE_SHOP_SNATCH_TREASURE, CURRENCY_DUOBAO_POINT},
    {EXCHANGE_SHOP_XIAKE_ROAD, CURRENCY_XIAKE_VALUE},     {EXCHANGE_SHOP_XIANJUN_ACT, CURRENCY_XIANJUN_BAOJIN},
    {EXCHANGE_SHOP_GUARD_BLITZ, CURRENCY_SCORE_TOKEN},    {EXCHANGE_SHOP_FEEDBACK, CURRENCY_FEEDBACK_TICKET},
    {EXCHANGE_SHOP_JIANGHU_ACT, CURRENCY_TREASURE_SCORE}, {EXCHANGE_SHOP_XIANYUAN_ACT, CURRENCY_XIANJING},
    {EXCHANGE_SHOP_LINGQI, CURRENCY_LINGZHU_CRYSTAL},
};

}  // namespace

std::optional<ResDef::CurrencyType> CurrencyOf(net::ExchangeShopType shop) {
  const auto* row = std::ranges::find(kShops, shop, &ShopCurrency::shop);
  return row != std::end(kShops) ? std::optional(row->currency) : std::nullopt;
}

std::optional<net::ExchangeShopType> ShopTaking(ResDef::CurrencyType currency) {
  const auto* row = std::ranges::find(kShops, currency, &ShopCurrency::currency);
  return row != std::end(kShops) ? std::optional(row->shop) : std::nullopt;
}

}  // namespace TzGame::ExchangeShops
