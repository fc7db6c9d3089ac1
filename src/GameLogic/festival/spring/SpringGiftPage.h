// The spring festival's page of packs for money.
#pragma once

#include "UI/festival/SpringPages.ui.h"

namespace TzGame {

class SpringGiftPage : public SpringGiftPage_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
