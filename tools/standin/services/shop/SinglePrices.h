// What goods cost when they are bought one by one. Every former price, factor and discount that an offer states is
// reckoned from it, so that none promises more than the buyer gets.
#pragma once

#include "standin/play/Rewards.h"

namespace StandIn {

class SinglePrices {
 public:
  // The prices of the shops that are always open, before their own discounts.
  static const SinglePrices& OfShops();

  // What else is sold, if it is goods of one kind for gold or diamonds.
  void Add(const Price& price, const RewardList& goods);

  // The least that all of this costs singly, in whole diamonds or gold. What nobody sells singly counts for nothing.
  int64_t Of(const RewardList& goods, Currency currency = ResDef::CurrencyType::CURRENCY_DIAMOND) const;

 private:
  struct Kind {
    int32_t type, id;
    auto operator<=>(const Kind&) const = default;
  };
  std::map<Kind, std::map<ResDef::CurrencyType, double>> m_lowest;
};

// What is left of a former price, in percent and rounded up; 0 if nothing is saved.
int PercentLeft(double price, double formerPrice);

}  // namespace StandIn
