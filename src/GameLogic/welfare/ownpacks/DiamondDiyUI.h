// The packs that are sold for diamonds.
#pragma once

#include "UI/welfare/OwnPacks.ui.h"

namespace TzGame {

class DiamondDiyUI : public DiamondDiyUI_tpl {
  void OnCreate() override;
};

}  // namespace TzGame
