// One player's line in the HUD's PvP ranking.
#pragma once

#include <cstdint>

namespace TzGame {

struct BattlePvpPlayer {
  uint64_t RoleId = 0;
  int CurKillCnt = 0;  // since his last death
  int KillCnt = 0;
  int DiedCnt = 0;
  int Time = 0;  // milliseconds of battle time at the last change; it breaks ties
};

}  // namespace TzGame
