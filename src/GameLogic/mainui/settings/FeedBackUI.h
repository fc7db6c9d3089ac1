// Where the player writes to the game's makers.
#pragma once

#include "UI/mainui/SettingDialogs.ui.h"

namespace TzGame {

class FeedBackUI : public FeedBackUI_tpl {
 private:
  void OnCreate() override;
};

}  // namespace TzGame
