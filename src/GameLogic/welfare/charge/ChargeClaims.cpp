/*
 * Turns the tiers of recharging and of spending into rows that a list can show, with title,
 * rewards, state, progress and the action of the claim. The rows are a snapshot, so they must be
 * built again when the data changes. The two kinds check the end differently: recharging looks up
 * the running round at the click, spending uses the end that came with its tiers. Past the end,
 * the click gives a tip and sends no request.
 */
#include "GameLogic/welfare/charge/ChargeClaims.h"

#include <utility>

#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/ui/Tip.h"
#include "GameLogic/welfare/charge/SpendingData.h"
#include "GameLogic/welfare/charge/TotalChargeData.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// For an amount of 500 it gives the deed's text, 500 and the currency's name, parted by spaces.
std::string GoalText(TextId deed, ResDef::CurrencyType currency, int amount) {
  return Format("{0} {1} {2}", Tr(deed), amount, UICommonCfg::GetCurrencyName(currency));
}

// Afterwards it has no round any more, and the server decides.
bool IsLastSecond(ResDef::ActivityType activity) {
  const net::CSActivityOpenEntry* round = ActivityDataMgr::Instance().GetActivityEntry(activity);
  // The end itself counts as over: with an EndTime of 1000, second 999 still passes and 1000 does
  // not. cmp_greater_equal compares by value even if the two types differ in sign.
  return round != nullptr && std::cmp_greater_equal(TimeUtil::GetServerSeconds(), round->EndTime);
}

// Everything is captured by value, as the row is used after this returns. The time is checked at
// the click, so a page left open past the end does not ask.
Delegate<void()> TakeBefore(int64_t endServerTime, const Delegate<void(int)>& take, int tier) {
  return [endServerTime, take, tier] {
    if (TimeUtil::GetServerSeconds() >= endServerTime) return Tip(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END_AWARD);
    take(tier);
  };
}

}  // namespace

std::vector<Claim> ClaimsOf(const TotalChargeData& charges, const Delegate<void(int)>& take) {
  std::vector<Claim> claims;
  for (const ChargeTier& tier : charges.Tiers()) {
    claims.push_back({.title = GoalText(TextDefine::ID_LABEL_WELFARE_TAB_TOTALCHARGE,
                                        ResDef::CurrencyType::CURRENCY_DIAMOND, tier.amount),
                      .awards = tier.awards,
                      .state = charges.StateOf(tier.amount),
                      .progress = charges.CurCumuMoneyNum(),
                      .goal = tier.amount,
                      .hidesProgressWhenTaken = true,
                      .take = [take, activity = charges.Activity(), amount = tier.amount] {
                        if (IsLastSecond(activity)) return Tip(TextDefine::ID_LABEL_WELFARE_ACTIVE_TIME_END_AWARD);
                        // A recharge tier is asked for by its amount, a spending tier by its
                        // level.
                        take(amount);
                      }});
  }
  return claims;
}

std::vector<Claim> ClaimsOf(const SpendingData& spending, const Delegate<void(int)>& take) {
  std::vector<Claim> claims;
  for (const SpendingTier& tier : spending.Tiers()) {
    claims.push_back(
        {.title = GoalText(TextDefine::ID_LABEL_WELFARE_TAB_TOTALCOST, tier.goal.currency, tier.goal.amount),
         .awards = tier.awards,
         .state = spending.StateOf(tier),
         .progress = spending.GetCostNumByCurrencyType(tier.goal.currency),
         .goal = tier.goal.amount,
         .take = TakeBefore(spending.CurCostActiveTime(), take, tier.level)});
  }
  return claims;
}

}  // namespace TzGame
