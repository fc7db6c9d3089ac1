// The time that a stage has left. When it runs out the fight has failed, except in PvP, which the relay ends.
#pragma once

#include "GameLogic/ui/UIScope.h"

namespace TzGame {

class StageClock {
 public:
  // `show` is called now and whenever the whole seconds change. The clock must live as long as the scope.
  void Start(UIScope& scope, const Delegate<void(float secondsLeft)>& show);
  // On the way from stage to stage the last foe stops it: whoever still chooses or rests at the gate has won.
  static bool HasStopped();

 private:
  void Check();

  Delegate<void(float)> m_show;
  GameTimer m_timer;
  int m_levelTimeLimit = 0;
  int m_shownSeconds = -1;
};

}  // namespace TzGame
