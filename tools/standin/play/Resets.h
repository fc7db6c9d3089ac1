// Brings a role up to the server's time: the daily and weekly resets, and the services' ticks.
#pragma once

#include "standin/play/Player.h"

namespace StandIn {

// What Player::Count keeps.
struct Counts {
  int day = 0;
  int week = 0;
  std::map<Period, std::map<std::string, int64_t>> of;
  STORED(Counts, day, week, of)
};

void CatchUp(Player& player);

}  // namespace StandIn
