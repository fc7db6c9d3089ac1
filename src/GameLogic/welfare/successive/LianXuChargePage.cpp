/*
 * Shows the chosen tier's rewards as a list of claims, with a tab for each tier. Follow ties the
 * page to its data and events, and Fill then redraws the tabs and the list. ClaimsOfTier turns
 * each configured day into up to two rows, one for the total and one for the day itself, and sorts
 * them. The kind that the page is given supplies the data and the claim request, so this code
 * serves more than one activity.
 */
#include "GameLogic/welfare/successive/LianXuChargePage.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IShopUI.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

// In the order in which the page shows them.
enum class ChargeRowGroup { TotalReady, TotalOpen, DailyReady, DailyOpen, DailyTaken, TotalTaken };

// A claim with the two keys it is sorted by, which the list itself does not need.
struct ChargeClaim {
  ChargeRowGroup group;
  int day;
  Claim claim;
};

// Progress and goal count days here, whereas in DailyClaim they are sums of money.
ChargeClaim TotalClaim(const LianXuChargeKind& kind, const ChargeDay& day) {
  const ClaimState state = kind.charges.StateOfTotal(day.tier, day.day);
  const ChargeRowGroup group = state == ClaimState::Ready  ? ChargeRowGroup::TotalReady
                               : state == ClaimState::Open ? ChargeRowGroup::TotalOpen
                                                           : ChargeRowGroup::TotalTaken;
  // The button copies the delegate, day and tier, because the ChargeDay belongs to a temporary
  // list that is gone when the player clicks.
  return {group,
          day.day,
          {.title = Tr(TextDefine::ID_LABEL_WELFARE_LIANXU_CHARGE_TITLE, day.day),
           .awards = day.totalAwards,
           .state = state,
           .progress = kind.charges.CheckDaysByDiamond(day.tier),
           .goal = day.day,
           .take = [take = kind.take, day = day.day, tier = day.tier] { take(ChargeAward::Total, day, tier); },
           .refusal = Tr(TextDefine::ID_LABEL_LIANXU_CHARGE_CAN_GET, day.day),
           .label = Tr(TextDefine::ID_LABEL_ACHIEVE_GET),
           .activity = kind.charges.Activity()}};
}

ChargeClaim DailyClaim(const LianXuChargeKind& kind, const ChargeDay& day) {
  using enum ChargeDayState;
  const ChargeDayState state = kind.charges.StateOfDay(day);
  // The row starts as DailyOpen, which Later, Chargeable and Missed all keep; only Ready and Taken
  // move it to another group.
  ChargeClaim row = {
      ChargeRowGroup::DailyOpen,
      day.day,
      {.title = day.title,
       .awards = day.dailyAwards,
       .state = ClaimStateOf(state == Ready, state == Taken),
       .progress = kind.charges.CheckDayHasChargeValue(day.day),
       .goal = day.tier,
       .take = [take = kind.take, day = day.day, tier = day.tier] { take(ChargeAward::Daily, day, tier); },
       .activity = kind.charges.Activity()}};
  if (state == Ready) row.group = ChargeRowGroup::DailyReady;
  if (state == Taken) row.group = ChargeRowGroup::DailyTaken;
  if (state == Later) row.claim.label = Tr(TextDefine::ID_LABEL_WORLD_BOSS_UNLOCK);
  if (state == Missed) row.claim.label = row.claim.refusal = Tr(TextDefine::ID_LABEL_LIANXU_CHARGE_LIANXU_GUOQI);
  // Only a chargeable day leads to the shop, since recharging now could not help a missed day or
  // one that is not open.
  if (state == Chargeable) {
    row.claim.label = Tr(TextDefine::ID_LABEL_LIANXU_CHARGE_GOTO_CHARGE);
    row.claim.go = [] { IShopUI::ShowQuickBuyUI(); };
  }
  return row;
}

std::vector<Claim> ClaimsOfTier(const LianXuChargeKind& kind, int tier) {
  std::vector<ChargeClaim> rows;
  for (const ChargeDay& day : kind.charges.DaysOf(tier)) {
    if (!day.totalAwards.AwardItem.empty()) rows.push_back(TotalClaim(kind, day));
    if (!day.dailyAwards.AwardItem.empty()) rows.push_back(DailyClaim(kind, day));
  }
  // The group counts before the day, so a ready total for day 5 stands above a ready daily reward
  // of day 1. Within a group the earlier day comes first.
  std::ranges::stable_sort(rows, {}, [](const ChargeClaim& row) { return std::pair(row.group, row.day); });
  std::vector<Claim> claims;
  for (ChargeClaim& row : rows) claims.push_back(std::move(row.claim));
  return claims;
}

}  // namespace

// The lambda copies the kind, but its charges member is a reference, so that data must outlive the
// page. The second event is needed because the red points depend on whether the activity is open.
void LianXuChargePage::Follow(const LianXuChargeKind& kind) {
  m_itemBanner->CountDown(kind.charges.Activity());
  live([this, kind] { Fill(kind); }, kind.changed, ICommUI::OnRunningActivitiesChg);
}

void LianXuChargePage::Fill(const LianXuChargeKind& kind) {
  const std::vector<int>& tiers = kind.charges.Tiers();
  const bool isOpen = ActivityDataMgr::Instance().IsActivtyOpen(kind.charges.Activity());
  // A refill keeps the player's tier while it still exists. Otherwise the last tier is chosen, or
  // 0 when there are none.
  if (std::ranges::count(tiers, m_tier) == 0) m_tier = tiers.empty() ? 0 : tiers.back();
  m_goTiers.show(!tiers.empty());
  m_tabs.fill(*this, m_tfDayContent, tiers, [this, &kind, isOpen](SheetTab& tab, int tier) {
    tab.UpdateTabName(ToText(tier), CaptionWidth::AsAuthored);
    tab.SetState(tier == m_tier);
    tab.SetRedNote(isOpen && kind.charges.CheckCanAwardByDiamond(tier));
    // The click copies the kind because it runs after Fill has returned. Only a change of tab
    // moves the list to its start; a refill from an event does not ask for that.
    tab.click([this, kind, tier] {
      m_tier = tier;
      Fill(kind);
      m_itemList->ToStart();
    });
  });
  // ClaimsOfTier has already sorted the rows, so the list must keep their order.
  m_itemList->Fill(ClaimsOfTier(kind, m_tier), RowOrder::AsGiven);
}

}  // namespace TzGame
