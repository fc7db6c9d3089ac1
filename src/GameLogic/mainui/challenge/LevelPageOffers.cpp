/*
 * Describes the buttons that lead from the challenge page to charges, gifts, ranks and draws, as
 * rows of function pointers in kOffers, which Offers hands out. Most of the logic is in the choice
 * between IsOpen, IsOpenOrInGrace and IsOpenOrLingers, which decides whether a button outlasts its
 * activity. A red mark may ask for more than the button does, so an entry can show unlit after its
 * activity has ended. Nothing is cached here: the rows ask the managers at each call, and their
 * events, or the clock for kTimed rows, say when to ask again.
 */
#include "GameBase/services/DQorLib.h"
#include "GameBase/services/DWebView.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/app/Tr.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IDongFuXunBaoUI.h"
#include "GameLogic/events/IFireworksUI.h"
#include "GameLogic/events/IFuncOpenLogic.h"
#include "GameLogic/events/IImmortalCelebrationUI.h"
#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/events/IMysteryShopUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IShopLogicEvent.h"
#include "GameLogic/events/ISnatchTreasureUI.h"
#include "GameLogic/events/IThemeActUI.h"
#include "GameLogic/events/ITimeLuckActUI.h"
#include "GameLogic/events/ITreasureHuntTravelUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/events/IYYBActUI.h"
#include "GameLogic/festival/celebration/CelebrationTabs.h"
#include "GameLogic/festival/celebration/ImmortalCelebrationDataMgr.h"
#include "GameLogic/festival/fireworks/FireworksDataMgr.h"
#include "GameLogic/festival/huikui/XianYuHuiKuiDataMgr.h"
#include "GameLogic/festival/theme/ThemeActivityDataMgr.h"
#include "GameLogic/festival/yyb/YYBActNetMgr.h"
#include "GameLogic/festival/zhaocai/ZhaoCaiActDataMgr.h"
#include "GameLogic/lottery/dongfu/DongFuXunBaoDataMgr.h"
#include "GameLogic/lottery/snatch/SnatchTreasureDataMgr.h"
#include "GameLogic/lottery/travel/TreasureHuntTravelDataMgr.h"
#include "GameLogic/lottery/wheel/LuckWheelDataMgr.h"
#include "GameLogic/lottery/yongpan/YongPanDataMgr.h"
#include "GameLogic/mainui/challenge/EntryConditions.h"
#include "GameLogic/shop/mystery/MysteryShopDataMgr.h"
#include "GameLogic/shop/mystery/MysteryShopNetMgr.h"
#include "GameLogic/shop/vip/SuperVipDataMgr.h"
#include "GameLogic/social/rank/ChargeRankUIRankType.h"
#include "GameLogic/social/rank/ConsumptionRankUIRankType.h"
#include "GameLogic/social/rank/PlayerRankDataMgr.h"
#include "GameLogic/welfare/centre/WelfareType.h"
#include "GameLogic/welfare/luckygift/TianJiangHongFuUIType.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyDataMgr.h"
#include "GameProto/net/CSNotifyPeakActData.h"
#include "GameProto/net/CSNotifyThemeActCfg.h"
#include "GameProto/net/SnatchTreasureKind.h"
#include "GameProto/texts/MainUiTexts.h"

