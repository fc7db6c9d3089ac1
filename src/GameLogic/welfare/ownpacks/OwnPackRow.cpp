/*
 * Translates a pack into the Gift that GiftRow draws, then adds what only these packs have: the
 * slot cells and the choice between buying and selecting. The family decides whether the price is
 * money or a currency and which request the buy button sends. The select button and the slot cells
 * open OwnPackSelectUI by the same path, which checks the activity at the click.
 */
#include "GameLogic/welfare/ownpacks/OwnPackRow.h"

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/common/rewards/BootyHelper.h"
#include "GameLogic/shop/goods/ShopDataMgr.h"
#include "GameLogic/welfare/ownpacks/OwnPackSelectUI.h"

namespace TzGame {
namespace {

std::string MoneyPriceOf(const OwnPack& pack) {
  const net::CSGoodsInfoEntry* goods = ShopDataMgr::Instance().GetGoodInfo(pack.id);
  const auto price = static_cast<int>(pack.price.amount);
  // While the shop does not know the goods, the text is made from the pack's own amount alone.
  // OwnPacksUI fills the rows again when the shop data changes.
  return goods != nullptr ? MoneyPriceText(price, goods->ShowPrice1, goods->ShowPrice2) : MoneyPriceText(price, "", "");
}

// The row takes its colour from the best that the pack can hold.
net::CSBootyAwardList BestPrizeOf(const OwnPack& pack) {
  net::CSBootyAwardList best;
  ResDef::ColorQuality bestQuality{};
  for (const PickSlot& slot : pack.slots) {
    for (const PickPrize& prize : slot.pool) {
      // Only the first item of a prize is judged, so a prize without items has to be passed over
      // before the index below.
      if (prize.awards.AwardItem.empty()) continue;
      const ResDef::ColorQuality quality = BootyHelper::GetBaseShowData(prize.awards.AwardItem[0]).Quality;
      // Only a higher quality replaces the best, so of equals the first stays: 3, 5, 5 gives the
      // second prize. If none rises above the zero value, the list stays empty.
      if (quality <= bestQuality) continue;
      bestQuality = quality;
      best = prize.awards;
    }
  }
  return best;
}

}  // namespace

void OwnPackRow::Fill(const OwnPackFamily& family, const OwnPack& pack) {
  Gift gift = {.title = pack.name,
               .awards = BestPrizeOf(pack),
               .bought = pack.bought,
               .limit = pack.limit,
               .count = LimitCount::Bought,
               .checksCost = false,
               .freeIsRed = true,
               .advert = ResDef::AdType::AD_TYPE_ACTIVITY,
               .advertParam = static_cast<int>(pack.id),
               .activity = family.activity,
               .saysSoldOut = true,
               .buy = [&family, id = pack.id, isFree = pack.IsFree()] { (isFree ? family.takeFree : family.buy)(id); }};
  // A free one names no price.
  if (!pack.IsFree() && family.costsMoney) gift.money = MoneyPriceOf(pack);
  // A priced pack sets either money or cost, and a free one neither.
  if (!pack.IsFree() && !family.costsMoney) gift.cost = pack.price;
  GiftRow::Fill(gift);
  // Only one of the two buttons shows, so a pack with an unfilled slot offers the selection and
  // not the purchase.
  m_btnBuy.show(pack.IsComplete());
  m_btnSelect.show(!pack.IsComplete());
  m_btnSelect.grey(!ActivityDataMgr::Instance().IsActivtyOpen(family.activity));

  const auto choose = [&family, packId = pack.id](uint32_t slotId) {
    // The row may have been drawn while the activity was still open, so this is asked again at the
    // click.
    if (CheckActivityOpen(family.activity)) OwnPackSelectUI::Open(family, packId, slotId);
  };
  const std::vector<PickSlot> open = OpenSlots(pack.slots);
  // The select button begins with the first slot that OpenSlots returns, and passes 0 if there is
  // none.
  m_btnSelect.click([choose, first = open.empty() ? 0 : open[0].id] { choose(first); });
  m_slots.fill(*this, m_hlaySlots, pack.slots, [choose](PackSlotCell& cell, const PickSlot& slot, int index) {
    // The id is captured by value, as the slot itself may be gone after the next config.
    cell.Fill(slot, index, [choose, id = slot.id] { choose(id); });
  });
}

}  // namespace TzGame
