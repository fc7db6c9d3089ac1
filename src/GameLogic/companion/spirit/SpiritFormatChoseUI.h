// Chooses the spirit for a place in a formation.
#pragma once

#include "GameLogic/common/growth/UnitStrip.h"
#include "UI/companion/SpiritDialogs.ui.h"

namespace TzGame {

class SpiritFormatChoseUI : public SpiritFormatChoseUI_tpl {
 public:
  // With the spirit that it replaces, or 0.
  void Init(int formatId, uint32_t spiritId);

 private:
  void Fill();

  uint32_t m_selectedId = 0;
  Cells<UnitCell> m_spirits;
};

}  // namespace TzGame
