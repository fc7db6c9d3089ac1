// The base of the windows of the spending ranks and the recharge ranks: a tab with the places and one with their
// rewards, above the role's own row. Each opening asks for the list afresh.
#pragma once

#include "GameLogic/social/rank/AmountRank.h"
#include "UI/social/AmountRankFrame.ui.h"

namespace TzGame {

class AmountRankUI : public AmountRankUI_tpl {
 protected:
  void Show(const AmountRank& rank);

 private:
  void OnDestroy() override;
};

}  // namespace TzGame
