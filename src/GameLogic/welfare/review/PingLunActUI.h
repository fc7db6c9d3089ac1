// The offer of a reward for reviewing the game in its store.
#pragma once

#include "GameLogic/common/activity/BundleWindow.h"
#include "UI/welfare/AccountBundles.ui.h"

namespace TzGame {

class PingLunActUI : public PingLunActUI_tpl {
  void OnCreate() override;
  void Refresh();
};

}  // namespace TzGame
