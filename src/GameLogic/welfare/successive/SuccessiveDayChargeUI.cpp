/*
 * Shows the charge round: its countdown, the daily sum, the days reached and a list with one claim
 * for each day. RefreshAll rebuilds all of it from SuccessiveDayChargeData on each refresh event,
 * and ClaimOfDay picks the label and the action of each row.
 */
#include "GameLogic/welfare/successive/SuccessiveDayChargeUI.h"

#include "GameBase/BaseConfigInfo.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/common/activity/ActivityList.h"
#include "GameLogic/common/activity/Banner.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IShopUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameProto/net/CSGetNewLianXuChargeAwardReq.h"
#include "GameProto/texts/WelfareTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

const SuccessiveDayChargeData& ChargeRound() { return WelfareDataMgr::Instance().SuccessiveDayCharge; }

Claim ClaimOfDay(const RoundDay& day) {
  const SuccessiveDayChargeData& round = ChargeRound();
  Claim claim = {.title = Tr(TextDefine::ID_LABEL_SUCCESSIVE_CHARGE_CAN_GET, day.day),
                 .awards = day.awards,
                 .state = round.StateOf(day.day),
                 .progress = round.GetDayCharged(day.day),
                 .showsSurplus = true,
                 .hidesProgressWhenTaken = true,
                 .take = [request = net::CSGetNewLianXuChargeAwardReq{day.day}] {
                   AskForAwards(request, [] { IWelfareUI::GetNewLianXuAwardSucc(); });
                 }};
  // In the TW area the goal is left at its default, so the row gets no target sum there.
  if (BaseConfigInfo::LocalAreaType != LocalAreaType::TW) claim.goal = round.CurRoundDayChargeTarget();
  // Ready is tested first, because the current day can itself be ready once its sum is reached,
  // and must then offer the reward and not the shop.
  if (claim.state == ClaimState::Ready) {
    claim.label = Tr(TextDefine::ID_LABEL_SUCCESSIVE_CHARGE_GET_REWARD);
  } else if (day.day == round.CurDay()) {
    claim.label = Tr(TextDefine::ID_LABEL_SUCCESSIVE_CHARGE_GOTO_CHARGE);
    claim.go = [] { IShopUI::ShowQuickBuyUI(); };
  } else {
    // With three charged days and today's sum reached, the current day is 3, so day 4 waits to
    // open and day 5 is locked. If today's sum is not reached, no day is marked as next.
    const bool isNext = round.IsTodayReached() && day.day == round.CurDay() + 1;
    claim.label =
        Tr(isNext ? TextDefine::ID_LABEL_SUCCESSIVE_CHARGE_WAIT_OPEN : TextDefine::ID_LABEL_SUCCESSIVE_CHARGE_LOCKED);
  }
  return claim;
}

}  // namespace

void SuccessiveDayChargeUI::OnCreate() {
  m_btnViewRule.click([] { IBattleUI::ShowRuleUI(Tr(TextDefine::ID_LABEL_SUCCESSIVE_CHARGE_RULE)); });
  live([this] { RefreshAll(); }, IWelfareUI::RefreshNewLianXuCharge);
}

void SuccessiveDayChargeUI::RefreshAll() {
  // Settings and progress come in separate messages, so both must be there before the round can be
  // shown.
  const bool isKnown = ChargeRound().HasRound() && !ChargeRound().Days().empty();
  m_goRound.show(isKnown);
  // An empty list clears rows left from an earlier fill.
  if (!isKnown) return m_itemList->Fill(std::vector<Claim>{});

  m_itemBanner->CountDownTo(ChargeRound().NewLianXuChargeNextRoundTime());
  m_textMoney.text(ToText(ChargeRound().CurRoundDayChargeTarget()));
  m_textChargedDays.text(Tr(TextDefine::ID_LABEL_SUCCESSIVE_CHARGE_DAYS, ChargeRound().NewLianXuChargedDays(),
                            static_cast<int>(ChargeRound().Days().size())));
  std::vector<Claim> claims;
  for (const RoundDay& day : ChargeRound().Days()) claims.push_back(ClaimOfDay(day));
  m_itemList->Fill(std::move(claims), RowOrder::TakenLast);
}

}  // namespace TzGame
