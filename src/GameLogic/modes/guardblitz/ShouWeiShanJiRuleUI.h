// The rules of guard blitz, and who attacks.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/modes/guardblitz/ShouWeiShanJiUI.ui.h"

namespace TzGame {

class BlitzRuleRow : public BlitzRuleRow_tpl {};
class BlitzFoeRow : public BlitzFoeRow_tpl {};

class ShouWeiShanJiRuleUI : public ShouWeiShanJiRuleUI_tpl {
 private:
  enum class Chapter { Rules, Foes };

  void OnCreate() override;
  void Show(Chapter chapter);

  Cells<SheetTab> m_tabs;
  Cells<BlitzRuleRow> m_rules;
  Cells<BlitzFoeRow> m_foes;
};

}  // namespace TzGame
