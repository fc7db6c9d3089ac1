// The main window of the secret realm, and the rewards of its ranking.
#pragma once

#include "GameLogic/ui/Cells.h"
#include "GameProto/net/CSPlayerRankData.h"
#include "UI/modes/mijing/MiJingUI.ui.h"

namespace TzGame {

class RankBandRow;

class MiJingMainUI : public MiJingMainUI_tpl {
 private:
  void OnCreate() override;
  void Refresh();
  void ShowTime();
  void ShowLeader(const net::CSPlayerRankData* leader);
};

class MiJingAwardUI : public MiJingAwardUI_tpl {
 private:
  void OnCreate() override;

  Cells<RankBandRow> m_rows;
};

}  // namespace TzGame
