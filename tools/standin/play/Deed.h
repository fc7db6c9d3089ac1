// Something that a role has done. Tasks, achievements and activities listen (OnDeed) and need not know who tells them.
// A feature may name kinds of its own: player.Did({"horseRaised"}).
#pragma once

#include <cstdint>
#include <string_view>

namespace StandIn {

struct Deed {
  static constexpr std::string_view kLoggedIn = "loggedIn";            // once a day
  static constexpr std::string_view kLevelled = "levelled";            // amount: the levels gained
  static constexpr std::string_view kSpent = "spent";                  // subject: the currency
  static constexpr std::string_view kEarned = "earned";                // subject: the currency
  static constexpr std::string_view kUsedGoods = "usedGoods";          // subject: the item
  static constexpr std::string_view kRecharged = "recharged";          // amount: the goods' Price; subject: their id
  static constexpr std::string_view kWatchedAdvert = "watchedAdvert";  // subject: the AdType
  static constexpr std::string_view kWonStage = "wonStage";            // subject: the chapter
  static constexpr std::string_view kWonChapter = "wonChapter";        // subject: the chapter
  static constexpr std::string_view kLostChapter = "lostChapter";      // subject: the chapter

  std::string_view kind;
  int64_t amount = 1;
  int64_t subject = 0;
};

}  // namespace StandIn
