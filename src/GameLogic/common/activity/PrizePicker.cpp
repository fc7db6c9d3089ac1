/*
 * Lets the player put one prize into each of several slots. Filling builds the slot cells and
 * shows the first slot, whose pool fills the prize cells below. A tap on a prize writes its id
 * into the shown slot, redraws the marks and then calls onPick. The marks are worked out from the
 * stored slots, the shown index and the rules each time.
 */
#include "GameLogic/common/activity/PrizePicker.h"

#include <algorithm>

#include "GameLogic/common/activity/RewardStrip.h"
#include "GameLogic/common/names/UICommonCfg.h"

namespace TzGame {
namespace {

// Without a tap of its own: the whole cell takes it.
void ShowPrize(RewardItem& cell, const net::CSBootyAwardItem& award) {
  cell.InitItem(award);
  cell.ShowNum(AwardCountText(award.AwardItemCnt));
}

}  // namespace

void PrizeSlotCell::Fill(const PickSlot& slot) {
  const net::CSBootyAwardItem* award = slot.ShownAward();
  m_goEmpty.show(award == nullptr);
  m_itemPrize.show(award != nullptr);
  if (award != nullptr) ShowPrize(m_itemPrize.as<RewardItem>(), *award);
}

void PoolPrizeCell::Fill(const PickPrize& prize) {
  m_itemPrize.show(!prize.awards.AwardItem.empty());
  m_textName.text("");
  m_btnTips.click([this, awards = prize.awards] { PreviewAwards(*this, awards); });
  if (prize.awards.AwardItem.empty()) return;
  const BootyBaseShowData shown = BootyHelper::GetBaseShowData(prize.awards.AwardItem[0]);
  ShowPrize(m_itemPrize.as<RewardItem>(), prize.awards.AwardItem[0]);
  m_textName.text(shown.ItemName);
  m_textName.color(UICommonCfg::GetQualityColor(shown.Quality));
}

void PrizePicker::Fill(std::vector<PickSlot> slots, const PickRules& rules) {
  m_slots = std::move(slots);
  m_rules = rules;
  m_slotCells.fill(*this, m_tfSlots, m_slots, [this](PrizeSlotCell& cell, const PickSlot& slot, int index) {
    cell.Fill(slot);
    cell.click([this, index] { ShowSlot(static_cast<size_t>(index)); });
  });
  m_scrollSlots.toStart();
  // ShowSlot(0) returns at once when there are no slots, so the prizes of an earlier filling have
  // to be removed here.
  if (m_slots.empty()) m_poolCells.resize(*this, m_tfPool, 0);
  ShowSlot(0);
}

void PrizePicker::ShowSlot(size_t index) {
  if (index >= m_slots.size()) return;
  m_shown = index;
  m_poolCells.fill(*this, m_tfPool, m_slots[index].pool, [this](PoolPrizeCell& cell, const PickPrize& prize) {
    cell.Fill(prize);
    cell.click([this, prize] { Pick(prize); });
  });
  FillMarks();
}

// Without eachOnce only the shown slot counts. If slot 7 has prize 101 and slot 8 is shown, 101 is
// given under eachOnce and free otherwise. m_shown must point at an existing slot.
bool PrizePicker::IsGiven(uint32_t prizeId) const {
  if (!m_rules.eachOnce) return m_slots[m_shown].chosenId == prizeId;
  return std::ranges::any_of(m_slots, [prizeId](const PickSlot& slot) { return slot.chosenId == prizeId; });
}

void PrizePicker::Pick(const PickPrize& prize) {
  if ((m_rules.eachOnce && IsGiven(prize.id)) || prize.awards.AwardItem.empty()) return;
  PickSlot& slot = m_slots[m_shown];
  slot.chosenId = prize.id;
  // Comes before onPick, so a handler that reads Slots() finds the cells and the data already
  // agreeing.
  FillMarks();
  onPick(slot.id, prize.id);
}

void PrizePicker::FillMarks() {
  for (size_t i = 0; i < m_slotCells.size(); ++i) {
    m_slotCells[i].Fill(m_slots[i]);
    m_slotCells[i].SetOn(i == m_shown);
  }
  const std::vector<PickPrize>& pool = m_slots[m_shown].pool;
  for (size_t i = 0; i < m_poolCells.size(); ++i) m_poolCells[i].SetChosen(IsGiven(pool[i].id));
}

}  // namespace TzGame
