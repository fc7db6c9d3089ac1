// The ground of a full window: its panel, its title and its back button.
#pragma once

#include "GameLogic/app/Tr.h"
#include "UI/common/Pieces.ui.h"

namespace TzGame {

class CommBGWidget : public CommBGWidget_tpl {
 public:
  void BindTitle(TextId title) { m_textTitle.text(Tr(title)); }
  // Adds to what the button does already.
  void BindCloseAction(const Delegate<void()>& action) { m_btnClose.click(action); }
};

}  // namespace TzGame
