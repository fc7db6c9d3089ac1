// Chooses the learnt skill for one of the dragon soul's slots.
#pragma once

#include "GameLogic/common/growth/UnitSkillPage.h"
#include "UI/equip/LongHunDialogs.ui.h"

namespace TzGame {

class LongHunSelectSkillUI : public LongHunSelectSkillUI_tpl {
 public:
  void InitUI(int index, uint32_t selectSkillId);

 private:
  void Fill();

  uint32_t m_selectID = 0;
  Cells<UnitSkillRow> m_itemList;
};

}  // namespace TzGame
