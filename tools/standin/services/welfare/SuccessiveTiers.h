// Tiers of daily recharges, which reward single days and so many days in all. The welfare centre and the festival each
// have them, on messages of their own. The tiers are data:
//
//   [{"diamonds": 60, "days": [{"title": "第一日", "rewards": "元宝×60"}, {"title": "第二日", "total": "英雄帖×1"}]}]
#pragma once

#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"

namespace StandIn {

struct DayOfTier {
  std::string title;
  RewardList rewards;
  RewardList total;  // for all days up to this one
  STORED(DayOfTier, title, rewards, total)
};

struct SuccessiveTier {
  int diamonds = 0;
  std::vector<DayOfTier> days;
  STORED(SuccessiveTier, diamonds, days)
};

struct SuccessiveClaim {
  int day = 0;
  int diamonds = 0;
  STORED(SuccessiveClaim, day, diamonds)
};

struct SuccessiveRound {
  std::map<int, int> diamondsByDay;
  std::vector<SuccessiveClaim> dailyClaims;
  std::vector<SuccessiveClaim> totalClaims;
  STORED(SuccessiveRound, diamondsByDay, dailyClaims, totalClaims)
};

// For OnDeed.
void NoteForSuccessiveTiers(Player& player, const Deed& deed, ResDef::ActivityType activity);

// The reward of one day, or of so many days; it refuses what is not due.
RewardList ClaimSuccessiveDay(Player& player, ResDef::ActivityType activity, std::span<const SuccessiveTier> tiers,
                              bool isDaily, const SuccessiveClaim& claim);

RewardList UnclaimedSuccessive(std::span<const SuccessiveTier> tiers, const SuccessiveRound& round);

template <class Request>
RewardList ClaimSuccessiveTier(Player& player, ResDef::ActivityType activity, std::span<const SuccessiveTier> tiers,
                               const Request& request) {
  return ClaimSuccessiveDay(player, activity, tiers, request.IsDaily != 0, {request.Day, request.Diamond});
}

template <class Entries>
void FillSuccessiveDays(std::span<const SuccessiveTier> tiers, Entries& entries) {
  for (const SuccessiveTier& tier : tiers) {
    int dayNumber = 0;
    for (const DayOfTier& day : tier.days) {
      entries.push_back({tier.diamonds, ++dayNumber, day.title, day.rewards, day.total});
    }
  }
}

// They stay as they are from the round's end to the next round.
int DaysSoFar(const Round& round);

// The message of what each day so far has brought.
template <class Message, ResDef::ActivityType activity>
Message SuccessiveCharges(const Player& player) {
  const std::map<int, int>& diamonds = ThisRound<SuccessiveRound>(player, activity).diamondsByDay;
  const int days = DaysSoFar(RoundOf(player, activity));
  Message message;
  for (int day = 1; day <= days; ++day) {
    message.DailyChargeRecordList.push_back({day, diamonds.contains(day) ? diamonds.at(day) : 0});
  }
  return message;
}

template <class Message, ResDef::ActivityType activity>
Message SuccessiveClaims(const Player& player) {
  const SuccessiveRound& round = ThisRound<SuccessiveRound>(player, activity);
  Message message;
  for (const auto& [day, diamonds] : round.dailyClaims) message.DailyChargeAwardRecordList.push_back({day, diamonds});
  for (const auto& [day, diamonds] : round.totalClaims) message.TotalChargeAwardRecordList.push_back({day, diamonds});
  return message;
}

}  // namespace StandIn
