/*
 * Routes the server's messages about the welfare into the state that WelfareDataMgr owns, and
 * tells the windows by events. Init registers the handlers in three groups and then those that
 * show purchases. When a message comes, its handler first updates the state and then raises the
 * event, so a listener that reads the state sees the new values. The seven-day tasks go the same
 * way, but into a singleton of their own. A few answers change no state and are only passed on or
 * checked.
 */
#include "GameLogic/welfare/centre/WelfareNetMgr.h"

#include "GameLogic/common/activity/RefusedAwards.h"
#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/events/ITimeLuckActUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/welfare/centre/WelfareDataMgr.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyDataMgr.h"
#include "GameProto/net/AccountActivityMessages.h"
#include "GameProto/net/CSNotifyChargeBooty.h"
#include "GameProto/net/CSNotifyTargetGiftData.h"
#include "GameProto/net/CarnivalMessages.h"
#include "GameProto/net/ChargeGiftMessages.h"
#include "GameProto/net/CumulativeChargeMessages.h"
#include "GameProto/net/CustomBagMessages.h"
#include "GameProto/net/DailyGiftMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"
#include "GameProto/net/FundMessages.h"
#include "GameProto/net/IslandGiftMessages.h"
#include "GameProto/net/LuckyGiftMessages.h"
#include "GameProto/net/SignInMessages.h"
#include "GameProto/net/TimeLuckMessages.h"

