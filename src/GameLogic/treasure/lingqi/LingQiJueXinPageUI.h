// What a spirit artefact does in battle, awakened or not, and what its beads give together.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/ui/Cells.h"
#include "UI/treasure/LingQi.ui.h"

namespace TzGame {

class LingQiJueXinPageUI : public LingQiJueXinPageUI_tpl {
 private:
  void OnCreate() override;
  void ShowUnit(uint32_t lingQiId) override;

  Cells<EquipDesItem> m_attributes;
};

}  // namespace TzGame
