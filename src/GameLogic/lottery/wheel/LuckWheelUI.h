// The turntable: a tab for each wheel that runs, and the buttons that turn the chosen one.
#pragma once

#include "GameLogic/lottery/wheel/LuckWheelPages.h"

namespace TzGame {

class LuckWheelUI : public LuckWheelUI_tpl {
 private:
  void OnCreate() override;

  void CreateChildPage();
  void OnSwitchAction(net::TurnTableType type);
  void SetCost();
  void RefreshRed();
  void ShowChances();

  net::TurnTableType m_curTurnTableType{};
  bool m_isTurning = false;
};

}  // namespace TzGame
