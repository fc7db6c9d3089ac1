// On the HUD of a stage that is won: the word that it is clear, and, while the gate is out of sight, an arrow to it.
#pragma once

#include "UI/battle/BattleMainUI.ui.h"

namespace TzGame {

class GateSign : public GateSign_tpl {
 public:
  // Whenever the gate opens or closes.
  void Follow(bool isGateOpen);

 private:
  void Refresh();

  GameTimer m_timer;
  float m_openSince = 0;
};

}  // namespace TzGame
