// The celebration of merged worlds. A day's reward is for those who come on that day; the lucky bag adds a second one
// to each day, and lets the role make up for those that it has missed.
#include "GameProto/net/FUDAI_ACT_STATE.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/rules/Thresholds.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

using enum net::FUDAI_ACT_STATE;

constexpr auto kMerge = ResDef::ActivityType::ACTIVITY_TYPE_MERGESERVER;

const DataFile<net::CSFuDaiActCfg> kMergeDays("mergeserver/days");

// What a player does in one round of the activity; the next begins anew.
struct MergeRound {
  bool hasBag = false;
  std::set<int> takenDays;
  std::set<int> takenBags;
  STORED(MergeRound, hasBag, takenDays, takenBags)
};

net::FUDAI_ACT_STATE StateOfDay(const Player& player, int day) {
  const MergeRound& round = ThisRound<MergeRound>(player, kMerge);
  if (round.takenBags.contains(day)) return FUDAI_ACT_STATE_AWARDED;
  if (round.takenDays.contains(day)) return FUDAI_ACT_STATE_AWARD_CONTINUE;
  const int today = RoundOf(player, kMerge).day;
  return day == today || (day < today && round.hasBag) ? FUDAI_ACT_STATE_AWARD : FUDAI_ACT_STATE_NONE;
}

net::CSFuDaiActData MergeProgress(const Player& player) {
  net::CSFuDaiActData message = {.IsUnLock = ThisRound<MergeRound>(player, kMerge).hasBag,
                                 .Day = RoundOf(player, kMerge).day};
  for (const auto& day : kMergeDays->CfgList) {
    const net::FUDAI_ACT_STATE state = StateOfDay(player, static_cast<int>(day.Day));
    message.ActData.push_back({static_cast<uint8_t>(day.Day), static_cast<uint8_t>(state)});
  }
  return message;
}

void OpenBag(Player& player, const net::CSFuDaiActUnlockReq&) {
  RequireOpen(player, kMerge);
  Require(!std::exchange(ThisRound<MergeRound>(player, kMerge).hasBag, true), "福袋已经开启");
  player.Pay(kMergeDays->UnlockMoneyType, kMergeDays->UnlockMoney);
}

net::CSFuDaiActAwardRes TakeMergeDay(Player& player, const net::CSFuDaiActAwardReq& request) {
  RequireOpen(player, kMerge);
  const auto& day = Require(FindIn(kMergeDays->CfgList, &net::CSFuDaiActCfgEntry::Day, request.Day), "没有这一天");
  const net::FUDAI_ACT_STATE state = StateOfDay(player, request.Day);
  Require(state != FUDAI_ACT_STATE_AWARDED, "奖励已经领取");
  Require(state != FUDAI_ACT_STATE_NONE, "这一天的贺礼现在不能领取");
  MergeRound& round = ThisRound<MergeRound>(player, kMerge);
  Require(state == FUDAI_ACT_STATE_AWARD || round.hasBag, "请先开启福袋");

  RewardList rewards;
  if (round.takenDays.insert(request.Day).second) Rewards::Add(rewards, day.NormalBooty);
  if (round.hasBag && round.takenBags.insert(request.Day).second) Rewards::Add(rewards, day.FuDaiBooty);
  return {.Booty = player.Grant(rewards)};
}

// The bag is paid for with all of its days. Without it, whoever stayed away has missed them.
void SendRestOfBag(Player& player, const MergeRound& round) {
  if (!round.hasBag) return;
  RewardList rest;
  for (const auto& day : kMergeDays->CfgList) {
    const int number = static_cast<int>(day.Day);
    if (!round.takenDays.contains(number)) Rewards::Add(rest, day.NormalBooty);
    if (!round.takenBags.contains(number)) Rewards::Add(rest, day.FuDaiBooty);
  }
  SendLeftovers(player, "合服庆典", rest);
}

}  // namespace

void RegisterMergeServerService(Server& server) {
  Sync<net::CSFuDaiActCfg>(server, [](const Player&) { return *kMergeDays; });
  Sync<net::CSFuDaiActData>(server, MergeProgress);
  Serve<net::CSFuDaiActUnlockReq>(server, OpenBag);
  Serve<net::CSFuDaiActAwardReq>(server, TakeMergeDay);
  OnRoundOver<MergeRound>(server, kMerge, SendRestOfBag);
}

}  // namespace StandIn
