// The window that a rename card opens.
#pragma once

#include "UI/mainui/ChangeNameUI.ui.h"

namespace TzGame {

class ChangeNameUI : public ChangeNameUI_tpl {
 private:
  void OnCreate() override;

  void OnClickComitBtn();
};

}  // namespace TzGame
