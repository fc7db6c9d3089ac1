// Wishes for spirits, one or ten at a time, and the bag that they go to.
#pragma once

#include "GameLogic/treasure/fabao/FaBaoHunLing.h"
#include "GameLogic/ui/RecycledCells.h"

namespace TzGame {

class FaBaoQiHunPageUI : public FaBaoQiHunPageUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
  void FillBag();
  void FillWishes();

  RecycledCells<FaBaoFuHunCondiItem> m_bag;
};

}  // namespace TzGame
