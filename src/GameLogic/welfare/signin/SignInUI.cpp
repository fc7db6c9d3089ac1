#include "GameLogic/welfare/signin/SignInUI.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/fund/FundPages.h"
#include "GameLogic/welfare/signin/SignInWelfarePageUI.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {
namespace {

const WelfareDataMgr& Welfare() { return WelfareDataMgr::Instance(); }

}  // namespace

void SignInUI::OnCreate() {
  using enum SignInType;
  using enum ResDef::ActivityType;
  ShowCurrencies();

  AddTab<SignInWelfarePageUI>(SignInWelfare, ACTIVITY_TYPE_SIGN_ACT, TextDefine::ID_LABEL_SIGN_IN_WELFARE_TAB,
                              "fn_sign");
  if (!Welfare().SuperValueFund.IsSignEnd()) {
    AddTab<SuperValueFundPageUI>(SuperValueFund, ACTIVITY_TYPE_SUPER_VALUE_FUND,
                                 TextDefine::ID_LABEL_SIGN_IN_SUPER_FUND_TAB, "emblem_money_tree");
  }
  if (!Welfare().GrowFund.IsSignEnd()) {
    AddTab<GrowFundPageUI>(GrowFund, ACTIVITY_TYPE_GROW_FUND, TextDefine::ID_LABEL_SIGN_IN_GROW_FUND_TAB,
                           "emblem_bamboo_rise");
  }
  if (!Welfare().MonthCardFund.IsSignEnd()) {
    AddTab<MonthCardPageUI>(MonthCardFund, ACTIVITY_TYPE_MONTH_CARD_FUND,
                            TextDefine::ID_LABEL_SIGN_IN_MONTH_CARD_FUND_TAB, "emblem_moon_mirror");
  }
  ShowOpenTabs();

  RedOnTab(
      SignInWelfare, [] { return Welfare().SignIn.IsCanSignIn(/*isDailyOnly=*/false); }, IWelfareUI::SignInSucc);
  RedOnTab(
      SuperValueFund, [] { return Welfare().SuperValueFund.CheckCanOperate(); }, IWelfareUI::UpdateSuperValueFundData,
      IWelfareUI::RefreshSuperValueFundRed, ICommUI::OnActivityOpenChg);
  RedOnTab(
      GrowFund, [] { return Welfare().GrowFund.CheckCanOperate(); }, IWelfareUI::UpdateGrowFundData,
      IWelfareUI::RefreshGrowFundRed, ICommUI::OnActivityOpenChg);
  RedOnTab(
      MonthCardFund, [] { return Welfare().MonthCardFund.CheckCanOperate(); }, IWelfareUI::UpdateMonthCardFundData,
      IWelfareUI::RefreshMonthCardFundRed, ICommUI::OnActivityOpenChg);
}

}  // namespace TzGame
