// Draws an ItemTipsView. The cell, the stars, the lock and the buttons are left to whoever knows the item.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/common/items/ItemTipsView.h"
#include "GameLogic/ui/Cells.h"
#include "UI/common/ItemTips.ui.h"

namespace TzGame {

// It also stands on the template ItemTipsPanelNarrow, two of which fit side by side.
class ItemTipsPanel : public ItemTipsPanel_tpl {
 public:
  // What is taller than that scrolls.
  void Draw(const ItemTipsView& view, float tallestBody = kTallestBody);

 private:
  // With the head, the buttons and the hint below them, the panel then fills the shortest screen.
  static constexpr float kTallestBody = 780;

  void DrawTop(const ItemTipsView& view);
  void DrawSuit(const std::optional<ItemTipsView::Suit>& suit);

  Cells<EquipProTipItem> m_baseProList;
  Cells<EquipProTipItem> m_addProList;
  Cells<EquipProStoneItem> m_stoneProList;
  Cells<EquipProSuitItem> m_suitProList;
  Cells<EquipDesItem> m_desItemList;
};

}  // namespace TzGame
