// On the HUD, an arrow and a word on where to go: to the foes, while they wait for the hero to walk in, and to the open
// gate, while that is out of sight. Where foes were beaten, the word says so.
#pragma once

#include "UI/battle/BattleMainUI.ui.h"

namespace TzGame {

class GateSign : public GateSign_tpl {
 public:
  // To be called whenever the gate opens or closes.
  void Follow(bool isGateOpen, bool hadFoes);
  // Points up the map until the next call of either.
  void PointAhead();

 private:
  void OnUpdate() override;
  void Refresh();
  void ShowWords(bool isGateOpen, bool hadFoes) const;

  GameTimer m_timer;
  float m_wordsEnd = 0;
};

}  // namespace TzGame
