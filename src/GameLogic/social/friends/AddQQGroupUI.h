// The welfare centre's page that names the players' group elsewhere, and copies it.
#pragma once

#include "UI/social/AddQQGroupUI.ui.h"

namespace TzGame {

class AddQQGroupUI : public AddQQGroupUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
