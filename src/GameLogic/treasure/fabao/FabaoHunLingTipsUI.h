// The details of a spirit, in the bag or in a magic treasure. It is raised here, and swallows others from here.
#pragma once

#include "GameLogic/common/attributes/AttributeLines.h"
#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSFaBaoSpiritEntry.h"
#include "UI/treasure/FaBaoSpirits.ui.h"

namespace TzGame {

class FabaoHunLingTipsUI : public FabaoHunLingTipsUI_tpl {
 public:
  static void Open(uint32_t gid);

 private:
  void OnCreate() override;
  // Draws nothing anew once the spirit is gone.
  void Fill();
  void FillBonuses(const net::CSFaBaoSpiritEntry& spirit);
  void FillCost(const net::CSFaBaoSpiritEntry& spirit);

  uint32_t m_gid = 0;
  Cells<EquipProSuitItem> m_echoes;
  Cells<EquipProSuitItem> m_exclusives;
};

}  // namespace TzGame
