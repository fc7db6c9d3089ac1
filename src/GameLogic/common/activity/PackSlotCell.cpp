/*
 * Draws a slot by two questions, whether it has a prize to show and whether it is fixed: only a
 * slot that isn't fixed gets the mark for empty or for exchange.
 */
#include "GameLogic/common/activity/PackSlotCell.h"

#include "GameLogic/common/activity/RewardStrip.h"

namespace TzGame {

void PackSlotCell::Fill(const PickSlot& slot, int index, const Delegate<void()>& choose) {
  const net::CSBootyAwardItem* award = slot.ShownAward();
  m_goPlus.show(index > 0);
  m_goEmpty.show(award == nullptr && !slot.isFixed);
  m_goExchange.show(award != nullptr && !slot.isFixed);
  m_itemReward.show(award != nullptr);
  if (award != nullptr) {
    RewardItem& reward = m_itemReward.as<RewardItem>();
    reward.InitItem(*award);
    reward.ShowNum(AwardCountText(award->AwardItemCnt));
  }
  // The copy of the slot keeps the prize that Chosen points to alive.
  click([this, slot, choose] {
    if (!slot.isFixed) return choose();
    if (const PickPrize* prize = slot.Chosen()) PreviewAwards(*this, prize->awards);
  });
}

}  // namespace TzGame
