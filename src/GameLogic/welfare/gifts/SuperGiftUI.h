// The welfare centre's page of limited packs.
#pragma once

#include "UI/welfare/GiftPages.ui.h"

namespace TzGame {

class SuperGiftUI : public SuperGiftUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
