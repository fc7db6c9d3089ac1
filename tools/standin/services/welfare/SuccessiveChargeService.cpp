// Recharging day after day: tiers that reward single days and so many days in all, and rounds of seven days.
#include "GameProto/net/ChargeGiftMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/DayTrack.h"
#include "standin/services/shop/Charge.h"

namespace StandIn {
namespace {

struct DayOfTier {
  std::string title;
  RewardList rewards;
  RewardList total;
  STORED(DayOfTier, title, rewards, total)
};

struct SuccessiveTier {
  int diamonds = 0;
  std::vector<DayOfTier> days;
  STORED(SuccessiveTier, diamonds, days)
};

const DataFile<std::vector<SuccessiveTier>> kSuccessiveTiers("welfare/successiveCharge");
const DataFile<net::CSNotifyNewLianXuChargeActCfg> kRoundOfDays("welfare/successiveDays");

constexpr auto kSuccessive = ResDef::ActivityType::ACTIVITY_TYPE_LIANXU_CHARGE;
constexpr auto kRoundActivity = ResDef::ActivityType::ACTIVITY_TYPE_NEW_LIANXU_CHARGE_ACT;
constexpr uint32_t kTargetParameterId = 101;
constexpr const char* kYuanToday = "yuan recharged";

struct SuccessiveRound {
  std::map<int, int> diamondsByDay;
  net::CSNotifyLianXuChargeAwardData claims;
  STORED(SuccessiveRound, diamondsByDay, claims)
};

uint32_t DailyTarget() {
  const auto* target =
      FindIn(kRoundOfDays->ParamCfgList, &net::CSNewLianXuChargeActParamEntry::FuncID, kTargetParameterId);
  return target ? target->FuncValue : 0;
}

void NoteForSuccessive(Player& player, const Deed& deed) {
  if (deed.kind != Deed::kRecharged) return;
  if (const Round round = RoundOf(player, kSuccessive); round.isOpen) {
    ThisRound<SuccessiveRound>(player, kSuccessive).diamondsByDay[round.day] +=
        static_cast<int>(deed.amount * kDiamondsPerYuan);
  }
  const int64_t yuan = player.Count(Period::Day, kYuanToday) += deed.amount;
  if (RoundOf(player, kRoundActivity).isOpen && std::cmp_greater_equal(yuan, DailyTarget())) {
    ThisRound<DayTrack>(player, kRoundActivity).Mark(player);
  }
}

net::CSNotifyLianXuChargeActCfg SuccessiveConfig(const Player&) {
  net::CSNotifyLianXuChargeActCfg config;
  for (const SuccessiveTier& tier : *kSuccessiveTiers) {
    int dayNumber = 0;
    for (const DayOfTier& day : tier.days) {
      config.LianXuChargeActCfgList.push_back({tier.diamonds, ++dayNumber, day.title, day.rewards, day.total});
    }
  }
  return config;
}

net::CSNotifyLianXuChargeActData SuccessiveCharges(const Player& player) {
  const std::map<int, int>& diamonds = ThisRound<SuccessiveRound>(player, kSuccessive).diamondsByDay;
  net::CSNotifyLianXuChargeActData message;
  const Round round = RoundOf(player, kSuccessive);
  for (int day = 1; round.isOpen && day <= round.day; ++day) {
    message.DailyChargeRecordList.push_back({day, diamonds.contains(day) ? diamonds.at(day) : 0});
  }
  return message;
}

net::CSNotifyLianXuChargeAwardData SuccessiveClaims(const Player& player) {
  return ThisRound<SuccessiveRound>(player, kSuccessive).claims;
}

bool IsClaimed(const auto& claims, const net::CSGetLianXuChargeAwardReq& request) {
  return std::ranges::any_of(
      claims, [&](const auto& claim) { return claim.Day == request.Day && claim.Diamond == request.Diamond; });
}

net::CSGetLianXuChargeAwardRes ClaimSuccessive(Player& player, const net::CSGetLianXuChargeAwardReq& request) {
  RequireOpen(player, kSuccessive);
  const auto& tier = Require(FindIn(*kSuccessiveTiers, &SuccessiveTier::diamonds, request.Diamond), "没有这档奖励");
  Require(request.Day >= 1 && request.Day <= std::ssize(tier.days), "没有这一天");
  const DayOfTier& day = tier.days[static_cast<size_t>(request.Day) - 1];
  const bool isDaily = request.IsDaily != 0;
  const RewardList& rewards = isDaily ? day.rewards : day.total;
  Require(!rewards.AwardItem.empty(), "没有这份奖励");

  SuccessiveRound& round = ThisRound<SuccessiveRound>(player, kSuccessive);
  const auto isReached = [&](const auto& charged) { return charged.second >= request.Diamond; };
  const auto today = round.diamondsByDay.find(request.Day);
  const bool isDue = isDaily ? today != round.diamondsByDay.end() && isReached(*today)
                             : std::ranges::count_if(round.diamondsByDay, isReached) >= request.Day;
  const bool isTaken = isDaily ? IsClaimed(round.claims.DailyChargeAwardRecordList, request)
                               : IsClaimed(round.claims.TotalChargeAwardRecordList, request);
  RequireReady(isTaken ? ClaimState::Taken : isDue ? ClaimState::Ready : ClaimState::Open);
  if (isDaily) {
    round.claims.DailyChargeAwardRecordList.push_back({request.Day, request.Diamond});
  } else {
    round.claims.TotalChargeAwardRecordList.push_back({request.Day, request.Diamond});
  }
  return {.BootyAwardList = player.Grant(rewards)};
}

net::CSNotifyNewLianXuChargeActData RoundState(const Player& player) {
  const DayTrack& days = ThisRound<DayTrack>(player, kRoundActivity);
  net::CSNotifyNewLianXuChargeActData message = {
      .IsCharge = days.IsTodayMarked(player),
      .ChargeRMB = static_cast<int32_t>(player.Count(Period::Day, kYuanToday)),
      .ChargeDays = days.dayCount,
      .NextRoundTime = RoundOf(player, kRoundActivity).nextOpenTime};
  for (const int day : days.claimedDays) message.AwardList.push_back(day);
  return message;
}

net::CSGetNewLianXuChargeAwardRes ClaimRoundDay(Player& player, const net::CSGetNewLianXuChargeAwardReq& request) {
  RequireOpen(player, kRoundActivity);
  const auto& day =
      Require(FindIn(kRoundOfDays->BootyCfgList, &net::CSNewLianXuChargeActCfgEntry::Day, request.Day), "没有这一天");
  ThisRound<DayTrack>(player, kRoundActivity).Claim(request.Day);
  return {.BootyAwardList = player.Grant(day.BootyAwardList)};
}

}  // namespace

void RegisterSuccessiveChargeService(Server& server) {
  Sync<net::CSNotifyLianXuChargeActCfg>(server, SuccessiveConfig);
  Sync<net::CSNotifyLianXuChargeActData>(server, SuccessiveCharges);
  Sync<net::CSNotifyLianXuChargeAwardData>(server, SuccessiveClaims);
  Serve<net::CSGetLianXuChargeAwardReq>(server, ClaimSuccessive);

  Sync<net::CSNotifyNewLianXuChargeActCfg>(server, [](const Player&) { return *kRoundOfDays; });
  Sync<net::CSNotifyNewLianXuChargeActData>(server, RoundState);
  Serve<net::CSGetNewLianXuChargeAwardReq>(server, ClaimRoundDay);

  OnDeed(server, NoteForSuccessive);
  OnVeteran(server, [](Player& player) { NoteForSuccessive(player, {Deed::kRecharged, 30}); });
}

}  // namespace StandIn
