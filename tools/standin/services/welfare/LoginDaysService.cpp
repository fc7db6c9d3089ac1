// The login days of a festival: the first login counts for the first day, and so on.
#include "GameProto/net/FestivalSignInMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/DayTrack.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Counts the days on which a player is seen while the festival is open and gives the reward of
// each counted day on request. The round's DayTrack is the only state: ticks mark it, claims are
// written into it, and both the synced states and the final mail are read from it. The configured
// days are matched by number, so a missed calendar day only puts off the later rewards.
const DataFile<net::CSNotifyFestivalSignActCfg> kLoginDays("welfare/loginDays");

constexpr auto kFestivalSign = ResDef::ActivityType::ACTIVITY_TYPE_FESTIVAL_SIGN;

net::CSNotifyFestivalSignActData LoginDayStates(const Player& player) {
  const DayTrack& days = ThisRound<DayTrack>(player, kFestivalSign);
  net::CSNotifyFestivalSignActData message;
  for (const auto& day : kLoginDays->ConfigList) {
    message.FestivalSignActGiftList.push_back({day.Days, SignInStateOf(days.StateOf(static_cast<int>(day.Days)))});
  }
  return message;
}

net::CSFestivalSignActSignRes ClaimLoginDay(Player& player, const net::CSFestivalSignActSignReq& request) {
  RequireOpen(player, kFestivalSign);
  const auto& day =
      Require(FindIn(kLoginDays->ConfigList, &net::CSFestivalSignActCfgEntry::Days, request.SignDay), "没有这一天");
  // Claim comes before the grant and has to do the refusing itself, for a day not reached or
  // already taken, since no result is read here.
  ThisRound<DayTrack>(player, kFestivalSign).Claim(request.SignDay);
  return {.SignDay = request.SignDay, .BootyAwardList = player.Grant(day.BootyAwardList)};
}

}  // namespace

void RegisterLoginDaysService(Server& server) {
  Sync<net::CSNotifyFestivalSignActCfg>(server, [](const Player&) { return *kLoginDays; });
  Sync<net::CSNotifyFestivalSignActData>(server, LoginDayStates);
  Serve<net::CSFestivalSignActSignReq>(server, ClaimLoginDay);
  OnTick(server, [](Player& player) {
    // Runs on ticks, so a player online across midnight gets the new day without logging in again;
    // outside the round nothing is counted.
    if (RoundOf(player, kFestivalSign).isOpen) ThisRound<DayTrack>(player, kFestivalSign).Mark(player);
  });
  OnRoundOver<DayTrack>(server, kFestivalSign, [](Player& player, const DayTrack& days) {
    RewardList gifts;
    for (const auto& day : kLoginDays->ConfigList) {
      // Ready means reached but not claimed. Days he never reached are not sent.
      if (days.StateOf(static_cast<int>(day.Days)) == ClaimState::Ready) Rewards::Add(gifts, day.BootyAwardList);
    }
    SendLeftovers(player, "佳节连登", gifts);
  });
}

}  // namespace StandIn
