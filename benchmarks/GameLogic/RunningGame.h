// The one game that all benchmarks of this program share, with a role logged in and no window open.
#pragma once

#include "GameLogic/ui/UISys.h"
#include "Support/GameLogic/HeadlessGame.h"

namespace TzGame {

class IdleGame : public HeadlessGame {
 public:
  IdleGame() {
    platform->isDesktop = true;
    StartGame();
    LogIn();
    UISys::Mgr().CloseAllWindow(CloseReason::Logout);
  }

  using HeadlessGame::RunFrame;

 private:
  void TestBody() override {}
};

inline IdleGame& RunningGame() {
  static IdleGame game;
  return game;
}

}  // namespace TzGame
