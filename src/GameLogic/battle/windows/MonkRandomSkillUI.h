// The monk's plain choice among several skills. It stays until IBattleUI::CloseMonkRandomSkillUI.
#pragma once

#include "GameLogic/battle/windows/NewLvUpSkillItem.h"
#include "UI/battle/Encounters.ui.h"

namespace TzGame {

class MonkRandomSkillUI : public MonkRandomSkillUI_tpl {
 public:
  // Only a choice closes it.
  bool IsFixedUI() const override { return true; }
  void Init(uint32_t gid, int skillCnt, std::span<const int32_t> skillList);

 private:
  Cells<NewLvUpSkillItem> m_cards;
};

}  // namespace TzGame
