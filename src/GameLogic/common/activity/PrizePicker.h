// The player chooses what he is to win: a row of slots, and below it the prizes for the slot that is chosen.
//
//   m_itemPicker->onPick = [this](uint32_t slotId, uint32_t prizeId) { m_choices.Set(slotId, prizeId); };
//   m_itemPicker->Fill({{.id = 7, .pool = prizes, .chosenId = 101}, {.id = 8, .pool = prizes}}, {.eachOnce = true});
#pragma once

#include "GameLogic/common/activity/PickSlot.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/PrizePicker.ui.h"

namespace TzGame {

struct PickRules {
  bool eachOnce = false;  // what one slot has is not given to another
};

class PrizeSlotCell : public PrizeSlotCell_tpl {
 public:
  void Fill(const PickSlot& slot);
  void SetOn(bool isOn) { m_goOn.show(isOn); }
};

class PoolPrizeCell : public PoolPrizeCell_tpl {
 public:
  void Fill(const PickPrize& prize);
  void SetChosen(bool isChosen) { m_goChosen.show(isChosen); }
};

class PrizePicker : public PrizePicker_tpl {
 public:
  // Shows the first slot.
  void Fill(std::vector<PickSlot> slots, const PickRules& rules = {});
  // Does nothing for a slot that is not there.
  void ShowSlot(size_t index);

  // The slots of Fill, with what has been chosen since.
  const std::vector<PickSlot>& Slots() const { return m_slots; }
  size_t ShownSlot() const { return m_shown; }

  // Called after each choice, also when it repeats the one before.
  Delegate<void(uint32_t slotId, uint32_t prizeId)> onPick;

 private:
  bool IsGiven(uint32_t prizeId) const;
  void Pick(const PickPrize& prize);
  void FillMarks();

  std::vector<PickSlot> m_slots;
  PickRules m_rules;
  size_t m_shown = 0;
  Cells<PrizeSlotCell> m_slotCells;
  Cells<PoolPrizeCell> m_poolCells;
};

}  // namespace TzGame
