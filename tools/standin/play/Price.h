// What something costs: currencies and goods.
//
//   player.Pay(*level);                                           // by the row's own columns
//   player.Pay(Price::Money(row.CurrencyType, row.CurrencyNum) * count + Price::Goods(kKeyId, 1));
#pragma once

#include <cstdint>
#include <map>

#include "GameProto/ResDef/CurrencyType.h"

namespace StandIn {

// A member of the enumeration, or the number that a column or a message holds for it.
struct Currency {
  template <class Number>
  requires requires(Number number) { static_cast<ResDef::CurrencyType>(number); }
  Currency(Number number) : type(static_cast<ResDef::CurrencyType>(number)) {}

  ResDef::CurrencyType type;
};

struct Price {
  // An amount of 0 is free, whatever it is of.
  static Price Money(Currency currency, int64_t amount);
  // The item that shows a currency means that currency.
  static Price Goods(int64_t itemId, int64_t count);
  // Step `number`, from 1, of a ladder of LadderPriceConfig; past its end the last step.
  static Price Ladder(int priceId, int64_t number);

  // The row, or the entry of a message, must have columns with the usual names.
  template <class Row>
  static Price Of(const Row& row) {
    constexpr bool hasPrice = requires { row.CostMoneyCnt; } || requires { row.NeedMoneyCnt; } ||
                              requires { row.ConsumeMoneyNum; } || requires { row.MoneyNum; } ||
                              requires { row.CurrencyNum; } || requires { row.CostItemID; } ||
                              requires { row.NeedItemID; };
    static_assert(hasPrice, "this row names its price otherwise: use Price::Money and Price::Goods");
    Price price;
    if constexpr (requires { row.CostMoneyCnt; }) price += Money(row.CostMoneyType, row.CostMoneyCnt);
    if constexpr (requires { row.NeedMoneyCnt; }) price += Money(row.NeedMoneyType, row.NeedMoneyCnt);
    if constexpr (requires { row.ConsumeMoneyNum; }) price += Money(row.ConsumeMoneyType, row.ConsumeMoneyNum);
    if constexpr (requires { row.MoneyNum; }) price += Money(row.MoneyType, row.MoneyNum);
    if constexpr (requires { row.CurrencyNum; }) price += Money(row.CurrencyType, row.CurrencyNum);
    if constexpr (requires { row.CostItemCnt; }) price += Goods(row.CostItemID, row.CostItemCnt);
    if constexpr (requires { row.CostItemNum; }) price += Goods(row.CostItemID, row.CostItemNum);
    if constexpr (requires { row.CostItemCount; }) price += Goods(row.CostItemID, row.CostItemCount);
    if constexpr (requires { row.NeedItemCnt; }) price += Goods(row.NeedItemID, row.NeedItemCnt);
    if constexpr (requires { row.ConsumeItemID; }) price += Goods(row.ConsumeItemID, row.ConsumeItemNum);
    return price;
  }

  Price& operator+=(const Price& other);
  friend Price operator+(Price left, const Price& right) { return left += right; }
  Price operator*(int64_t times) const;

  std::map<ResDef::CurrencyType, int64_t> money;
  std::map<uint32_t, int64_t> goods;
};

}  // namespace StandIn