namespace TzGame::LevelPageEntries {
namespace {

// The moment itself counts as passed: for 1000 it is false at 999 and true at 1000. A time of 0
// counts as passed too.
bool HasPassed(int64_t serverTime) { return TimeUtil::GetServerSeconds() >= serverTime; }

// A theme that has ended but lingers is enough by itself. Otherwise the activity has to be open
// and also have an entry in the activity data, so an open type without an entry shows no button.
bool HasTheme() {
  const bool hasRound = ActivityDataMgr::Instance().GetActivityEntry(ACTIVITY_TYPE_THEME_ACT) != nullptr;
  return Lingers(ACTIVITY_TYPE_THEME_ACT) || (hasRound && IsOpen(ACTIVITY_TYPE_THEME_ACT));
}

// Sets the name only. The icon stays that of the function's row, and so does the name while there
// is no configuration.
EntryFace ThemeFace() {
  const net::CSNotifyThemeActCfg* theme = ThemeActivityDataMgr::Instance().ThemeActCfg();
  return theme ? EntryFace{.name = theme->ThemeName} : EntryFace{};
}

// Both kinds of snatch run under one activity type, and ActivityTypeParam tells which kind a round
// is. An ended round in its grace period and a running one can stand side by side: if the ended
// one goes by charge and the running one by spending, the answer is true for both kinds, and both
// buttons show.
bool HasSnatch(int kind) {
  const net::CSActivityOpenEntry* ended =
      ActivityDataMgr::Instance().GetDelayActivityEntry(ACTIVITY_TYPE_SNATCH_TREASURE);
  const net::CSActivityOpenEntry* running = ActivityDataMgr::Instance().GetActivityEntry(ACTIVITY_TYPE_SNATCH_TREASURE);
  // The ended round counts by its kind alone. The running one must be open as well, as being
  // listed is not enough for it. Either pointer may be null, so each is tested before its kind is
  // read.
  return (ended && ended->ActivityTypeParam == kind) ||
         (running && running->ActivityTypeParam == kind && IsOpen(ACTIVITY_TYPE_SNATCH_TREASURE));
}

// Asks for IsOpen beside the manager's check, so a round that merely lingers keeps its button but
// gets no red mark.
bool IsSnatchRed() {
  return IsOpen(ACTIVITY_TYPE_SNATCH_TREASURE) && SnatchTreasureDataMgr::Instance().CheckCanOperate();
}
// Grey marks the grace period. The question goes to the activity type and not to the kind, so both
// snatch buttons get the same answer.
EntryFace SnatchFace() { return {.isGrey = Lingers(ACTIVITY_TYPE_SNATCH_TREASURE)}; }

// Takes over where m_btnFirstCharge stops: that one needs the first charge to be neither skipped
// nor drawn, this one needs it to be one of the two, so they do not show together. Drawing the
// second award takes this button away as well.
bool HasSecondCharge() {
  return (SkipsFirstCharge() || Welfare().FirstCharge.HaveDrawFirCharge()) && IsOpen(ACTIVITY_TYPE_SECOND_CHARGE) &&
         !Welfare().SecondCharge.HaveDrawSecondCharge();
}

// The button gets a name of its own only where the first charge is skipped. Elsewhere the empty
// face leaves the name of the function's row.
EntryFace SecondChargeFace() {
  return SkipsFirstCharge() ? EntryFace{.name = Tr(TextDefine::ID_LABEL_SECOND_CHARGE_HOME_BTN)} : EntryFace{};
}

// The activity, the manager's own check and the end time all have to agree. EndTime can cut the
// entry off while the activity still counts as open or in grace. That moment comes with the clock,
// so the row is kTimed.
bool HasSevenDays() {
  const auto& days = SevenDayHappyDataMgr::Instance();
  return IsOpenOrInGrace(ACTIVITY_TYPE_CARNIVAL) && days.CheckActivityIsOpen() && !HasPassed(days.EndTime());
}

// Built like HasSevenDays, with ActEndTime as the cut, and kTimed for the same reason. The row has
// no isRed, as its red mark comes from its tabs.
bool HasCelebration() {
  const auto& celebration = ImmortalCelebrationDataMgr::Instance();
  return IsOpenOrInGrace(ACTIVITY_TYPE_XIANJIE_ACT) && celebration.IsImmortalCelebrationOpen() &&
         !HasPassed(celebration.ActEndTime());
}

// The callback ignores the text that it is given: whatever it says, the web view is closed.
void OpenWebGame() {
  DWebView::OpenH5GameWebView(Welfare().WebGame.H5GameUrl(), [](const std::string&) { DWebView::CloseWebView(); });
}

// Checks the unlocking itself, because the row is kNeedsNoUnlock: one button stands for both the
// gift and the week card, and a locked gift must not hide a card that is unlocked.
bool HasLuckyGift() { return IsUnlocked(FUNC_TYPE_LUCKY_GIFT) && Welfare().LuckyGift.CheckLuckyGiftCanOpen(); }
// The same pair of tests for the card, which has a function of its own.
bool HasLuckyWeekCard() {
  return IsUnlocked(FUNC_TYPE_LUCKY_WEEK_CARD) && Welfare().LuckyWeekCard.CheckLuckyWeekCardCanOpen();
}

// The gift goes first: when both can open, the window is shown with Type_Gift, and Type_WeekCard
// has its turn only when the gift cannot open. The tests are made anew at the tap, so if both have
// closed since the button was drawn, nothing opens.
void OpenLuckyGift() {
  if (HasLuckyGift()) return IWelfareUI::ShowTianJiangHongFuUI(TianJiangHongFuUIType::Type_Gift);
  if (HasLuckyWeekCard()) IWelfareUI::ShowTianJiangHongFuUI(TianJiangHongFuUIType::Type_WeekCard);
}

// Two separate reasons: a circle box with an award to fetch lights the entry even when
// CheckRedPoint() is false.
bool IsDiceBoardRed() {
  const auto& board = TreasureHuntTravelDataMgr::Instance();
  return board.CheckRedPoint() || board.HaveAnyCircleBoxCanGetAward();
}

// The click request is tied to the same test as the row's isRed, so a tap on an unlit button sends
// nothing. The check comes before the window is shown, and the window opens in either case.
void OpenMysteryShop() {
  if (MysteryShopDataMgr::Instance().CheckRedPoint()) MysteryShopNetMgr::Instance().MysteryShopActClickReq();
  IMysteryShopUI::ShowMysteryShopUI();
}

// Asks for IsOpen although the button also shows in the grace period, so a peak that has ended
// stays on the page without a red mark. The null test has to come before FreeResetTime is read, as
// there may be no data.
bool IsPeakTurnFree() {
  const net::CSNotifyPeakActData* peak = YongPanDataMgr::Instance().YongPanData();
  // With FreeResetTime at 1000 the turn is free from second 1000 on. Only the clock moves at that
  // point, which is why the row is kTimed beside listening to UpdateYongPanData.
  return IsOpen(ACTIVITY_TYPE_PEAK_ACT) && peak != nullptr && HasPassed(peak->FreeResetTime);
}

// How long a button lasts is chosen row by row: IsOpen drops it with the activity, while
// IsOpenOrLingers and IsOpenOrInGrace keep it longer. Where a window or a check takes a type, as
// in the snatches and the ranks, the row has to pass the one that fits its own function.
// m_btnStoreGift is red until its state is Taken, and m_btnTimeLuck while GetLastFreeLotteryTime()
// is 0. Rows without isRed or tabs, such as the two consumption ranks, have no red condition.
const LevelPageEntry kOffers[] = {
    {.node = "m_btnTheme",
     .function = FUNC_TYPE_THEME_ACT,
     .isShown = HasTheme,
     .isRed = [] { return ThemeActivityDataMgr::Instance().CheckRedPoint(); },
     .face = ThemeFace,
     .open = [] { IThemeActUI::ShowThemeActUI(); },
     .events = {IThemeActUI::ThemeActCfgChange, IThemeActUI::ThemeActDataChange, IThemeActUI::OnThemeActViewed}},
    {.node = "m_btnSuperValue",
     .function = FUNC_TYPE_DAILY_SUPER_VALUE_GIFT,
     .traits = kNeedsNoUnlock,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_DAILY_SUPER_VALUE_GIFT); },
     .isRed = [] { return Welfare().DailySuperValueGift.CheckDailySuperValueGiftRed(); },
     .open = [] { IWelfareUI::ShowWelfareUI(WelfareType::Welfare_DailySuperValueGiftGroup); },
     .events = {IWelfareUI::UpdateDailySuperValueGiftData}},
    {.node = "m_btnSuperVip",
     .function = FUNC_TYPE_SUPER_VIP,
     .isShown =
         [] {
           // An open activity is not enough: there has to be a current configuration, and the
           // channel can still hide the entry.
           return IsOpen(ACTIVITY_TYPE_VIP_SERVICE) && SuperVipDataMgr::Instance().CurVipCfg() != nullptr &&
                  ChannelAllowsShareAndVip();
         },
     .open = [] { IWelfareUI::ShowSuperVipUI(); },
     .events = {IFuncOpenLogic::OnFuncOpen}},
    {.node = "m_btnChargeSnatch",
     .function = FUNC_CHAREG_SNATCH_TREASURE,
     .isShown = [] { return HasSnatch(net::SnatchTreasureKind::kByCharge); },
     .isRed = IsSnatchRed,
     .face = SnatchFace,
     .open = [] { ISnatchTreasureUI::ShowSnatchTreasureUI(FUNC_CHAREG_SNATCH_TREASURE); },
     .events = {ISnatchTreasureUI::OnSnatchTreasureDataChange}},
    {.node = "m_btnConsumeSnatch",
     .function = FUNC_CONSUM_SNATCH_TREASURE,
     .isShown = [] { return HasSnatch(net::SnatchTreasureKind::kBySpending); },
     .isRed = IsSnatchRed,
     .face = SnatchFace,
     .open = [] { ISnatchTreasureUI::ShowSnatchTreasureUI(FUNC_CONSUM_SNATCH_TREASURE); },
     .events = {ISnatchTreasureUI::OnSnatchTreasureDataChange}},
    {.node = "m_btnStoreGift",
     .function = FUNC_TYPE_YSDK_GIFT,
     .isShown = [] { return DQorLib::IsYsdkChannel() && YYBActNetMgr::Instance().IsYYBActOpen(); },
     .isRed = [] { return YYBActNetMgr::Instance().ActState() != net::StoreGiftState::Taken; },
     .open = [] { IYYBActUI::ShowYYBActUI(); },
     .events = {IYYBActUI::RefreshYYBActUI}},
    {.node = "m_btnForum",
     .function = FUNC_TYPE_OPPO_FORUM,
     .isShown = [] { return DQorLib::IsOppoChannelWithForum() && IsOpen(ACTIVITY_TYPE_OPPO_FORUM); },
     .open = DQorLib::OpenOppoForum},
    {.node = "m_btnFirstCharge",
     .function = FUNC_TYPE_FIRST_CHARGE,
     .traits = kGoldenName | kHighlighted,
     .isShown =
         [] {
           // Goes away once the award is drawn, and does not show where the first charge is
           // skipped; in both cases HasSecondCharge can take over. The two rows list the same
           // three events, so one change has both asked again and the one can follow the other.
           return IsOpen(ACTIVITY_TYPE_FIRST_CHARGE) && !Welfare().FirstCharge.HaveDrawFirCharge() &&
                  !SkipsFirstCharge();
         },
     .isRed = [] { return Welfare().FirstCharge.CheckIsHaveCharge(); },
     .open = [] { IWelfareUI::ShowFirstChargeUI(); },
     .events = {IWelfareUI::RefreshFirstCharge, IWelfareUI::RefreshSecondCharge, IShopLogicEvent::OnChargeDataChange}},
    {.node = "m_btnSecondCharge",
     .function = FUNC_TYPE_SECOND_CHARGE,
     .traits = kGoldenName | kHighlighted,
     .isShown = HasSecondCharge,
     .isRed = [] { return Welfare().SecondCharge.CheckSecondChargeCanTake(); },
     .face = SecondChargeFace,
     .open = [] { IWelfareUI::ShowSecondChargeUI(); },
     .events = {IWelfareUI::RefreshFirstCharge, IWelfareUI::RefreshSecondCharge, IShopLogicEvent::OnChargeDataChange}},
    {.node = "m_btnWheel",
     .function = FUNC_TYPE_WHEEL,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_TURNTABLE); },
     .isRed =
         [] { return LuckWheelDataMgr::Instance().CheckBoxCanGet() || LuckWheelDataMgr::Instance().IsFreeTurnWheel(); },
     .open = [] { ILuckWheelUI::ShowLuckWheelUI(); },
     .events = {ILuckWheelUI::ReFreshTableCellData, ILuckWheelUI::ReFreshBoxData}},
    {.node = "m_btnFireworks",
     .function = FUNC_TYPE_FIREWORKS_CELEBRATION,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_YANHUA); },
     .isRed = [] { return FireworksDataMgr::Instance().CheckCanOperate(); },
     .open = [] { IFireworksUI::ShowFireworksUI(); },
     .events = {IFireworksUI::FireworksDataChange, IActorLogicEvent::OnMainPlayerEquipChange}},
    {.node = "m_btnZhaoCai",
     .function = FUNC_TYPE_ZHAOCAIMAO,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_ZHAOCAI); },
     .isRed = [] { return ZhaoCaiActDataMgr::Instance().isNeedRedPoint(); },
     .open = [] { IWelfareUI::ShowZhaoCaiUI(/*bShow=*/true); },
     .events = {IFuncOpenLogic::OnFuncOpen, IWelfareUI::RefreshZhaoCaiMaoData}},
    {.node = "m_btnConsumeRank",
     .function = FUNC_TYPE_CONSUME_RANK,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_CONSUM_RANK); },
     .open = [] { IPlayerRankUI::ShowConsumptionRankUI(ConsumptionRankUIRankType::TYPE_SELF_SVR); }},
    {.node = "m_btnCrossConsumeRank",
     .function = FUNC_TYPE_CROSS_SVR_CONSUME_RANK,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_CROSS_SVR_CONSUM_RANK); },
     .open = [] { IPlayerRankUI::ShowConsumptionRankUI(ConsumptionRankUIRankType::type_CORSS_SVR); }},
    {.node = "m_btnChargeRank",
     .function = FUNC_TYPE_CHARGE_RANK,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_CHARGE_RANK); },
     .isRed = [] { return PlayerRankDataMgr::Instance().CheckChargeActRedNote(ACTIVITY_TYPE_CHARGE_RANK); },
     .open = [] { IPlayerRankUI::ShowChargeRankUI(ChargeRankUIRankType::SELF_SVR); },
     .events = {IPlayerRankUI::OnChargeRankUIShowed}},
    {.node = "m_btnCrossChargeRank",
     .function = FUNC_TYPE_CROSS_SVR_CHARGE_RANK,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_CROSS_SVR_CHARGE_RANK); },
     .isRed = [] { return PlayerRankDataMgr::Instance().CheckChargeActRedNote(ACTIVITY_TYPE_CROSS_SVR_CHARGE_RANK); },
     .open = [] { IPlayerRankUI::ShowChargeRankUI(ChargeRankUIRankType::CROSS_SVR); },
     .events = {IPlayerRankUI::OnChargeRankUIShowed}},
    {.node = "m_btnFreeBuy",
     .function = FUNC_TYPE_FREE_BUY,
     .traits = kRedUntilTapped,
     .isShown = [] { return IsOpenOrInGrace(ACTIVITY_TYPE_FREE_BUY); },
     .isRed = [] { return Welfare().FreeBuy.FreeBuyNeedRed(); },
     .open = [] { IWelfareUI::ShowFreeBuyUI(); },
     .events = {IWelfareUI::UpdateFreeBuyData}},
    {.node = "m_btnPersonalDiy",
     .function = FUNC_TYPE_PERSONAL_DIY,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_CUSTOM_BAG) && Welfare().PersonalGift.IsOpen(); },
     .isRed = [] { return Welfare().PersonalGift.IsNeedRed(); },
     .open = [] { IWelfareUI::ShowPersonalDiyUI(); },
     .events = {IWelfareUI::UpdatePeraonalGift}},
    {.node = "m_btnSevenDay",
     .function = FUNC_TYPE_CUSTOM_SEVEN_DAY,
     .traits = kTimed,
     .isShown = HasSevenDays,
     .isRed = [] { return SevenDayHappyDataMgr::Instance().ShowRed(); },
     .open = [] { IWelfareUI::ShowSevenDayHappyUI(); },
     .events = {IWelfareUI::OnSevenDayDataChange, IWelfareUI::CheckSevenDayEntrance}},
    {.node = "m_btnDiamondDiy",
     .function = FUNC_TYPE_PERSONAL_DIAMOND_DIY,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_PERSON_DIAMOND_DIY) && Welfare().DiamondGift.IsOpen(); },
     .isRed = [] { return Welfare().DiamondGift.IsNeedRed(); },
     .open = [] { IWelfareUI::ShowDiamondDiyUI(); },
     .events = {IWelfareUI::UpdateDiamondGift}},
    {.node = "m_btnCelebration",
     .function = FUNC_TYPE_IMMORTAL_CELEBRATION,
     .traits = kTimed,
     .tabs = CelebrationTabs,
     .isShown = HasCelebration,
     .open = [] { IImmortalCelebrationUI::ShowImmortalCelebrationMainUI(); }},
    {.node = "m_btnXianYuHuiKui",
     .function = FUNC_TYPE_XIANYUHUIKUI,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_RETURN_DIAMOND_ACT); },
     .isRed = [] { return XianYuHuiKuiDataMgr::Instance().CheckCanTake(); },
     .open = [] { IWelfareUI::ShowXianYuHuiKuiUI(); },
     .events = {IWelfareUI::OnXianYuHuiKuiChange}},
    {.node = "m_btnDongFu",
     .function = FUNC_TYPE_CAVE_TREASURE,
     .isShown = [] { return IsOpenOrInGrace(ACTIVITY_TYPE_CAVE_TREASURE); },
     .isRed =
         [] {
           // RefreshRedPoint goes first and is called each time; HasRedNode is asked only when
           // that returns false.
           return DongFuXunBaoDataMgr::Instance().RefreshRedPoint() || DongFuXunBaoDataMgr::Instance().HasRedNode();
         },
     .open = [] { IDongFuXunBaoUI::ShowDongFuXunBaoUI(); },
     .events = {IDongFuXunBaoUI::DongFuXunBaoDataChange}},
    {.node = "m_btnWebGame",
     .function = FUNC_TYPE_H5_GAME,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_H5_GAME); },
     .open = OpenWebGame},
    {.node = "m_btnLuckyGift",
     .function = FUNC_TYPE_LUCKY_GIFT,
     .traits = kNeedsNoUnlock,
     .isShown = [] { return HasLuckyGift() || HasLuckyWeekCard(); },
     .open = OpenLuckyGift,
     .events = {IWelfareUI::OnLuckyGiftChange, IWelfareUI::OnLuckyWeekCardChange}},
    {.node = "m_btnTimeLuck",
     .function = FUNC_TYPE_TIME_LUCK_ACT,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_TIME_LUCK_ACT); },
     .isRed = [] { return Welfare().TimeLuckActData.GetLastFreeLotteryTime() == 0; },
     .open = [] { ITimeLuckActUI::ShowTimeLuckActUI(); },
     .events = {ITimeLuckActUI::OnTimeLuckActDataChange}},
    {.node = "m_btnDiceBoard",
     .function = FUNC_TYPE_TREASURE_HUNT_TRAVEL,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_TREASURE_HUNT_ACT); },
     .isRed = IsDiceBoardRed,
     .open = [] { ITreasureHuntTravelUI::ShowTreasureHuntTravelUI(); },
     .events = {ITreasureHuntTravelUI::UpdateTreasureHuntTravelCfg,
                ITreasureHuntTravelUI::UpdateTreasureHuntTravelData}},
    {.node = "m_btnMysteryShop",
     .function = FUNC_TYPE_MYSTERY_SHOP,
     .isShown = [] { return IsOpenOrInGrace(ACTIVITY_TYPE_MYSTERY_SHOP_ACT); },
     .isRed = [] { return MysteryShopDataMgr::Instance().CheckRedPoint(); },
     .open = OpenMysteryShop,
     .events = {IMysteryShopUI::UpdateMysteryShopData, IMysteryShopUI::UpdateMysteryShopRedPoint}},
    {.node = "m_btnYongPan",
     .function = FUNC_TYPE_PEAK_ACT,
     .traits = kNeedsNoUnlock | kTimed,
     .isShown = [] { return IsOpenOrInGrace(ACTIVITY_TYPE_PEAK_ACT); },
     .isRed = IsPeakTurnFree,
     .open = [] { IWelfareUI::ShowYongPanUI(); },
     .events = {IWelfareUI::UpdateYongPanData}},
};

}  // namespace

// A view of the static table, so it stays valid after the call, and the caller sees the rows in
// the order written above.
std::span<const LevelPageEntry> Offers() { return kOffers; }

}  // namespace TzGame::LevelPageEntries
