// Chooses a spirit of the bag for a magic treasure.
#pragma once

#include "GameLogic/ui/RecycledCells.h"
#include "GameProto/net/CSFaBaoSpiritEntry.h"
#include "UI/treasure/FaBaoSpirits.ui.h"

namespace TzGame {

class FaBaoFuHunChooseItem : public FaBaoFuHunChooseItem_tpl {
 public:
  void Fill(const net::CSFaBaoSpiritEntry& spirit);
};

class FaBaoFuHunChooseUI : public FaBaoFuHunChooseUI_tpl {
 public:
  static void Open(uint32_t faBaoType);

 private:
  void OnCreate() override;
  void Fill();
  void Attach(uint32_t gid);

  uint32_t m_faBaoType = 0;
  RecycledCells<FaBaoFuHunChooseItem> m_spirits;
};

}  // namespace TzGame
