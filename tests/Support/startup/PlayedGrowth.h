// For tests of what makes a role stronger and lies behind the role page.
#pragma once

#include "Support/startup/PlayedGame.h"

namespace TzGame {

class PlayedGrowth : public PlayedGame {
 protected:
  void ComeBackAtLevel(int level) {
    Gm("setlevel " + std::to_string(level));
    Gm("openfunc 2");  // the role page
    Restart();
  }
};

}  // namespace TzGame
