// The page of the stove that all summoned beasts share: it strengthens them, opens their places in battle and lengthens
// their stay, for the fire that it collects by itself.
#pragma once

#include "UI/companion/SummonUI.ui.h"

namespace TzGame {

class SummonUIFairyFurnacePage : public SummonUIFairyFurnacePage_tpl {
 private:
  void OnCreate() override;
  void RefreshStoveAttr();
  void ShowCollection();
};

}  // namespace TzGame
