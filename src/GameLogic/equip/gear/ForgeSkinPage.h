// The forge's page of the skins for the chosen piece's slot; a tap tries one on.
#pragma once

#include "GameLogic/equip/forge/ForgePage.h"
#include "GameLogic/pet/fashion/FashionItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/ForgePages.ui.h"

namespace TzGame {

class ForgeSkinPage : public ForgeSkinPage_tpl {
  void Fill(const ForgePiece& piece) override;

  Cells<FashionItem> m_fashionItemList;
};

}  // namespace TzGame
