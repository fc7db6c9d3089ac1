// The diamond return: part of what a role spends comes back at once, the more the more it has recharged, and for every
// so many recharged diamonds it may take a reward.
#include "GameProto/net/ThemeActivityMessages.h"
#include "standin/Service.h"
#include "standin/rules/Calendar.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/social/Mail.h"

namespace StandIn {
namespace {

// Gives back a share of spent diamonds at once and hands out a reward for every fixed amount
// recharged. NoteForReturn listens to deeds while the activity is open: recharges raise
// chargedYuan, and spending goes to ReturnDiamonds, whose ratio depends on that sum. FeedbackLeft
// derives the rewards still due from the same sum; the claim, the grace period and the mail at the
// end of a round all rely on it.
constexpr auto kReturn = ResDef::ActivityType::ACTIVITY_TYPE_RETURN_DIAMOND_ACT;
constexpr auto kDiamond = ResDef::CurrencyType::CURRENCY_DIAMOND;

const DataFile<net::CSNotifyReturnDiamondActConfig> kReturnTerms("huikui/terms");

// What a player does in one round of the activity; the next begins anew.
struct ReturnRound {
  int64_t chargedYuan = 0;
  int64_t spent = 0;
  double due = 0;  // with what is less than a diamond
  // The whole diamonds already granted, kept apart from due so that no part is paid twice.
  int64_t returned = 0;
  int32_t rewardsTaken = 0;
  STORED(ReturnRound, chargedYuan, spent, due, returned, rewardsTaken)
};

net::CSNotifyReturnDiamondActData ReturnData(const Player& player) {
  const ReturnRound& round = ThisRound<ReturnRound>(player, kReturn);
  return {.ChargeRMB = static_cast<uint32_t>(round.chargedYuan),
          .ChargeDiamond = static_cast<uint32_t>(round.chargedYuan * kDiamondsPerYuan),
          .AwardFeedbackTicketTimes = round.rewardsTaken,
          .ConsumeDiamond = static_cast<uint32_t>(round.spent),
          .ReturnDiamond = static_cast<uint32_t>(round.returned)};
}

void ReturnDiamonds(Player& player, int64_t spent) {
  ReturnRound& round = ThisRound<ReturnRound>(player, kReturn);
  float ratio = 0;
  for (const auto& mark : kReturnTerms->RatioCfgList) {
    // Takes the best ratio among the marks reached, whatever their order. Below the lowest mark it
    // stays 0, and the spending is counted but returns nothing. A later recharge does not raise
    // the return on earlier spending.
    if (round.chargedYuan >= mark.ChargeMoney) ratio = std::max(ratio, mark.ReturnRatio);
  }
  round.spent += spent;
  // The cap holds for the round's sum, not for a single purchase.
  round.due = std::min<double>(round.due + static_cast<double>(spent) * ratio, kReturnTerms->MaxReturnDiamond);
  const auto returned = static_cast<int64_t>(round.due);
  // Pays the difference between the new whole sum and the old one, so fractions add up over
  // purchases. At a ratio of 0.5, spending 5 makes 2.5 due and grants 2; another 5 makes 5 due and
  // grants 3.
  const int64_t more = returned - std::exchange(round.returned, returned);
  if (more > 0) player.Grant(kDiamond, more);
}

void NoteForReturn(Player& player, const Deed& deed) {
  if (!RoundOf(player, kReturn).isOpen) return;
  if (deed.kind == Deed::kRecharged) ThisRound<ReturnRound>(player, kReturn).chargedYuan += deed.amount;
  // For spending, the deed's subject is the currency; other currencies return nothing.
  const bool isDiamond = deed.subject == static_cast<int64_t>(kDiamond);
  if (deed.kind == Deed::kSpent && isDiamond) ReturnDiamonds(player, deed.amount);
}

int64_t FeedbackLeft(const ReturnRound& round) {
  // Whole division drops an unfinished part: 250 recharged diamonds at 100 a reward, with 1 taken,
  // leave 2 - 1 = 1. The needed amount must not be 0.
  return round.chargedYuan * kDiamondsPerYuan / kReturnTerms->AwardFeedbackTicketNeedDiamond - round.rewardsTaken;
}

net::CSAwardReturnDiamondActRes TakeFeedback(Player& player, const net::CSAwardReturnDiamondActReq&) {
  RequireOpenOrInGrace(player, kReturn);
  ReturnRound& round = ThisRound<ReturnRound>(player, kReturn);
  Require(FeedbackLeft(round) > 0, "充值尚未满额，暂无谢礼可领");
  // One request takes one reward, even when several are due.
  ++round.rewardsTaken;
  return {.BootyAwardList = player.Grant(kReturnTerms->FeedbackBootyAwardList)};
}

}  // namespace

void RegisterDiamondReturnService(Server& server) {
  Sync<net::CSNotifyReturnDiamondActConfig>(server, [](const Player&) { return *kReturnTerms; });
  Sync<net::CSNotifyReturnDiamondActData>(server, ReturnData);
  Serve<net::CSAwardReturnDiamondActReq>(server, TakeFeedback);
  OnDeed(server, NoteForReturn);
  // Its shop stays open for the tickets.
  OnGrace(server, kReturn, [](const Player& player) {
    return FeedbackLeft(ThisRound<ReturnRound>(player, kReturn)) > 0 ||
           player.Balance(ResDef::CurrencyType::CURRENCY_FEEDBACK_TICKET) > 0;
  });
  OnRoundOver<ReturnRound>(server, kReturn, [](Player& player, const ReturnRound& round) {
    // Sends all the rewards still due in one go, reckoned from the finished round's record.
    SendLeftovers(player, "元宝回馈", Rewards::Times(kReturnTerms->FeedbackBootyAwardList, FeedbackLeft(round)));
  });
}

}  // namespace StandIn
