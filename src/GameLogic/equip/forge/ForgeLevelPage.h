// The forge's page that raises a piece's level, by one or by ten.
#pragma once

#include "GameLogic/equip/forge/ForgePage.h"
#include "UI/equip/ForgePages.ui.h"

namespace TzGame {

class ForgeLevelPage : public ForgeLevelPage_tpl {
  void Fill(const ForgePiece& piece) override;
};

}  // namespace TzGame
