// A new role that plays half an hour a day, through the protocol alone.
#pragma once

#include "Balance/Habits.h"

namespace StandIn {

// A fight as it was first begun.
struct Meeting {
  std::string fight;
  int day = 0;
  int level = 0;
  int64_t power = 0;
  uint32_t time = 0;
  STORED(Meeting, fight, day, level, power, time)
};

struct WalkedDay {
  int level = 0;
  int64_t power = 0;
  int64_t experience = 0;  // since the beginning
  int minutes = 0;         // of play
  std::vector<std::string> won;
  std::vector<std::string> opened;  // functions
  Gains raised;
  STORED(WalkedDay, level, power, experience, minutes, won, opened, raised)
};

struct Walked {
  std::vector<WalkedDay> days;
  std::vector<Meeting> met;
  STORED(Walked, days, met)
};

// The role of each meeting is kept in `folder`, under the fight's name.
Walked Walk(uint64_t seed, Spending spending, int dayCount, const std::string& folder);

}  // namespace StandIn
