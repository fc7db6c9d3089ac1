// The lucky gift and the lucky week card, a tab for each that is on offer.
#pragma once

#include "GameLogic/welfare/luckygift/TianJiangHongFuUIType.h"
#include "UI/welfare/TianJiangHongFuUI.ui.h"

namespace TzGame {

class TianJiangHongFuUI : public TianJiangHongFuUI_tpl {
 public:
  void InitUI(TianJiangHongFuUIType type) { SelectTab(type); }

 private:
  void OnCreate() override;
};

}  // namespace TzGame