namespace TzGame {
namespace {

// Updates the activity's state, and then raises the event.
template <class Message, class State>
void KeepIn(State WelfareActivities::* activity, Event<> changed = {}) {
  // The handler keeps the pointer to member and finds the manager anew for each message. The
  // overload of Update is chosen by the message's type, so a new registration needs a matching
  // overload in the activity's class, or it does not compile.
  OnPush<Message>([activity, changed](const Message& message) {
    (WelfareDataMgr::Instance().*activity).Update(message);
    // With the default the event is empty and must not be raised: the state then changes without
    // any window being told.
    if (changed) changed();
  });
}

// For singletons outside WelfareActivities. State and Message are both deduced from the method's
// pointer, so the parameter of the method decides which message it is registered for. That works
// only while the method's name has a single overload.
template <class State, class Message>
void KeepPush(void (State::*update)(const Message&), Event<> changed) {
  OnPush<Message>([update, changed](const Message& message) {
    (State::Instance().*update)(message);
    // Raised without a check, unlike in KeepIn, so an event has to be given.
    changed();
  });
}

// Config and data come as separate messages. Where both raise the same event, the page is drawn
// again after either, and it may be drawn when only one of them has arrived.
void FollowSignInAndCharges() {
  using Acts = WelfareActivities;
  KeepIn<net::CSGetDailySignActDataRes>(&Acts::SignIn, IWelfareUI::SignInSucc);
  // The funds raise one event for the config and another for the data, so a listener that shows
  // both needs both.
  KeepIn<net::CSNotifySuperValueFundCfg>(&Acts::SuperValueFund, IWelfareUI::UpdateSuperValueFundCfg);
  KeepIn<net::CSNotifySuperValueFundData>(&Acts::SuperValueFund, IWelfareUI::UpdateSuperValueFundData);
  KeepIn<net::CSNotifyGrowFundCfg>(&Acts::GrowFund, IWelfareUI::UpdateGrowFundCfg);
  KeepIn<net::CSNotifyGrowFundData>(&Acts::GrowFund, IWelfareUI::UpdateGrowFundData);
  KeepIn<net::CSNotifyMonthCardFundCfg>(&Acts::MonthCardFund, IWelfareUI::UpdateMonthCardFundCfg);
  KeepIn<net::CSNotifyMonthCardFundData>(&Acts::MonthCardFund, IWelfareUI::UpdateMonthCardFundData);

  KeepIn<net::CSNotifyFirstChargeActCfg>(&Acts::FirstCharge, IWelfareUI::RefreshFirstCharge);
  KeepIn<net::CSNotifyFirstChargeActData>(&Acts::FirstCharge, IWelfareUI::RefreshFirstCharge);
  KeepIn<net::CSNotifySecondChargeActCfg>(&Acts::SecondCharge, IWelfareUI::RefreshSecondCharge);
  KeepIn<net::CSNotifySecondChargeActData>(&Acts::SecondCharge, IWelfareUI::RefreshSecondCharge);
  KeepIn<net::CSGetCumuChargeConfRes>(&Acts::TotalCharge, IWelfareUI::UpdataTotalChargeData);
  KeepIn<net::CSGetCumuChargeDataRes>(&Acts::TotalCharge, IWelfareUI::UpdataTotalChargeData);
  // These fill the same SpendingData: the first brings the tiers and the end, the second the sums
  // spent and the tiers claimed.
  KeepIn<net::CSGetCumuConsumeConfRes>(&Acts::Spending, IWelfareUI::UpdataLimitChargeData);
  KeepIn<net::CSGetCumuConsumeDataRes>(&Acts::Spending, IWelfareUI::UpdataLimitChargeData);
  KeepIn<net::CSNotifyLianXuChargeActCfg>(&Acts::LianXuCharge, IWelfareUI::RefreshLianXuCharge);
  KeepIn<net::CSNotifyLianXuChargeActData>(&Acts::LianXuCharge, IWelfareUI::RefreshLianXuCharge);
  KeepIn<net::CSNotifyLianXuChargeAwardData>(&Acts::LianXuCharge, IWelfareUI::RefreshLianXuCharge);
  // Neither answer is given to an activity, so it marks nothing as taken. What has been claimed
  // changes with the pushes registered around these lines.
  ShowRefusedAwards<net::CSGetLianXuChargeAwardRes>();
  ShowRefusedAwards<net::CSGetNewLianXuChargeAwardRes>();
  KeepIn<net::CSNotifyNewLianXuChargeActCfg>(&Acts::SuccessiveDayCharge, IWelfareUI::RefreshNewLianXuCharge);
  KeepIn<net::CSNotifyNewLianXuChargeActData>(&Acts::SuccessiveDayCharge, IWelfareUI::RefreshNewLianXuCharge);
}

// The full rice and time luck activities raise events of their own interfaces; the other
// activities here raise those of IWelfareUI.
void FollowFestivals() {
  using Acts = WelfareActivities;
  KeepIn<net::CSNotifyFestivalSignActCfg>(&Acts::LoginDays, IWelfareUI::UpdataFestivalSignData);
  KeepIn<net::CSNotifyFestivalSignActData>(&Acts::LoginDays, IWelfareUI::UpdataFestivalSignData);
  KeepIn<net::CSNotifyFestivalExchangeCfg>(&Acts::WordExchange, IWelfareUI::UpdataCollectWordData);
  KeepIn<net::CSNotifyFestivalExchangeData>(&Acts::WordExchange, IWelfareUI::UpdataCollectWordData);
  KeepIn<net::CSNotifyIslandGiftCfg>(&Acts::IslandGift, IWelfareUI::UpdateIslandGiftData);
  // Kept without an event; of the two island messages only the config raises UpdateIslandGiftData.
  KeepIn<net::CSNotifyIslandGiftData>(&Acts::IslandGift);
  // The result of a draw is not stored. The whole answer goes on with the event, and only if it
  // was accepted, so a refused draw never reaches the listeners.
  OnPush<net::CSIslandGiftDrawRes>([](const net::CSIslandGiftDrawRes& draw) {
    if (Accepted(draw.Result)) IWelfareUI::SendTruningGiftData(draw);
  });
  // The config is kept quietly; the event is raised when the data comes.
  KeepIn<net::CSFuDaiActCfg>(&Acts::MergeServer);
  KeepIn<net::CSFuDaiActData>(&Acts::MergeServer, IWelfareUI::UpdataMergeServerData);
  KeepIn<net::CSNotifyRiceFullActCfg>(&Acts::FullRiceActData, IFullRiceUI::UpdateActCfg);
  KeepIn<net::CSNotifyRiceFullActData>(&Acts::FullRiceActData, IFullRiceUI::UpdateActData);
  KeepIn<net::CSNotifyTimeLuckActCfg>(&Acts::TimeLuckActData, ITimeLuckActUI::OnTimeLuckActCfgChange);
  KeepIn<net::CSNotifyTimeLuckActData>(&Acts::TimeLuckActData, ITimeLuckActUI::OnTimeLuckActDataChange);
  KeepIn<net::CSNotifyGlobalTimeLuckActData>(&Acts::TimeLuckActData, ITimeLuckActUI::OnTimeLuckGlobalDataChange);

  using Days = SevenDayHappyDataMgr;
  // Here the message types are not written out: each is the parameter of the method named. Each
  // part of the seven days has its own event, so a change of the icons, for one, does not raise
  // that of the tasks.
  KeepPush(&Days::UpdateTaskData, IWelfareUI::OnSevenDayDataChange);
  KeepPush(&Days::UpdateSubTaskCfg, IWelfareUI::OnSevenDaySubTaskCfgChange);
  KeepPush(&Days::UpdateTaskCfg, IWelfareUI::OnSevenDayTaskCfgChange);
  KeepPush(&Days::UpdateTaskAwardCfg, IWelfareUI::OnSevenDayTaskCntAwardCfgChange);
  KeepPush(&Days::UpdateIconCfg, IWelfareUI::OnSevenDayIconCfgChange);
}

void FollowGiftsAndNotices() {
  using Acts = WelfareActivities;
  KeepIn<net::CSNotifyLevelLimitGiftCfg>(&Acts::LevelLimitGift, IWelfareUI::UpdataLevelLimitGift);
  KeepIn<net::CSNotifyLevelLimitGiftData>(&Acts::LevelLimitGift, IWelfareUI::UpdataLevelLimitGift);
  // No event is raised, and the tab of this activity in WelfareUI.cpp accordingly listens to none.
  KeepIn<net::CSNotifyChaoZhiLiBaoActCfg>(&Acts::ChaoZhiGift);
  KeepIn<net::CSNotifyDailySuperValueGiftCfg>(&Acts::DailySuperValueGift, IWelfareUI::UpdateDailySuperValueGiftData);
  KeepIn<net::CSNotifyDailySuperValueGiftData>(&Acts::DailySuperValueGift, IWelfareUI::UpdateDailySuperValueGiftData);
  KeepIn<net::CSNotifyDailyBuyActData>(&Acts::DailyBuyGift, IWelfareUI::DailyBuyGiftDataChange);
  KeepIn<net::CSNotifyTargetGiftData>(&Acts::TargetGift, IWelfareUI::TargetGiftDataChange);
  KeepIn<net::CSNotifyFreeBuyActCfg>(&Acts::FreeBuy, IWelfareUI::UpdateFreeBuyData);
  KeepIn<net::CSNotifyFreeBuyActData>(&Acts::FreeBuy, IWelfareUI::UpdateFreeBuyData);
  // PersonalGift and DiamondGift are of one class, so the compiler would accept them exchanged.
  // The pairing of message, member and event has to be kept right by hand.
  KeepIn<net::CSNotifyCustomBagConfig>(&Acts::PersonalGift, IWelfareUI::UpdatePeraonalGift);
  KeepIn<net::CSCustomBagDataRes>(&Acts::PersonalGift, IWelfareUI::UpdatePeraonalGift);
  KeepIn<net::CSNotifyDiamondDiyConfig>(&Acts::DiamondGift, IWelfareUI::UpdateDiamondGift);
  KeepIn<net::CSDiamondDiyDataRes>(&Acts::DiamondGift, IWelfareUI::UpdateDiamondGift);
  // Called only for what Accepted itself does with the result: its return value is dropped, and
  // the changed choice is not written to DiamondGift here.
  OnPush<net::CSChangeDiamondDiyRes>([](const net::CSChangeDiamondDiyRes& answer) { Accepted(answer.Result); });
  KeepIn<net::CSNotifyLuckyGiftCfg>(&Acts::LuckyGift, IWelfareUI::OnLuckyGiftChange);
  KeepIn<net::CSNotifyLuckyGiftData>(&Acts::LuckyGift, IWelfareUI::OnLuckyGiftChange);
  KeepIn<net::CSNotifyLuckyWeekCardCfg>(&Acts::LuckyWeekCard, IWelfareUI::OnLuckyWeekCardChange);
  KeepIn<net::CSNotifyLuckyWeekCardData>(&Acts::LuckyWeekCard, IWelfareUI::OnLuckyWeekCardChange);

  // The config of the group and that of the web game are kept without an event. For the group, the
  // data raises the one that its red point listens to.
  KeepIn<net::CSNotifyJoinGroupActCfg>(&Acts::JoinGroup);
  KeepIn<net::CSNotifyJoinGroupActData>(&Acts::JoinGroup, IWelfareUI::RefreshJoinQQGroupRed);
  KeepIn<net::CSNotifyH5GameCfg>(&Acts::WebGame);
  KeepIn<net::CSQuestionnaireCfg>(&Acts::Questionnaire, IWelfareUI::UpdateQuestuionData);
  KeepIn<net::CSQuestionnaireData>(&Acts::Questionnaire, IWelfareUI::UpdateQuestuionData);
}

}  // namespace

// Only registers. The handlers look up the managers when a message comes, so no activity's state
// is touched here.
void WelfareNetMgr::Init() {
  FollowSignInAndCharges();
  FollowFestivals();
  FollowGiftsAndNotices();

  // These messages serve to show what was received. None of them updates an activity, whose state
  // follows from the messages registered above.
  ShowPurchases<net::CSNotifyChargeBooty>();
  ShowPurchases<net::CSNotifyCustomBagBuySuccAward>();
  ShowPurchases<net::CSNotifyDiamondDiyBuySuccAward>();
  ShowPurchases<net::CSGetDiamondDiyAwardRes>();
  ShowPurchases<net::CSDailySuperValueGiftBuySuccRes>();
  ShowPurchasesWhateverResult<net::CSNotifyLuckyGiftBuySuccAward>();
}

// Sends and returns at once. The tiers reach Spending through the handler of
// CSGetCumuConsumeConfRes, and the windows learn of them by UpdataLimitChargeData.
void WelfareNetMgr::CumuConsumeConfReq() { Ask(net::CSGetCumuConsumeConfReq{}); }

void WelfareNetMgr::CumuConsumeDataReq() { Ask(net::CSGetCumuConsumeDataReq{}); }

}  // namespace TzGame
