/*
 * Keeps the lowest single price of each kind of goods, for each currency, and values whole lists
 * of goods by it. OfShops fills the table once from parameters, a data file and the config tables,
 * and hands each offer to Add, which passes over those that it cannot split into a price for one
 * piece. Of converts these prices to the currency asked for and adds them up. The order of filling
 * matters: composed items come last, since their parts are valued by what the table already holds.
 */
#include "standin/services/shop/SinglePrices.h"

#include <cmath>

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/ItemComposeConfig.h"
#include "GameProto/ResDef/ShopConfig.h"
#include "GameProto/ResDef/ShopGoldConfig.h"
#include "GameProto/ResDef/TakeCardConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSQuickBuyConfigEntry.h"
#include "standin/play/DataFile.h"

namespace StandIn {
namespace {

using enum ResDef::CurrencyType;

const DataFile<std::vector<net::CSQuickBuyConfigEntry>> kSoldSingly("*/quickBuy");

// Gold is sold at several rates. The one counts that makes the goods cheaper.
double Converted(double amount, ResDef::CurrencyType from, ResDef::CurrencyType to) {
  if (from == to) return amount;
  // The 1.0 keeps the division from being one of integers, which would lose fractions of a rate.
  const auto goldPerDiamond = [](const ResDef::ShopGoldConfig& row) { return 1.0 * row.ItemCount / row.CurrencyNum; };
  // The table needs at least one row, since minmax has no result for an empty range.
  const auto [least, most] = std::ranges::minmax(Table<ResDef::ShopGoldConfig>().All(), {}, goldPerDiamond);
  // With rates of 100 and 120 gold for a diamond, 240 gold become 240 / 120 = 2 diamonds, but 2
  // diamonds become 2 * 100 = 200 gold. Any target other than diamonds is taken for gold.
  return to == CURRENCY_DIAMOND ? amount / goldPerDiamond(most) : amount * goldPerDiamond(least);
}

}  // namespace

const SinglePrices& SinglePrices::OfShops() {
  static const SinglePrices kPrices = [] {
    SinglePrices prices;
    // Money has a price as well, one for one, so that a list with diamonds or gold in it counts
    // them too.
    for (const auto currency : {CURRENCY_DIAMOND, CURRENCY_GOLD}) {
      prices.Add(Price::Money(currency, 1), Rewards::Money(currency, 1));
    }
    prices.Add(Price::Ladder(IntParam(ResDef::FuncIdDef::BuyStmaPrice), 1),
               Rewards::Money(CURRENCY_STMA, IntParam(ResDef::FuncIdDef::BuyStmaNum)));
    for (const net::CSQuickBuyConfigEntry& entry : *kSoldSingly) {
      prices.Add(Price::Of(entry), Rewards::Item(entry.ItemID, 1));
    }
    for (const ResDef::ShopConfig& row : Table<ResDef::ShopConfig>()) {
      prices.Add(Price::Of(row), Rewards::Item(row.ItemID, row.ItemNum));
    }
    for (const ResDef::GoodsConfig& purse : Table<ResDef::GoodsConfig>()) {
      if (purse.Func.FuncValue != ResDef::GoodsFuncType::GOODS_FUNCTYPE_GOLD) continue;
      prices.Add(Price::Money(CURRENCY_GOLD, purse.Func.ArrFuncParam[0]), Rewards::Item(purse.ItemID, 1));
    }
    // An invitation is worth no more than the draw that it pays for, and what can be joined no more than its parts.
    for (const ResDef::TakeCardConfig& draw : Table<ResDef::TakeCardConfig>()) {
      prices.Add(Price::Money(draw.MoneyType, draw.MoneyValOnce), Rewards::Item(draw.CostItemID, 1));
    }
    for (const ResDef::ItemComposeConfig& row : Table<ResDef::ItemComposeConfig>()) {
      const int64_t parts = prices.Of(Rewards::Item(row.SrcItemID, row.SrcItemCount));
      // Parts without a price come to 0. Added as a price, that would be the lowest of all and
      // make the composed item worthless.
      if (parts > 0) prices.Add(Price::Money(CURRENCY_DIAMOND, parts), Rewards::Item(row.DstItemID, 1));
    }
    return prices;
  }();
  return kPrices;
}

void SinglePrices::Add(const Price& price, const RewardList& goods) {
  // A price can be split only if it is in one currency, asks for no goods and buys a single kind.
  if (!price.goods.empty() || price.money.size() != 1 || goods.AwardItem.size() != 1) return;
  const auto& [currency, amount] = *price.money.begin();
  if (currency != CURRENCY_DIAMOND && currency != CURRENCY_GOLD) return;
  const net::CSBootyAwardItem& item = goods.AwardItem[0];
  const double each = static_cast<double>(amount) / item.AwardItemCnt;
  // An entry that exists is left as it is and returned, so the first price starts the minimum and
  // later ones can only lower it. 90 diamonds for 3 pieces enter as 30 each.
  double& lowest = m_lowest[{item.AwardItemType, item.AwardItemID}].try_emplace(currency, each).first->second;
  lowest = std::min(lowest, each);
}

int64_t SinglePrices::Of(const RewardList& goods, Currency currency) const {
  double sum = 0;
  for (const net::CSBootyAwardItem& item : goods.AwardItem) {
    const auto sold = m_lowest.find({item.AwardItemType, item.AwardItemID});
    if (sold == m_lowest.end()) continue;
    double least = INFINITY;
    // The currencies are compared only after conversion, so a price in gold can beat one in
    // diamonds.
    for (const auto& [paid, each] : sold->second) least = std::min(least, Converted(each, paid, currency.type));
    sum += least * item.AwardItemCnt;
  }
  // A sum of fractions may end just below a whole number, and the cast would then cut off one unit
  // too many.
  constexpr double kRoundingError = 1e-6;
  return static_cast<int64_t>(sum + kRoundingError);
}

int PercentLeft(double price, double formerPrice) {
  constexpr double kRoundingError = 1e-4;  // of prices in dollars, which are floats
  // 30 of 40 leaves 75, and 1 of 3 leaves 33.33, which becomes 34. The small term keeps a result
  // that is a trace above a whole number from being rounded up to the next.
  return price < formerPrice ? static_cast<int>(std::ceil(100 * price / formerPrice - kRoundingError)) : 0;
}

}  // namespace StandIn
