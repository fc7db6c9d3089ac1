// The outcome of a refining beside the attributes in force. Only the server's answer to a decision closes it.
#pragma once

#include "GameLogic/common/attributes/EquipProTipItem.h"
#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/ForgeDialogs.ui.h"

namespace TzGame {

class EquipXiLianUI : public EquipXiLianUI_tpl {
 public:
  void Init(const ForgeKind& kind, uint32_t gid);

 private:
  Cells<EquipProTipItem> m_beforeList;
  Cells<EquipProTipItem> m_afterList;
};

}  // namespace TzGame
