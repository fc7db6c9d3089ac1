// One of the things that entering hell costs. The icon of an item opens its tips.
#pragma once

#include "UI/level/HellCostItem.ui.h"

namespace TzGame {

class HellCostItem : public HellCostItem_tpl {
 public:
  // A currency has the item id 0.
  void Init(const std::string& costImg, int costNum, int itemId);
};

}  // namespace TzGame
