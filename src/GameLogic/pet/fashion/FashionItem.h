// A row of the wardrobe: a costume with its stars, what it gives, and the one thing that can be done with it now. A tap
// on its icon raises its star.
//
//   m_rows.fill(*this, m_scroll.content(), FashionItem::RowsOf(type), &FashionItem::RefreshData);
#pragma once

#include <vector>

#include "GameLogic/pet/fashion/FashionInfo.h"
#include "UI/pet/Wardrobe.ui.h"

namespace TzGame {

class FashionItem : public FashionItem_tpl {
 public:
  // The costumes of the current role that have a row, in the order of the display.
  static std::vector<const FashionInfo*> RowsOf(ResDef::FashionType type);

  void RefreshData(const FashionInfo* fashion);
  void RefreshChooseState(uint32_t chosenFashionId) { m_goChoose.show(chosenFashionId == m_fashionId); }

 private:
  void FillButtons(const FashionInfo& fashion);
  void FillAward(const FashionInfo& fashion);

  uint32_t m_fashionId = 0;
};

}  // namespace TzGame
