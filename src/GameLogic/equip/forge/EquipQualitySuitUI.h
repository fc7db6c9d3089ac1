// What the whole worn set gives for its lowest quality and for its fewest stars, and what the next step would give.
#pragma once

#include "GameLogic/common/attributes/SuitCard.h"
#include "GameLogic/common/items/EquipItem.h"
#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/equip/ForgeDialogs.ui.h"

namespace TzGame {

class SuitPieceCell : public SuitPieceCell_tpl {};

class EquipQualitySuitUI : public EquipQualitySuitUI_tpl {
 public:
  void Init(const ForgeKind& kind);

 private:
  void SwitchTab(const ForgeKind& kind, EnumSuitUITabType chosen);

  Cells<SheetTab> m_tabs;
  Cells<SuitPieceCell> m_pieces;
};

}  // namespace TzGame
