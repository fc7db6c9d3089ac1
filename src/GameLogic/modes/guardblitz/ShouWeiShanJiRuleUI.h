// The rules of guard blitz, and who attacks.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/modes/guardblitz/ShouWeiShanJiUI.ui.h"

namespace TzGame {

class ShouWeiShanJiRuleUI : public ShouWeiShanJiRuleUI_tpl {
 private:
  struct Chapter {
    TextDefine name;
    TextDefine text;
  };

  void OnCreate() override;
  void Show(int chosen);

  Cells<SheetTab> m_tabs;
};

}  // namespace TzGame
