// Counts the seconds until the next wave of monsters down in a label, on game time.
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameLogic/ui/UIScope.h"

namespace TzGame {

class WaveCountdown {
 public:
  // Replaces a running count. The countdown must live as long as the scope.
  void Start(UIScope& scope, const Engine::TextHandle& label, float seconds);
  void Stop() const { GameTimerMgr::Instance().DestroyTimer(m_timer); }

 private:
  void ShowSeconds(float seconds);

  Engine::TextHandle m_label;
  GameTimer m_timer;
  float m_seconds = 0;
};

}  // namespace TzGame
