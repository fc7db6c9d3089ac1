/*
 * Describes the tabs of the welfare window in one table and hands it to the window when that is
 * created. A row joins an activity's type with its page, its red point check and the events after
 * which that check may give another answer. The checks read the state in WelfareDataMgr, which
 * WelfareNetMgr fills before it raises those events. The window itself holds no data of the
 * activities.
 */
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
namespace {

using enum WelfareType;
using enum ResDef::ActivityType;

// Called inside the checks, when they run, and not while the table is built. Being const, it keeps
// a check from changing the state.
const WelfareDataMgr& Welfare() { return WelfareDataMgr::Instance(); }

// To add a tab, give it an id in WelfareType and a row here. Its events must cover whatever can
// change isRed; for most rows that is the event WelfareNetMgr raises after updating the same
// activity. The words tab also listens to OnMainPlayerEquipChange, so its check is not tied to the
// server's messages for the activity alone. The cash gift has neither check nor events: its config
// is kept without raising one. The island and the LianXu tabs each name a second event that
// WelfareNetMgr does not raise.
const ActivityTab kWelfareTabs[] = {
    {.id = Welfare_SuccessiveTotalCharge,
     .activity = ACTIVITY_TYPE_NEW_LIANXU_CHARGE_ACT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_SUCCESSIVE_DAY_CHARGE,
     .icon = "it_red_packet",
     .bindPage = ActivityTab::Page<SuccessiveDayChargeUI>,
     .isRed = [] { return Welfare().SuccessiveDayCharge.CheckSuccessiveChargeDayRed(); },
     .events = {IWelfareUI::RefreshNewLianXuCharge}},
    {.id = Welfare_CollectWords,
     .activity = ACTIVITY_TYPE_FESTIVAL_EXCHANGE,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_GUOQING,
     .icon = "it_scroll",
     .bindPage = ActivityTab::Page<CollectWordsUI>,
     .isRed = [] { return Welfare().WordExchange.CheckCanGetFestivalExchange(); },
     .events = {IWelfareUI::UpdataCollectWordData, IActorLogicEvent::OnMainPlayerEquipChange}},
    {.id = Welfare_TotalCharge,
     .activity = ACTIVITY_TYPE_CHARGE_GIFT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_TOTALCHARGE,
     .icon = "fn_treasure",
     .bindPage = ActivityTab::Page<TotalChargGiftUI>,
     .isRed = [] { return Welfare().TotalCharge.CheckIsCanGetChargeEntry(); },
     .events = {IWelfareUI::UpdataTotalChargeData}},
    {.id = Welfare_LimitTimeCharge,
     .activity = ACTIVITY_TYPE_CONSUME_GIFT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_TOTALCOST,
     .icon = "it_pouch",
     .bindPage = ActivityTab::Page<LimitChargUI>,
     .isRed = [] { return Welfare().Spending.IsHavaDoneActive(); },
     .events = {IWelfareUI::UpdataLimitChargeData}},
    {.id = Welfare_LianXuCharge,
     .activity = ACTIVITY_TYPE_LIANXU_CHARGE,
     .name = TextDefine::ID_LABEL_LIANXU_CHARGE_LIANXU_CHARGE,
     .icon = "fn_fund",
     .bindPage = ActivityTab::Page<LianXuChargeUI>,
     .isRed = [] { return Welfare().LianXuCharge.CheckLianXuRedNode(); },
     .events = {IWelfareUI::RefreshLianXuCharge, IWelfareUI::GetLianXuAwardSucc}},
    {.id = Welfare_SuperGift,
     .activity = ACTIVITY_TYPE_LEVEL_LIMIT_GIFT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_SUPER_GIFT,
     .icon = "it_gift",
     .bindPage = ActivityTab::Page<SuperGiftUI>,
     .isRed = [] { return Welfare().LevelLimitGift.IsNeedLevelLimitGiftRed(); },
     .events = {IWelfareUI::UpdataLevelLimitGift}},
    {.id = Welfare_SuperCashGift,
     .activity = ACTIVITY_TYPE_CHAOZHILIBAO,
     .name = TextDefine::ID_LABEL_WELFARE_CHAOZHI,
     .icon = "chest_gold",
     .bindPage = ActivityTab::Page<SuperCashGiftUI>},
    {.id = Welfare_ContinueLogin,
     .activity = ACTIVITY_TYPE_FESTIVAL_SIGN,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_LOGIN,
     .icon = "fn_sign",
     .bindPage = ActivityTab::Page<ContinuouLoginUI>,
     .isRed = [] { return Welfare().LoginDays.IsNeedFestivalSignRed(); },
     .events = {IWelfareUI::UpdataFestivalSignData}},
    {.id = Welfare_IslandGift,
     .activity = ACTIVITY_TYPE_ISLAND_GIFT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_ISLAND_GIFT,
     .icon = "it_map",
     .bindPage = ActivityTab::Page<IslandGiftUI>,
     .isRed = [] { return Welfare().IslandGift.CheckCanOperateIslandGift(); },
     .events = {IWelfareUI::RefreshIslandGiftRed, IWelfareUI::UpdateIslandGiftData}},
    {.id = Welfare_MergeServer,
     .activity = ACTIVITY_TYPE_MERGESERVER,
     .name = TextDefine::ID_LABEL_WELFARE_TITLE_CONTENT_MERGE_SERVER,
     .icon = "fn_team",
     .bindPage = ActivityTab::Page<MergeServerUI>,
     .isRed = [] { return Welfare().MergeServer.CheckCanOperateMergeServer(); },
     .events = {IWelfareUI::UpdataMergeServerData}},
    {.id = Welfare_JoinQQGroup,
     .activity = ACTIVITY_TYPE_JOIN_GROUP_ACT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_JOIN_QQ_GROUP,
     .icon = "fn_friends",
     .bindPage = ActivityTab::Page<AddQQGroupUI>,
     .isRed = [] { return Welfare().JoinGroup.ShowJoinQQGroupRed(); },
     .events = {IWelfareUI::RefreshJoinQQGroupRed}},
    {.id = Welfare_DailySuperValueGiftGroup,
     .activity = ACTIVITY_TYPE_DAILY_SUPER_VALUE_GIFT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_DAILY_SUPER_GIFT,
     .icon = "it_peach",
     .bindPage = ActivityTab::Page<DailySuperValueGiftUI>,
     .isRed = [] { return Welfare().DailySuperValueGift.CheckDailySuperValueGiftRed(); },
     .events = {IWelfareUI::UpdateDailySuperValueGiftData}},
};

}  // namespace

// The span points into the static table, so it stays valid after the call and its length follows
// the rows: twelve now, one for each value of WelfareType.
std::span<const ActivityTab> WelfareTabs() { return kWelfareTabs; }

// No tab is chosen here; that is left to Init, which gets the type that the show event carries.
void WelfareUI::OnCreate() {
  ShowCurrencies();
  ShowActivities(WelfareTabs());
}

}  // namespace TzGame
