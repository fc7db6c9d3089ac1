// The ways to more fireworks: deeds that earn them, and offers that sell them.
#pragma once

#include "GameLogic/common/activity/OfferTabs.h"
#include "UI/festival/Fireworks.ui.h"

namespace TzGame {

class FireworksGetGoodsUI : public FireworksGetGoodsUI_tpl {
 private:
  void OnCreate() override;
  void FillTab(int tabId) override;
  bool IsTabRed(int tabId) const override;
};

}  // namespace TzGame
