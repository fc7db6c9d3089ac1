// The forge's page of a piece's stone holes.
#pragma once

#include "GameLogic/equip/forge/EquipStoneItem.h"
#include "GameLogic/equip/forge/ForgePage.h"
#include "UI/equip/ForgePages.ui.h"

namespace TzGame {

class ForgeInlayPage : public ForgeInlayPage_tpl {
  void Fill(const ForgePiece& piece) override {
    m_stoneList.fill(*this, m_scrollStone.content(), piece.holes,
                     [this](EquipStoneItem& row, const StoneHole& hole) { row.ShowHole(Kind(), hole); });
  }

  Cells<EquipStoneItem> m_stoneList;
};

}  // namespace TzGame
