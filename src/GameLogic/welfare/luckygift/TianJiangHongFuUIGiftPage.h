// The page of the lucky gift.
#pragma once

#include "GameLogic/common/activity/PackSlotCell.h"
#include "GameLogic/ui/Cells.h"
#include "UI/welfare/TianJiangHongFuPages.ui.h"

namespace TzGame {

class TianJiangHongFuUIGiftPage : public TianJiangHongFuUIGiftPage_tpl {
  void OnCreate() override;
  void OnPageShowed(int oldChildId, int newChildId) override;
  void Fill();
  void ShareHeight();

  // Kept between calls, because ShareHeight counts and resizes the boxes after Fill has put them
  // in, and needs their number for the rows.
  Cells<PackSlotCell> m_boxes;
};

}  // namespace TzGame
