// The outcome of a refining beside the attributes in force, as the server holds them. Only its answer to a decision
// closes the window.
#pragma once

#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/ForgeDialogs.ui.h"

namespace TzGame {

class EquipXiLianUI : public EquipXiLianUI_tpl {
 public:
  // After each roll.
  void Init(const ForgeKind& kind, uint32_t gid);

 private:
  void Fill();

  const ForgeKind* m_kind = nullptr;
  uint32_t m_gid = 0;
  Cells<EquipProTipItem> m_beforeList;
  Cells<EquipProTipItem> m_afterList;
};

}  // namespace TzGame
