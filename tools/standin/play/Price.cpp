/*
 * Builds prices as amounts by currency and by item, so that one price can mix both, and adds or
 * multiplies them. Goods that stand for a currency become money at once, so paying them draws on
 * the balance.
 */
#include "standin/play/Price.h"

#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/LadderPriceConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "standin/Refusal.h"

namespace StandIn {

using namespace ResDef;

Price Price::Money(Currency currency, int64_t amount) {
  Price price;
  // Zero amounts are left out, so a free price has no entries.
  if (amount != 0) price.money[currency.type] = amount;
  return price;
}

Price Price::Goods(int64_t itemId, int64_t count) {
  const auto shown = Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::ItemId, itemId);
  if (!shown.empty()) return Money(shown.front()->CurrencyType, count);
  Price price;
  if (count != 0) price.goods[static_cast<uint32_t>(itemId)] = count;
  return price;
}

Price Price::Ladder(int priceId, int64_t number) {
  const LadderPriceConfig* reached = nullptr;
  for (const LadderPriceConfig* step : Table<LadderPriceConfig>().Where(&LadderPriceConfig::PriceID, priceId)) {
    // Takes the highest step not above `number`, whatever the order of the rows: with steps 1, 5
    // and 10, the number 7 pays step 5.
    if (step->Num <= number && (reached == nullptr || step->Num > reached->Num)) reached = step;
  }
  if (reached == nullptr) throw GameError(Format("the price ladder {0} has no step {1}", priceId, number));
  return Of(*reached);
}

Price& Price::operator+=(const Price& other) {
  for (const auto& [currency, amount] : other.money) money[currency] += amount;
  for (const auto& [itemId, count] : other.goods) goods[itemId] += count;
  return *this;
}

// The factor often comes from a request.
Price Price::operator*(int64_t times) const {
  // A negative factor would turn a cost into a gain. The upper limit keeps any 32-bit amount's
  // product within 64 bits.
  Require(times >= 0 && times <= INT32_MAX, "数量有误");
  Price product = *this;
  for (auto& [currency, amount] : product.money) amount *= times;
  for (auto& [itemId, count] : product.goods) count *= times;
  return product;
}

}  // namespace StandIn
