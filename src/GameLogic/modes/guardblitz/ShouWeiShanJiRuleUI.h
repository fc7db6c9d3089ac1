// The rules of guard blitz, and who attacks.
#pragma once

#include "GameLogic/common/rules/RuleRow.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/modes/guardblitz/ShouWeiShanJiUI.ui.h"

namespace TzGame {

class BlitzFoeRow : public BlitzFoeRow_tpl {
 public:
  // `foe` is his name and what he does, as in "苍狼|疾如劲风".
  void Fill(const std::string& foe, int index);
};

class ShouWeiShanJiRuleUI : public ShouWeiShanJiRuleUI_tpl {
 private:
  enum class Chapter { Rules, Foes };

  void OnCreate() override;
  void Show(Chapter chapter);

  Cells<SheetTab> m_tabs;
  Cells<RuleRow> m_rules;
  Cells<BlitzFoeRow> m_foes;
};

}  // namespace TzGame
