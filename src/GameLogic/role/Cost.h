// What a step costs: a material, a currency, or both. The server takes it; the client only sees to it that it is there.
//
//   Cost::Of(*level).Spend([] { Ask(CSHorseLevelUpReq{}); });
//   red(m_goRed, [] { return NextCost().IsMet(); }, IActorLogicEvent::OnMainPlayerEquipChange);
#pragma once

#include <cstdint>
#include <span>

#include "GameProto/ResDef/CurrencyType.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

struct Cost {
  static Cost Item(uint32_t itemId, uint32_t count) { return {.itemId = itemId, .itemCount = count}; }
  static Cost Money(ResDef::CurrencyType currency, uint32_t amount) { return {.currency = currency, .amount = amount}; }
  // From the cost columns of a table row or a message, under whichever of their usual names it has them.
  template <class Row>
  static Cost Of(const Row& row);

  // Stops at the largest count, which nobody can pay.
  Cost Times(uint32_t times) const;

  // These are silent, and false without a role unless there is nothing to pay.
  bool HasItem() const;
  bool HasMoney() const;
  bool IsMet() const { return HasItem() && HasMoney(); }
  // Met, or else Check would offer to buy what is missing. A button that can only be refused is grey.
  bool IsWithinReach() const;

  // Offers to buy what is missing, the material first. For one that nobody sells, nothing happens. `onBought` runs once
  // missing gold has been bought.
  bool Check(const Delegate<void()>& onBought = {}) const;
  // Runs `request` now if all is there, or after missing gold has been bought.
  void Spend(const Delegate<void()>& request) const;
  // The same, but a cost in diamonds is put to the player first.
  void ConfirmAndSpend(const Delegate<void()>& request) const;

  bool operator==(const Cost&) const = default;

  uint32_t itemId = 0;
  uint32_t itemCount = 0;
  ResDef::CurrencyType currency{};
  uint32_t amount = 0;
};

// The steps that one tap takes at once: as many as he can pay, and always the first.
struct StepRun {
  static constexpr size_t kMostSteps = 10;

  // All steps cost the same material and the same currency.
  static StepRun Of(std::span<const Cost> steps);

  uint32_t count = 0;
  Cost total;
};

template <class Row>
Cost Cost::Of(const Row& row) {
  Cost cost;
  if constexpr (requires { row.NeedItemCnt; }) {
    cost = Item(row.NeedItemID, row.NeedItemCnt);
  } else if constexpr (requires { row.CostItemCnt; }) {
    cost = Item(row.CostItemID, row.CostItemCnt);
  } else if constexpr (requires { row.ConsumeItemID + row.ConsumeItemNum; }) {
    cost = Item(row.ConsumeItemID, row.ConsumeItemNum);
  }

  const auto plus = [&cost](ResDef::CurrencyType currency, uint32_t amount) {
    return Cost{cost.itemId, cost.itemCount, currency, amount};
  };
  if constexpr (requires { row.NeedMoneyCnt; }) {
    return plus(row.NeedMoneyType, row.NeedMoneyCnt);
  } else if constexpr (requires { row.CostMoneyCnt; }) {
    return plus(row.CostMoneyType, row.CostMoneyCnt);
  } else if constexpr (requires { row.ConsumeMoneyNum; }) {
    return plus(row.ConsumeMoneyType, row.ConsumeMoneyNum);
  } else if constexpr (requires { row.MoneyNum; }) {
    return plus(row.MoneyType, row.MoneyNum);
  } else if constexpr (requires { row.MoneyCnt; }) {
    return plus(row.MoneyType, row.MoneyCnt);
  } else if constexpr (requires { row.CurrencyNum; }) {
    return plus(row.CurrencyType, row.CurrencyNum);
  } else if constexpr (requires { row.CurrencyCount; }) {
    return plus(row.CurrencyType, row.CurrencyCount);
  } else {
    static_assert(
        requires { row.NeedItemCnt; } || requires { row.CostItemCnt; } || requires { row.ConsumeItemID; },
        "this row has no cost columns of the usual names: write Cost{item, count, currency, amount}");
    return cost;
  }
}

}  // namespace TzGame
