// The pages of a spending or recharge rank. The window shares its AmountRank with them.
#pragma once

#include "GameLogic/common/rank/RankRow.h"
#include "GameLogic/social/rank/AmountRank.h"
#include "GameLogic/ui/Cells.h"
#include "UI/social/AmountRankFrame.ui.h"

namespace TzGame {

// Every place has a minimum, and stays vacant until somebody has reached it.
class AmountRankPage : public AmountRankPage_tpl {
  void OnPageShowed(int oldChildId, int newChildId) override;
  void Fill(const AmountRank& rank);

  bool m_isFollowing = false;
};

class AmountRankAwardPage : public AmountRankAwardPage_tpl {
  void OnPageShowed(int oldChildId, int newChildId) override;
  void Fill(const AmountRank& rank);

  Cells<RankBandRow> m_tiers;
  bool m_isFollowing = false;
};

}  // namespace TzGame
