// A slot of a pack that is on offer: its prize, or a plus where the player has yet to choose one.
#pragma once

#include "GameLogic/common/activity/PickSlot.h"
#include "UI/common/PrizePicker.ui.h"

namespace TzGame {

class PackSlotCell : public PackSlotCell_tpl {
 public:
  // A tap lets the player choose, or shows the tips of a prize that is fixed. All but the first get a plus before them.
  void Fill(const PickSlot& slot, int index, const Delegate<void()>& choose);
};

}  // namespace TzGame
