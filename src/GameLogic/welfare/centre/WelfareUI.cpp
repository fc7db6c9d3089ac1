#include "GameLogic/welfare/centre/WelfareUI.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/festival/island/IslandGiftUI.h"
#include "GameLogic/festival/mergeserver/MergeServerUI.h"
#include "GameLogic/social/friends/AddQQGroupUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/charge/LimitChargUI.h"
#include "GameLogic/welfare/charge/TotalChargGiftUI.h"
#include "GameLogic/welfare/gifts/SuperCashGiftUI.h"
#include "GameLogic/welfare/gifts/SuperGiftUI.h"
#include "GameLogic/welfare/login/ContinuouLoginUI.h"
#include "GameLogic/welfare/successive/LianXuChargeUI.h"
#include "GameLogic/welfare/successive/SuccessiveDayChargeUI.h"
#include "GameLogic/welfare/value/DailySuperValueGiftUI.h"
#include "GameLogic/welfare/words/CollectWordsUI.h"
#include "GameProto/texts/CommonTexts.h"
#include "GameProto/texts/WelfareTexts.h"

namespace TzGame {

using enum WelfareType;

void WelfareUI::OnCreate() {
  ShowCurrencies();
  AddTabs();
  ShowOpenTabs();
  BindRedPoints();
}

void WelfareUI::AddTabs() {
  using enum ResDef::ActivityType;
  namespace Texts = TextDefine;
  AddTab<SuccessiveDayChargeUI>(Welfare_SuccessiveTotalCharge, ACTIVITY_TYPE_NEW_LIANXU_CHARGE_ACT,
                                Texts::ID_LABEL_WELFARE_TAB_SUCCESSIVE_DAY_CHARGE, "it_red_packet");
  AddTab<CollectWordsUI>(Welfare_CollectWords, ACTIVITY_TYPE_FESTIVAL_EXCHANGE, Texts::ID_LABEL_WELFARE_TAB_GUOQING,
                         "it_scroll");
  AddTab<TotalChargGiftUI>(Welfare_TotalCharge, ACTIVITY_TYPE_CHARGE_GIFT, Texts::ID_LABEL_WELFARE_TAB_TOTALCHARGE,
                           "fn_treasure");
  AddTab<LimitChargUI>(Welfare_LimitTimeCharge, ACTIVITY_TYPE_CONSUME_GIFT, Texts::ID_LABEL_WELFARE_TAB_TOTALCOST,
                       "it_pouch");
  AddTab<LianXuChargeUI>(Welfare_LianXuCharge, ACTIVITY_TYPE_LIANXU_CHARGE, Texts::ID_LABEL_LIANXU_CHARGE_LIANXU_CHARGE,
                         "fn_fund");
  AddTab<SuperGiftUI>(Welfare_SuperGift, ACTIVITY_TYPE_LEVEL_LIMIT_GIFT, Texts::ID_LABEL_WELFARE_TAB_SUPER_GIFT,
                      "it_gift");
  AddTab<SuperCashGiftUI>(Welfare_SuperCashGift, ACTIVITY_TYPE_CHAOZHILIBAO, Texts::ID_LABEL_WELFARE_CHAOZHI,
                          "chest_gold");
  AddTab<ContinuouLoginUI>(Welfare_ContinueLogin, ACTIVITY_TYPE_FESTIVAL_SIGN, Texts::ID_LABEL_WELFARE_TAB_LOGIN,
                           "fn_sign");
  AddTab<IslandGiftUI>(Welfare_IslandGift, ACTIVITY_TYPE_ISLAND_GIFT, Texts::ID_LABEL_WELFARE_TAB_ISLAND_GIFT,
                       "it_map");
  AddTab<MergeServerUI>(Welfare_MergeServer, ACTIVITY_TYPE_MERGESERVER,
                        Texts::ID_LABEL_WELFARE_TITLE_CONTENT_MERGE_SERVER, "fn_team");
  AddTab<AddQQGroupUI>(Welfare_JoinQQGroup, ACTIVITY_TYPE_JOIN_GROUP_ACT, Texts::ID_LABEL_WELFARE_TAB_JOIN_QQ_GROUP,
                       "fn_friends");
  AddTab<DailySuperValueGiftUI>(Welfare_DailySuperValueGiftGroup, ACTIVITY_TYPE_DAILY_SUPER_VALUE_GIFT,
                                Texts::ID_LABEL_WELFARE_TAB_DAILY_SUPER_GIFT, "it_peach");
}

void WelfareUI::BindRedPoints() {
  using On = IWelfareUI;
  static const WelfareDataMgr& welfare = WelfareDataMgr::Instance();
  RedOnTab(
      Welfare_LimitTimeCharge, [] { return welfare.Spending.IsHavaDoneActive(); }, On::UpdataLimitChargeData);
  RedOnTab(
      Welfare_LianXuCharge, [] { return welfare.LianXuCharge.CheckLianXuRedNode(); }, On::RefreshLianXuCharge,
      On::GetLianXuAwardSucc);
  RedOnTab(
      Welfare_SuperGift, [] { return welfare.LevelLimitGift.IsNeedLevelLimitGiftRed(); }, On::UpdataLevelLimitGift);
  RedOnTab(
      Welfare_ContinueLogin, [] { return welfare.LoginDays.IsNeedFestivalSignRed(); }, On::UpdataFestivalSignData);
  RedOnTab(
      Welfare_TotalCharge, [] { return welfare.TotalCharge.CheckIsCanGetChargeEntry(); }, On::UpdataTotalChargeData);
  RedOnTab(
      Welfare_CollectWords, [] { return welfare.WordExchange.CheckCanGetFestivalExchange(); },
      On::UpdataCollectWordData, IActorLogicEvent::OnMainPlayerEquipChange);
  RedOnTab(
      Welfare_IslandGift, [] { return welfare.IslandGift.CheckCanOperateIslandGift(); }, On::RefreshIslandGiftRed,
      On::UpdateIslandGiftData);
  RedOnTab(
      Welfare_MergeServer, [] { return welfare.MergeServer.CheckCanOperateMergeServer(); }, On::UpdataMergeServerData);
  RedOnTab(
      Welfare_SuccessiveTotalCharge, [] { return welfare.SuccessiveDayCharge.CheckSuccessiveChargeDayRed(); },
      On::RefreshNewLianXuCharge);
  RedOnTab(
      Welfare_JoinQQGroup, [] { return welfare.JoinGroup.ShowJoinQQGroupRed(); }, On::RefreshJoinQQGroupRed);
  RedOnTab(
      Welfare_DailySuperValueGiftGroup, [] { return welfare.DailySuperValueGift.CheckDailySuperValueGiftRed(); },
      On::UpdateDailySuperValueGiftData);
}

}  // namespace TzGame
