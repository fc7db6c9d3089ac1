// The stones in the bag that fit one hole.
#pragma once

#include "GameLogic/equip/forge/EquipStoneItem.h"

namespace TzGame {

class EquipChooseStoneUI : public EquipChooseStoneUI_tpl {
 public:
  void Init(const ForgeKind& kind, const StoneHole& hole);

 private:
  void OnCreate() override;
  void Fill();

  const ForgeKind* m_kind = nullptr;
  StoneHole m_hole;
  Cells<EquipStoneItem> m_stoneList;
};

}  // namespace TzGame
