/*
 * Checks costs against the role's holdings through ActorHelper, and runs a request once they are
 * met. An item id of 0 or an amount of 0 means that part is free.
 */
#include "GameLogic/role/Cost.h"

#include <algorithm>

#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"

namespace TzGame {
namespace {

uint32_t Multiplied(uint32_t count, uint32_t times) {
  // Multiplies in 64 bits, then caps: 3,000,000,000 times 2 gives 4,294,967,295 instead of
  // wrapping.
  return static_cast<uint32_t>(std::min<uint64_t>(uint64_t{count} * times, UINT32_MAX));
}

}  // namespace

Cost Cost::Times(uint32_t times) const {
  return {itemId, Multiplied(itemCount, times), currency, Multiplied(amount, times)};
}

bool Cost::HasItem() const { return itemId == 0 || ActorHelper::CheckItemEnough(itemId, itemCount); }

bool Cost::HasMoney() const { return amount == 0 || ActorHelper::CheckCurrencyEnough(currency, amount); }

bool Cost::IsWithinReach() const {
  return (HasItem() || ShopDataMgr::Instance().IsOnQuickSale(itemId)) &&
         (HasMoney() || PlayerData::IsSoldWhenShort(currency));
}

bool Cost::Check(const Delegate<void()>& onBought) const {
  // Returns before the money is looked at, so only one purchase is offered at a time; `onBought`
  // is not passed on for the material.
  if (itemId != 0 && !ActorHelper::CheckItemEnough(itemId, itemCount, ActorHelper::QuickBuy::Offer)) return false;
  return amount == 0 || ActorHelper::CheckCurrencyEnough(currency, amount, ShowTip::Yes, onBought);
}

void Cost::Spend(const Delegate<void()>& request) const {
  if (Check(request)) request();
}

void Cost::ConfirmAndSpend(const Delegate<void()>& request) const {
  if (Check(request)) ActorHelper::ShowConfirmUICostDiamond(currency, amount, request);
}

StepRun StepRun::Of(std::span<const Cost> steps) {
  StepRun run;
  for (const Cost& step : steps) {
    const Cost total = {step.itemId, run.total.itemCount + step.itemCount, step.currency,
                        run.total.amount + step.amount};
    // The first step is taken unchecked. With 12 held and steps of 5, the totals 5 and 10 are kept
    // and 15 ends the run.
    if (run.count > 0 && !total.IsMet()) break;
    run = {run.count + 1, total};
  }
  return run;
}

}  // namespace TzGame
