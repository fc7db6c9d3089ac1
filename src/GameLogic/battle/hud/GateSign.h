// On the HUD of a stage whose gate is open: the word that the foes are beaten, if there were any, and, while the gate
// is out of sight, an arrow to it.
#pragma once

#include "UI/battle/BattleMainUI.ui.h"

namespace TzGame {

class GateSign : public GateSign_tpl {
 public:
  // Whenever the gate opens or closes.
  void Follow(bool isGateOpen, bool hadFoes);

 private:
  void Refresh();

  GameTimer m_timer;
  float m_openSince = 0;
};

}  // namespace TzGame
