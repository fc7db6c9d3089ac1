// The daily sign-in: one day a day, in order, and boxes for so many days signed. Days that the role missed are not
// skipped, only later.
#include "GameProto/net/SignInMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/DayTrack.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Hands out one reward for each day signed and extra boxes for totals of days. Both rest on a
// single DayTrack for each round: SignToday raises its dayCount, OpenSignInBox claims against it,
// and SignInData shows the two lists. When the round is over, boxes that were earned but not
// opened are sent on, while days left unsigned bring nothing.
struct SignInBox {
  int day = 0;
  RewardList rewards;
  STORED(SignInBox, day, rewards)
};

// The place in days is the day less one, whereas each total names its own day.
struct SignInFile {
  std::vector<RewardList> days;
  std::vector<SignInBox> totals;
  STORED(SignInFile, days, totals)
};

const DataFile<SignInFile> kSignIn("signin/signIn");

constexpr auto kSignAct = ResDef::ActivityType::ACTIVITY_TYPE_SIGN_ACT;

// To sign a day is to take its reward.
ClaimState StateOfDay(const Player& player, const DayTrack& signedDays, int day) {
  // With three days signed and today still free, day 3 is Taken, day 4 Ready and day 5 Open. Once
  // today is signed, day 4 is Taken and day 5 stays Open until tomorrow.
  if (day <= signedDays.dayCount) return ClaimState::Taken;
  const bool isToday = day == signedDays.dayCount + 1 && !signedDays.IsTodayMarked(player);
  return isToday ? ClaimState::Ready : ClaimState::Open;
}

net::CSSignActAwardDataEntry SignInEntry(int day, ClaimState state, const RewardList& rewards) {
  return {static_cast<int16_t>(day), SignInStateOf(state), rewards};
}

net::CSGetDailySignActDataRes SignInData(const Player& player) {
  const Round round = RoundOf(player, kSignAct);
  const DayTrack& signedDays = ThisRound<DayTrack>(player, kSignAct);
  net::CSGetDailySignActDataRes data = {
      .ActivityID = round.id, .SignDay = signedDays.dayCount, .RefreshTime = static_cast<int32_t>(round.endTime)};
  int day = 0;
  for (const RewardList& rewards : kSignIn->days) {
    ++day;
    data.SignAwardBootyList.push_back(SignInEntry(day, StateOfDay(player, signedDays, day), rewards));
  }
  for (const SignInBox& box : kSignIn->totals) {
    // Boxes are claimed apart from the days, so their state comes from the track itself and not
    // from StateOfDay.
    data.TotalSignAwardBootyList.push_back(SignInEntry(box.day, signedDays.StateOf(box.day), box.rewards));
  }
  return data;
}

net::CSDailySignActSignRes SignToday(Player& player, const net::CSDailySignActSignReq& request) {
  RequireOpen(player, kSignAct);
  DayTrack& signedDays = ThisRound<DayTrack>(player, kSignAct);
  Require(request.SignDay > signedDays.dayCount, "这一天已经签过了");
  // Must come before Mark: it keeps the index into days within the list after the count has gone
  // up.
  Require(std::cmp_less(signedDays.dayCount, kSignIn->days.size()), "本期已经签满");
  // Mark changes the track, so it stands last and runs only if the requested day is the next one.
  Require(request.SignDay == signedDays.dayCount + 1 && signedDays.Mark(player), "今日已经签到，明日再来");
  // Counts on Mark having raised dayCount: after three days, signing day 4 makes it 4 and grants
  // days[3].
  return {.SignDay = request.SignDay, .BootyAwardList = player.Grant(kSignIn->days[signedDays.dayCount - 1])};
}

net::CSSignTotalLoginAwardRes OpenSignInBox(Player& player, const net::CSSignTotalLoginAwardReq& request) {
  RequireOpen(player, kSignAct);
  const SignInBox& box = Require(FindIn(kSignIn->totals, &SignInBox::day, request.Day), "没有这份奖励");
  // Claimed before the grant, so a refused claim gives nothing.
  ThisRound<DayTrack>(player, kSignAct).Claim(box.day);
  return {.Day = request.Day, .BootyAwardList = player.Grant(box.rewards)};
}

}  // namespace

void RegisterSignInService(Server& server) {
  Sync<net::CSGetDailySignActDataRes>(server, SignInData);
  ServeSynced<net::CSGetDailySignActDataReq>(server);
  Serve<net::CSDailySignActSignReq>(server, SignToday);
  Serve<net::CSSignTotalLoginAwardReq>(server, OpenSignInBox);
  OnRoundOver<DayTrack>(server, kSignAct, [](Player& player, const DayTrack& signedDays) {
    RewardList boxes;
    for (const SignInBox& box : kSignIn->totals) {
      if (signedDays.StateOf(box.day) == ClaimState::Ready) Rewards::Add(boxes, box.rewards);
    }
    SendLeftovers(player, "签到", boxes);
  });
  // Replaces the whole track, so nothing of an earlier one remains: eight days signed and the box
  // of day 3 opened.
  OnVeteran(server,
            [](Player& player) { ThisRound<DayTrack>(player, kSignAct) = {.dayCount = 8, .claimedDays = {3}}; });
}

}  // namespace StandIn
