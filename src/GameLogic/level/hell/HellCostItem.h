// What a hell chapter costs: items, and money.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "UI/level/HellCostItem.ui.h"

namespace ResDef {
struct HellDifficultTypeConfig;
}

namespace TzGame {

class HellCostItem : public HellCostItem_tpl {
 public:
  // A currency has the item id 0.
  void Init(const std::string& costImg, int costNum, int itemId);
};

// Both cells, for one step of doubling.
class HellCosts {
 public:
  void fill(UIWindowBase& owner, SceneObject* parent, const ResDef::HellDifficultTypeConfig& step);

 private:
  Cells<HellCostItem> m_cells;
};

}  // namespace TzGame
