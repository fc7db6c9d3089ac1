// Celebrates the wake-up tier that the worn set has just reached.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/equip/forge/ForgeKind.h"
#include "GameLogic/ui/Cells.h"
#include "UI/equip/Forge.ui.h"

namespace TzGame {

class EquipWakeUpUI : public EquipWakeUpUI_tpl {
 public:
  void Init(const ForgeKind& kind);

 private:
  void OnCreate() override;

  Cells<EquipDesItem> m_proList;
};

}  // namespace TzGame
