// The hall of ranked battles.
#pragma once

#include "UI/modes/pvp/PvpMain.ui.h"

namespace net {
struct CSGetPlayerRankRes;
}

namespace TzGame {

class PvpMainUI : public PvpMainUI_tpl {
 private:
  void OnCreate() override;
  void OnDestroy() override;

  void BindButtons();
  // Once, after the result window's wish for another match.
  void MatchIfAsked();
  void Fill();
  void FillOwnDivision();
  void FillMatching();
  void FillDailyAward();
  void FillChampion();
  void ShowOwnRank(const net::CSGetPlayerRankRes& ranks);
};

}  // namespace TzGame
