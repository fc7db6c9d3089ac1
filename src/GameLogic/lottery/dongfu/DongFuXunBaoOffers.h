// What the cave hunt gives beside its cells: gifts and tasks under tabs, all tasks in one list, and the rewards for so
// many openings.
#pragma once

#include "GameLogic/common/activity/OfferTabs.h"
#include "UI/lottery/DongFuXunBao.ui.h"

namespace TzGame {

class DongFuXunBaoBuyGiftUI : public DongFuXunBaoBuyGiftUI_tpl {
 private:
  void OnCreate() override;
  void FillTab(int tabId) override;
  bool IsTabRed(int tabId) const override;
};

class DongFuXunBaoGetGiftUI : public DongFuXunBaoGetGiftUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
};

class DongFuXunBaoTimesGiftUI : public DongFuXunBaoTimesGiftUI_tpl {
 private:
  void OnCreate() override;
  void Fill();
};

}  // namespace TzGame
