// The tips of goods that activate a costume: the costume to look at, what it gives and how to get it.
#pragma once

#include "GameLogic/common/items/ItemTipsPanel.h"
#include "UI/pet/FashionTips.ui.h"

namespace TzGame {

class FashionItemTipsUI : public FashionItemTipsUI_tpl {
 public:
  ModalType GetModalType() const override { return ModalType::NoneType; }
  void Init(uint32_t itemId, uint32_t count);
};

}  // namespace TzGame
