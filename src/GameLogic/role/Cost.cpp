#include "GameLogic/role/Cost.h"

#include <algorithm>

#include "GameLogic/config/ItemConfigMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/role/PlayerData.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/ui/Tip.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

uint32_t Multiplied(uint32_t count, uint32_t times) {
  return static_cast<uint32_t>(std::min<uint64_t>(uint64_t{count} * times, UINT32_MAX));
}

void TipMissingItem(uint32_t itemId) {
  const ResDef::GoodsConfig* goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<int32_t>(itemId));
  goods ? Tip(TextDefine::ID_LABEL_CURRENCY_NOT_ENOUGH, goods->Name) : Tip(TextDefine::ID_LABEL_MATERIAL_NOT_ENOUGH);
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
  using enum ActorHelper::QuickBuy;
  // A used-up offer would be refused with a tip of its own.
  const auto quickBuy = ShopDataMgr::Instance().IsOnQuickSale(itemId) ? Offer : No;
  if (itemId != 0 && !ActorHelper::CheckItemEnough(itemId, itemCount, quickBuy)) {
    TipMissingItem(itemId);
    return false;
  }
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
    if (run.count > 0 && !total.IsMet()) break;
    run = {run.count + 1, total};
  }
  return run;
}

}  // namespace TzGame
