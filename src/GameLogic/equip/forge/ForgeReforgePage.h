// The forge's page that reforges a piece to its next prefix, and starts a refining of its extra attributes.
#pragma once

#include "GameLogic/equip/forge/ForgePage.h"
#include "UI/equip/ForgePages.ui.h"

namespace TzGame {

class ForgeReforgePage : public ForgeReforgePage_tpl {
  void Fill(const ForgePiece& piece) override;
};

}  // namespace TzGame
