#include "standin/play/Resets.h"

#include "standin/Service.h"

namespace StandIn {

// A clock that is set back also begins a new day.
void CatchUp(Player& player) {
  Server& server = player.GetServer();
  BeforeTick.Run(server, player);
  const int day = DayOf(player.Now());
  if (std::as_const(player).Kept<Counts>().day != day) {
    Counts& counts = player.Kept<Counts>();
    counts.day = day;
    counts.of.erase(Period::Day);
    if (const int week = WeekOf(player.Now()); std::exchange(counts.week, week) != week) {
      counts.of.erase(Period::Week);
      OnNewWeek.Run(server, player);
    }
    OnNewDay.Run(server, player);
    player.Did({Deed::kLoggedIn});
  }
  OnTick.Run(server, player);
}

}  // namespace StandIn
