// The row of one stone hole, or of one stone that could go into it.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/ForgeDialogs.ui.h"

namespace TzGame {

class EquipStoneItem : public EquipStoneItem_tpl {
 public:
  // Filled, empty or still closed.
  void ShowHole(const ForgeKind& kind, const StoneHole& hole);
  void ShowCandidate(const ForgeKind& kind, const StoneHole& hole, uint32_t stoneId);

 private:
  void ShowStone(const ForgeKind& kind, uint32_t stoneId, uint32_t count);

  Cells<EquipProperty> m_proList;
};

}  // namespace TzGame
