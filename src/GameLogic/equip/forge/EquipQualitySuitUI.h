// What the whole worn set gives for its lowest quality and for its fewest stars, and what the next step would give.
#pragma once

#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/Cells.h"
#include "GameLogic/ui/SwitchTabItem.h"
#include "UI/equip/ForgeDialogs.ui.h"

namespace TzGame {

class SuitCard : public SuitCard_tpl {
 public:
  // Without a bonus it says `otherwise`. Each row shows how far it lies above that of `lower`.
  void Fill(const std::optional<SuitBonus>& bonus, TextDefine otherwise, const std::optional<SuitBonus>& lower = {});

 private:
  Cells<EquipProTipItem> m_rows;
};

class EquipQualitySuitUI : public EquipQualitySuitUI_tpl {
 public:
  void Init(const ForgeKind& kind);

 private:
  void SwitchTab(const ForgeKind& kind, EnumSuitUITabType chosen);

  Cells<SheetTab> m_tabs;
};

}  // namespace TzGame
