// The offer of a reward for binding the account.
#pragma once

#include "GameLogic/common/activity/BundleWindow.h"
#include "UI/welfare/AccountBundles.ui.h"

namespace TzGame {

class BindAccountActUI : public BindAccountActUI_tpl {
  void OnCreate() override;
  void Refresh();
};

}  // namespace TzGame
