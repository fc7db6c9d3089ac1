// Chooses the learnt skill for one of the dragon soul's slots.
#pragma once

#include "GameLogic/common/growth/UnitSkillChoice.h"
#include "UI/equip/LongHunDialogs.ui.h"

namespace TzGame {

class LongHunSelectSkillUI : public LongHunSelectSkillUI_tpl {
 public:
  void InitUI(int index, uint32_t selectSkillId);
};

}  // namespace TzGame
