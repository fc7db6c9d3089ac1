// A new role that plays half an hour a day, through the protocol alone.
#pragma once

#include "Balance/Habits.h"
#include "Balance/Ledger.h"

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
  int64_t diamonds = 0;    // that are left
  int minutes = 0;         // of play
  std::vector<std::string> won;
  std::vector<std::string> opened;  // functions
  Gains raised;
  Refusals refusals;  // when he spent for the last time
  Ledger ledger;      // since the beginning
  STORED(WalkedDay, level, power, experience, diamonds, minutes, won, opened, raised, refusals, ledger)
};

struct Walked {
  std::vector<WalkedDay> days;
  std::vector<Meeting> met;
  std::map<uint32_t, int64_t> wanted;  // of each good, by the steps that are left on the last day
  STORED(Walked, days, met, wanted)
};

// The role of each meeting is kept in `folder`, under the fight's name, and so is that of each morning: with a later
// first day, the walk that is kept there goes on from that day's morning.
Walked Walk(uint64_t seed, Spending spending, int dayCount, const std::string& folder, int firstDay = 1);

}  // namespace StandIn
