// The main window of guard blitz: the role's scores, the ranking's leader, and the choice of a difficulty to fight.
#pragma once

#include "UI/modes/guardblitz/ShouWeiShanJiUI.ui.h"

namespace TzGame {

class ShouWeiShanJiUI : public ShouWeiShanJiUI_tpl {
 private:
  void OnCreate() override;
  void OpenWaysOn();
  void Refresh();
  void ShowDifficulty();
  void ShowLeader();
  void ChooseHarder();
  void ChooseEasier();

  int m_difficult = 1;  // reaches the server with the fight
};

}  // namespace TzGame
