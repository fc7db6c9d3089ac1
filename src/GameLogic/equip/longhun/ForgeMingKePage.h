// The forge's page that engraves one of its suits, by chance, on a dragon-soul piece.
#pragma once

#include "GameLogic/common/FullWindow.h"
#include "GameLogic/equip/forge/ForgePage.h"
#include "GameLogic/equip/longhun/LongHunMingKeItem.h"
#include "UI/equip/LongHun.ui.h"

namespace TzGame {

class ForgeMingKePage : public ForgeMingKePage_tpl {
  void Fill(const ForgePiece& piece) override;
  void Engrave(uint32_t gid);

  Cells<LongHunMingKeItem> m_mingKeItems;
};

}  // namespace TzGame
