/*
 * Builds the sign-in window from one fixed table of tabs. The entries hold functions that read
 * WelfareDataMgr when they are called, so the table keeps no state that could grow old. OnCreate
 * passes the table to ShowActivities, and SignInTabs lends the same table to other code.
 */
#include "GameLogic/welfare/signin/SignInUI.h"

#include "GameLogic/common/UIHelpers.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/fund/FundPages.h"
#include "GameLogic/welfare/signin/SignInWelfarePageUI.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

using enum SignInType;
using enum ResDef::ActivityType;

const WelfareDataMgr& Welfare() { return WelfareDataMgr::Instance(); }

// The funds have an isOver test and the daily sign-in has none. Its red point asks with
// isDailyOnly false, so a ready box for the total of days lights it as well as a ready day. A
// fund's red point and end both come from that fund's own data object, so a new entry must name
// the same object in both.
const ActivityTab kSignInTabs[] = {
    {.id = SignInWelfare,
     .activity = ACTIVITY_TYPE_SIGN_ACT,
     .name = TextDefine::ID_LABEL_SIGN_IN_WELFARE_TAB,
     .icon = "fn_sign",
     .bindPage = ActivityTab::Page<SignInWelfarePageUI>,
     .isRed = [] { return Welfare().SignIn.IsCanSignIn(/*isDailyOnly=*/false); },
     .events = {IWelfareUI::SignInSucc}},
    {.id = SuperValueFund,
     .activity = ACTIVITY_TYPE_SUPER_VALUE_FUND,
     .name = TextDefine::ID_LABEL_SIGN_IN_SUPER_FUND_TAB,
     .icon = "emblem_money_tree",
     .bindPage = ActivityTab::Page<SuperValueFundPageUI>,
     .isOver = [] { return Welfare().SuperValueFund.IsSignEnd(); },
     .isRed = [] { return Welfare().SuperValueFund.CheckCanOperate(); },
     .events = {IWelfareUI::UpdateSuperValueFundData, IWelfareUI::RefreshSuperValueFundRed,
                ICommUI::OnActivityOpenChg}},
    {.id = GrowFund,
     .activity = ACTIVITY_TYPE_GROW_FUND,
     .name = TextDefine::ID_LABEL_SIGN_IN_GROW_FUND_TAB,
     .icon = "emblem_bamboo_rise",
     .bindPage = ActivityTab::Page<GrowFundPageUI>,
     .isOver = [] { return Welfare().GrowFund.IsSignEnd(); },
     .isRed = [] { return Welfare().GrowFund.CheckCanOperate(); },
     .events = {IWelfareUI::UpdateGrowFundData, IWelfareUI::RefreshGrowFundRed, ICommUI::OnActivityOpenChg}},
    {.id = MonthCardFund,
     .activity = ACTIVITY_TYPE_MONTH_CARD_FUND,
     .name = TextDefine::ID_LABEL_SIGN_IN_MONTH_CARD_FUND_TAB,
     .icon = "emblem_moon_mirror",
     .bindPage = ActivityTab::Page<MonthCardPageUI>,
     .isOver = [] { return Welfare().MonthCardFund.IsSignEnd(); },
     .isRed = [] { return Welfare().MonthCardFund.CheckCanOperate(); },
     .events = {IWelfareUI::UpdateMonthCardFundData, IWelfareUI::RefreshMonthCardFundRed, ICommUI::OnActivityOpenChg}},
};

}  // namespace

// The span points into a static array, so it stays valid after the call and callers need not copy
// it.
std::span<const ActivityTab> SignInTabs() { return kSignInTabs; }

void SignInUI::OnCreate() {
  PlayEffect(*this, m_tfSunshineNode, CommonEffectID::EffectCommonUISunshine);
  ShowCurrencies();
  ShowActivities(SignInTabs());
}

}  // namespace TzGame
