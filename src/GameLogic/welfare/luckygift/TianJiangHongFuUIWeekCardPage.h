// The page of the lucky week card.
#pragma once

#include "UI/welfare/TianJiangHongFuPages.ui.h"

namespace TzGame {

class TianJiangHongFuUIWeekCardPage : public TianJiangHongFuUIWeekCardPage_tpl {
  void OnCreate() override;
  void OnPageShowed(int oldChildId, int newChildId) override;
  void Fill();
};

}  // namespace TzGame
