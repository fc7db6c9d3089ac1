// For tests of what makes a role stronger.
#pragma once

#include "Support/startup/PlayedGame.h"
#include "standin/play/Player.h"

namespace TzGame {

// The role's fight value, on the server.
inline int64_t PowerOf(Playthrough& game) {
  int64_t power = 0;
  game.Act([&power](const StandIn::Player& player) { power = player.Base().FightVal; });
  return power;
}

// Begins behind the role page.
class PlayedGrowth : public PlayedGame {
 protected:
  void ComeBackAtLevel(int level) {
    Gm("setlevel " + std::to_string(level));
    Gm("openfunc 2");  // the role page
    Restart();
  }
};

}  // namespace TzGame
