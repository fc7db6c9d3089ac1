// Offers XiuWei and a few goods for watching an advert.
#pragma once

#include "GameLogic/common/rewards/RewardItem.h"
#include "GameLogic/ui/Cells.h"
#include "UI/shop/WatchADGetXiuweiUI.ui.h"

namespace TzGame {

class WatchADGetXiuweiUI : public WatchADGetXiuweiUI_tpl {
 private:
  void OnCreate() override;
  void Fill();

  Cells<RewardItem> m_awardList;
};

}  // namespace TzGame
