// The role page's row of entries. Seven are in sight; an arrow pages to the others and carries their red points.
#pragma once

#include "GameLogic/equip/gear/EquipEntries.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/EquipPage.ui.h"

namespace TzGame {

class EquipFuncBtnItem : public EquipFuncBtnItem_tpl {
 public:
  void Init(const EquipEntry* entry);
};

class EquipEntryRow : public EquipEntryRow_tpl {
  void OnCreate() override;
  void Fill();
  void FillArrows();
  void TurnPage(int pages);
  float EntryWidth() const;
  // In buttons.
  float Scrolled() const;
  int HiddenCount() const;

  std::vector<const EquipEntry*> m_shown;
  Cells<EquipFuncBtnItem> m_funcBtns;
};

}  // namespace TzGame
