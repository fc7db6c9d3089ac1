// The card of one skill that is on offer: icon, name, kind and what it does.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/battle/SkillChoice.ui.h"

namespace TzGame {

class NewLvUpSkillItem : public NewLvUpSkillItem_tpl {
 public:
  // An id of RandomSkillLibraryConfig.
  void RefreshData(int skillId);
};

}  // namespace TzGame
