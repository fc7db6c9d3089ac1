// The places of the theme event's rank, and the rewards of each band of them.
#pragma once

#include "GameLogic/common/rank/RankRow.h"
#include "GameLogic/ui/Cells.h"
#include "UI/festival/ThemeEvent.ui.h"

namespace TzGame {

class ThemeActivityRankPageUI : public ThemeActivityRankPageUI_tpl {
  void OnCreate() override;
};

class ThemeActivityRankAwardPageUI : public ThemeActivityRankAwardPageUI_tpl {
  void OnCreate() override;

  Cells<RankBandRow> m_tiers;
};

}  // namespace TzGame
