// Chooses a skill from the bag for an empty slot.
#pragma once

#include "GameLogic/common/growth/UnitSkillChoice.h"
#include "UI/companion/SpiritDialogs.ui.h"

namespace TzGame {

class SpiritSkillChooseUI : public SpiritSkillChooseUI_tpl {
 public:
  void Init(int skillSlot);
};

}  // namespace TzGame
