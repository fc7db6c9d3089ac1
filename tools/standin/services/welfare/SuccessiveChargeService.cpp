// Recharging day after day: tiers that reward single days and so many days in all, and rounds of seven days.
#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/LianXuChargeParam.h"
#include "standin/rules/DayTrack.h"
#include "standin/services/shop/AreaPrice.h"
#include "standin/services/social/Mail.h"
#include "standin/services/welfare/SuccessiveTiers.h"

namespace StandIn {
namespace {

// Rewards recharging on successive days in two separate activities. NoteForSuccessive feeds both:
// the tiers get each deed through the shared functions for successive tiers, while the round marks
// a day in its DayTrack once the day's recharges reach DailyTarget. Claims then draw on those
// states, and what is earned but unclaimed at the end of either round is sent on.
const DataFile<std::vector<SuccessiveTier>> kSuccessiveTiers("welfare/successiveCharge");
const DataFile<net::CSNotifyNewLianXuChargeActCfg> kRoundOfDays("welfare/successiveDays");

constexpr auto kSuccessive = ResDef::ActivityType::ACTIVITY_TYPE_LIANXU_CHARGE;
constexpr auto kRoundActivity = ResDef::ActivityType::ACTIVITY_TYPE_NEW_LIANXU_CHARGE_ACT;
// Both the key under which NoteForSuccessive adds up the day's recharges and the one by which
// RoundState shows them, so the two must go on sharing it.
constexpr const char* kChargedToday = "yuan recharged";

// The rounds count in whole yuan or dollars.
int64_t WholeMoney(int64_t yuan) { return std::lround(PriceInArea(yuan)); }

// Without an entry for the target the result is 0, which the first recharge of a day already
// reaches.
uint32_t DailyTarget() {
  const auto* target = FindIn(kRoundOfDays->ParamCfgList, &net::CSNewLianXuChargeActParamEntry::FuncID,
                              net::LianXuChargeParam::kTargetOfDay);
  return target ? static_cast<uint32_t>(WholeMoney(target->FuncValue)) : 0;
}

void NoteForSuccessive(Player& player, const Deed& deed) {
  NoteForSuccessiveTiers(player, deed, kSuccessive);
  if (deed.kind != Deed::kRecharged) return;
  // Each recharge is rounded by itself before it is added. The sum also grows while the round is
  // closed, so an earlier recharge of the same day helps once the round has opened.
  const int64_t charged = player.Count(Period::Day, kChargedToday) += WholeMoney(deed.amount);
  // With a target of 6, a recharge of 4 marks nothing and a further 2 marks the day. Later
  // recharges that day call Mark again, so it must count a day only once.
  if (RoundOf(player, kRoundActivity).isOpen && std::cmp_greater_equal(charged, DailyTarget())) {
    ThisRound<DayTrack>(player, kRoundActivity).Mark(player);
  }
}

net::CSGetLianXuChargeAwardRes ClaimSuccessive(Player& player, const net::CSGetLianXuChargeAwardReq& request) {
  return {.BootyAwardList = ClaimSuccessiveTier(player, kSuccessive, *kSuccessiveTiers, request)};
}

net::CSNotifyNewLianXuChargeActData RoundState(const Player& player) {
  const DayTrack& days = ThisRound<DayTrack>(player, kRoundActivity);
  // ChargeDays stops at the number of days that have a reward: nine marked days with seven entries
  // show as 7.
  net::CSNotifyNewLianXuChargeActData message = {
      .IsCharge = days.IsTodayMarked(player),
      .ChargeRMB = static_cast<int32_t>(player.Count(Period::Day, kChargedToday)),
      .ChargeDays = std::min(days.dayCount, static_cast<int>(kRoundOfDays->BootyCfgList.size())),
      .NextRoundTime = RoundOf(player, kRoundActivity).nextOpenTime};
  for (const int day : days.claimedDays) message.AwardList.push_back(day);
  return message;
}

net::CSGetNewLianXuChargeAwardRes ClaimRoundDay(Player& player, const net::CSGetNewLianXuChargeAwardReq& request) {
  RequireOpen(player, kRoundActivity);
  // A day without an entry is refused before Claim can touch the track.
  const auto& day =
      Require(FindIn(kRoundOfDays->BootyCfgList, &net::CSNewLianXuChargeActCfgEntry::Day, request.Day), "没有这一天");
  ThisRound<DayTrack>(player, kRoundActivity).Claim(request.Day);
  return {.BootyAwardList = player.Grant(day.BootyAwardList)};
}

}  // namespace

void RegisterSuccessiveChargeService(Server& server) {
  Sync<net::CSNotifyLianXuChargeActCfg>(server, [](const Player&) {
    net::CSNotifyLianXuChargeActCfg message;
    FillSuccessiveDays(*kSuccessiveTiers, message.LianXuChargeActCfgList);
    return message;
  });
  Sync<net::CSNotifyLianXuChargeActData>(server, SuccessiveCharges<net::CSNotifyLianXuChargeActData, kSuccessive>);
  Sync<net::CSNotifyLianXuChargeAwardData>(server, SuccessiveClaims<net::CSNotifyLianXuChargeAwardData, kSuccessive>);
  Serve<net::CSGetLianXuChargeAwardReq>(server, ClaimSuccessive);

  Sync<net::CSNotifyNewLianXuChargeActCfg>(server, [](const Player&) {
    // A copy, since the file holds the target in yuan and the client needs it as DailyTarget gives
    // it. This is the same value that NoteForSuccessive compares with, so the target shown is the
    // one that counts.
    net::CSNotifyNewLianXuChargeActCfg message = *kRoundOfDays;
    for (net::CSNewLianXuChargeActParamEntry& parameter : message.ParamCfgList) {
      if (parameter.FuncID == net::LianXuChargeParam::kTargetOfDay) parameter.FuncValue = DailyTarget();
    }
    return message;
  });
  Sync<net::CSNotifyNewLianXuChargeActData>(server, RoundState);
  Serve<net::CSGetNewLianXuChargeAwardReq>(server, ClaimRoundDay);

  OnDeed(server, NoteForSuccessive);
  OnRoundOver<SuccessiveRound>(server, kSuccessive, [](Player& player, const SuccessiveRound& round) {
    SendLeftovers(player, "连充豪礼", UnclaimedSuccessive(*kSuccessiveTiers, round));
  });
  OnRoundOver<DayTrack>(server, kRoundActivity, [](Player& player, const DayTrack& days) {
    RewardList rewards;
    for (const auto& day : kRoundOfDays->BootyCfgList) {
      // Only days reached but not yet claimed are Ready; those already claimed are not sent a
      // second time.
      if (days.StateOf(static_cast<int>(day.Day)) == ClaimState::Ready) Rewards::Add(rewards, day.BootyAwardList);
    }
    SendLeftovers(player, "连续充值", rewards);
  });
  // Takes the path of a real recharge, so the tiers, the sum of the day and, if the target is
  // reached, the round all take note.
  OnVeteran(server, [](Player& player) { NoteForSuccessive(player, {Deed::kRecharged, 30}); });
}

}  // namespace StandIn
