// What a spirit artefact does in battle, awakened or not, and what its beads give together.
#pragma once

#include "GameLogic/treasure/lingqi/LingZhuCells.h"
#include "GameLogic/ui/Cells.h"

namespace TzGame {

class LingQiJueXinPageUI : public LingQiJueXinPageUI_tpl {
 private:
  void OnCreate() override;
  void ShowUnit(uint32_t lingQiId) override;

  Cells<LingZhuAttrRow> m_attributes;
};

}  // namespace TzGame
