/*
 * Static tables say for buttons of the challenge page when they show, when they are red, how they
 * look and what a tap opens. The rows hold plain function pointers and keep no state: a call reads
 * the data managers' singletons anew. The small functions ahead of the tables serve rows whose
 * answer takes more than a line. A row's events name what changes its answer, so a condition that
 * starts to read other data needs the event that goes with it. Journeys, Everyday and Gifts hand
 * the tables out as spans.
 */
#include "GameLogic/app/ReportMilestone.h"
#include "GameLogic/app/TimeUtil.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IBindAccountActUI.h"
#include "GameLogic/events/ICustomBossUI.h"
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/events/IFullRiceUI.h"
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/events/IMailUI.h"
#include "GameLogic/events/IMysticalTreasureUI.h"
#include "GameLogic/events/IPingLunActUI.h"
#include "GameLogic/events/IPlayerRankUI.h"
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/events/ISpringActivityUI.h"
#include "GameLogic/events/IWeChatShareActUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/events/IXiaKeXingLogic.h"
#include "GameLogic/events/IXiaKeXingUI.h"
#include "GameLogic/festival/holiday/HolidayActDataMgr.h"
#include "GameLogic/festival/holiday/HolidayActType.h"
#include "GameLogic/festival/spring/SpringActivityDataMgr.h"
#include "GameLogic/festival/spring/SpringTabs.h"
#include "GameLogic/login/WorldDirMgr.h"
#include "GameLogic/lottery/baoku/XianJunBaoKuDataMgr.h"
#include "GameLogic/lottery/mystical/MysticalTreasureDataMgr.h"
#include "GameLogic/lottery/xiakexing/XiaKeXingDataMgr.h"
#include "GameLogic/mainui/challenge/EntryConditions.h"
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameLogic/modes/customboss/CustomBossDataMgr.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiDataMgr.h"
#include "GameLogic/modes/guardblitz/ShouWeiShanJiNetMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/DataCenterSys.h"
#include "GameLogic/social/invite/FBActNetMgr.h"
#include "GameLogic/social/mail/MailDataMgr.h"
#include "GameLogic/welfare/bind/BindAccountActNetMgr.h"
#include "GameLogic/welfare/centre/WelfareType.h"
#include "GameLogic/welfare/review/PingLunActNetMgr.h"
#include "GameLogic/welfare/signin/SignInType.h"
#include "GameProto/ResDef/XinChunActivityTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CSNotifyDailyBuyActData.h"
#include "GameProto/net/CSNotifyFestActCfg.h"
#include "GameProto/net/CSQuestionnaireCfg.h"
#include "GameProto/net/CSRankIDCommonList.h"
#include "GameProto/net/WXDungeonBossStateGroup.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace TzGame::LevelPageEntries {
namespace {

using enum ResDef::TargetGiftType;

// Versions are called "x.y", and those up to x.3 have no way to share.
bool CanVersionShare() {
  constexpr int kLastWithoutSharing = 3;
  const std::vector<std::string> parts = Split(BaseConfigInfo::AppVer, '.');
  // Only the second part is compared: "1.3" gives 3 > 3, so no sharing, and "1.4" gives 4 > 3, so
  // sharing. A second part that is no number becomes 0 and rules sharing out, while a version
  // without exactly two parts, such as "1.3.2", passes the first test and may share.
  return parts.size() != 2 || ParseNumber<int>(parts[1]).value_or(0) > kLastWithoutSharing;
}

// Until the festival's configuration is there the face is empty, so the name and icon of the
// function's row stay.
EntryFace FestivalFace() {
  const net::CSNotifyFestActCfg* festival = HolidayActDataMgr::Instance().FestActCfg();
  return festival ? EntryFace{festival->EntranceName, festival->EntranceIcon} : EntryFace{};
}

// Either award is enough. The last test also lights the entry while IsTodayFirstClick is false,
// the same state in which OpenGuardBlitz sends its request, so the two must go on reading the flag
// the same way.
bool IsGuardBlitzRed() {
  const auto& blitz = ShouWeiShanJiDataMgr::Instance();
  return blitz.IsShouWeiScoreAwardRed() || blitz.IsShouWeiBaoKuAwardRed() || !blitz.IsTodayFirstClick();
}

// The request goes out only while IsTodayFirstClick is false, so once that has turned true,
// further taps send nothing.
void OpenGuardBlitz() {
  if (!ShouWeiShanJiDataMgr::Instance().IsTodayFirstClick())
    ShouWeiShanJiNetMgr::Instance().ShowWeiTodayFirstClickReq();
  // Stands outside the condition: the window opens whether or not a request was sent.
  IShouWeiShanJiUI::ShowShouWeiShanJiUI();
}

// One of the three branches is enough, and each asks for its own function, its own activity and an
// end not yet reached. The row is kNeedsNoUnlock because its function is only that of the sign-in,
// which would hide the funds while it is locked; the unlocking is checked here instead. With the
// sign-in over, but the grow fund unlocked, open and not at its end, the third branch keeps the
// button.
bool HasSignInOrFund() {
  return (IsUnlocked(FUNC_TYPE_SIGN) && IsOpen(ACTIVITY_TYPE_SIGN_ACT) && !Welfare().SignIn.IsSignInEnd()) ||
         (IsUnlocked(FUNC_TYPE_SUPER_VALUE_FUND) && IsOpen(ACTIVITY_TYPE_SUPER_VALUE_FUND) &&
          !Welfare().SuperValueFund.IsSignEnd()) ||
         (IsUnlocked(FUNC_TYPE_GROW_FUND) && IsOpen(ACTIVITY_TYPE_GROW_FUND) && !Welfare().GrowFund.IsSignEnd());
}

// Needs a current role, whose id goes into the address.
void OpenQuestionnaire() {
  const net::CSQuestionnaireCfg* questionnaire = Welfare().Questionnaire.GetQuestionnaireCfg();
  // Without a configuration there is neither title nor address, so the tap does nothing and the
  // red flag stays as it was.
  if (questionnaire == nullptr) return;
  // The role id follows the Url directly, then a semicolon and the world id: a Url ending in "id="
  // gives "id=42;7" at its end for role 42 in world 7. The Url therefore has to end where an id
  // may follow.
  const std::string address = Format("{0}{1};{2}", questionnaire->Url, CurrentRole()->roleid(),
                                     DataCenterSys::Instance().DirMgr().LoginWorldId());
  IWelfareUI::ShowQuestionUI(questionnaire->Title, address);
  // The isRed of m_btnQuestion reads this flag, so opening the window puts the red mark out.
  Welfare().Questionnaire.IsShowQuestionRed = false;
}

// The row is looked up by the activity type that the manager reports, so one button can take the
// name and icon of different activities. A type without a row gives an empty face. The texts are
// copied into strings that the face owns.
EntryFace SpringFace() {
  const auto* row = Table<ResDef::XinChunActivityTypeConfig>().Get(SpringActivityDataMgr::Instance().GetActivityType());
  return row ? EntryFace{std::string(row->Name), std::string(row->IconName)} : EntryFace{};
}

// Hands over only the time left, so name and icon stay those of the function's row. With
// TodayEndTime at 5000 and the server's clock at 4400 it is 600 seconds. The entry is kTimed, so
// the value is asked for again as the clock runs.
EntryFace DailyGiftFace() {
  const net::CSNotifyDailyBuyActData* gift = Welfare().DailyBuyGift.GetDailyBuyActData();
  // Leaves secondsLeft unset, which is not the same as 0 seconds left.
  if (gift == nullptr) return {};
  // Widened before the subtraction, so that this is done in 64 bits.
  return {.secondsLeft = int64_t{gift->TodayEndTime} - TimeUtil::GetServerSeconds()};
}

// The members have to be named in the order in which LevelPageEntry declares them, or the
// designated initializers do not compile. The lambdas cannot capture anything, since the members
// are plain function pointers. The order of the rows is their order on the shelf. The braced event
// lists live as long as this static table, so they can be read through the span later on.
const LevelPageEntry kJourneys[] = {
    {.node = "m_btnXiaKeXing",
     .function = FUNC_TYPE_XIA_KE_XING,
     .traits = kGoldenName,
     .isShown = [] { return XiaKeXingDataMgr::Instance().IsXiaKeXingOpen() && !Welfare().IsShieldCharge(); },
     .isRed = [] { return XiaKeXingDataMgr::Instance().GetFristCanGet() != -1; },
     .open = [] { IXiaKeXingUI::ShowXiaKeXingMainUI(); },
     .events = {IXiaKeXingLogic::OnXiaKeXingDataChange}},
    {.node = "m_btnPingLun",
     .function = FUNC_TYPE_PINGLUN_ACT,
     .isShown =
         [] {
           // The button goes once GetAwardTime() reaches 1, even while the activity is still open.
           return PingLunActNetMgr::Instance().CheckPingLunActOpen() && PingLunActNetMgr::Instance().GetAwardTime() < 1;
         },
     .isRed = [] { return PingLunActNetMgr::Instance().CanGetAward(); },
     .open = [] { IPingLunActUI::ShowPingLunActUI(); },
     .events = {IPingLunActUI::RefreshPingLunActUI}},
    {.node = "m_btnBindAccount",
     .function = FUNC_TYPE_BIND_ACCOUNT,
     .isShown =
         [] {
           // Gone once the award has been fetched. Its isRed is simply true, so the entry is red
           // for as long as it shows.
           return BindAccountActNetMgr::Instance().IsBindActOpen() && !BindAccountActNetMgr::Instance().IsGetAwasrd();
         },
     .isRed = [] { return true; },
     .open = [] { IBindAccountActUI::ShowBindAccountActUI(); },
     .events = {IBindAccountActUI::RefreshBindAccountActUI}},
    {.node = "m_btnShare",
     .function = FUNC_TYPE_FB_ACT,
     .isShown = [] { return FBActNetMgr::Instance().IsFBActOpen() && CanVersionShare() && ChannelAllowsShareAndVip(); },
     .isRed = [] { return FBActNetMgr::Instance().HaveRedNode(); },
     .open = [] { IWeChatShareActUI::ShowWeChatShareActUI(); },
     .events = {IWeChatShareActUI::RefreshWeChatShareActUI}},
    {.node = "m_btnCustomBoss",
     .function = FUNC_TYPE_CUSTOM_BOSS,
     .isShown = [] { return IsOpenOrLingers(ACTIVITY_TYPE_CUSTOM_BOSS); },
     .isRed = [] { return CustomBossDataMgr::Instance().IsCanGetAll(); },
     .open = [] { ICustomBossUI::ShowCustomBossUI(); },
     .events = {ICustomBossUI::RefreshAwardUIData}},
    {.node = "m_btnHoliday",
     .function = FUNC_TYPE_HOLIDAY_ACT,
     .traits = kNeedsNoUnlock,
     .tabs = HolidayTabs,
     .face = FestivalFace,
     .open = [] { IHolidayActUI::ShowHolidayActUI(HolidayActType::HolidayAct_FESTIVAL_EXCHANGE); },
     .events = {IHolidayActUI::OnFestActCfgChange}},
    {.node = "m_btnXianJunBaoKu",
     .function = FUNC_TYPE_XIANJUNBAOKU,
     .isRed =
         [] {
           // Either a free turn or a cumulative award lights it. The row has no isShown, so
           // whether it shows hangs on its function alone.
           return XianJunBaoKuDataMgr::Instance().IsFreeTurn() || XianJunBaoKuDataMgr::Instance().HasCumuAwardCanTake();
         },
     .open = [] { IWelfareUI::ShowXianJunBaoKuUI(); },
     .events = {IWelfareUI::OnXianJunBaoKuActDataChange}},
    {.node = "m_btnHostOffer",
     .function = FUNC_TYPE_DAWANGKA,
     .traits = kNeedsHostNotice,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_DA_WANG_KA); },
     .open = [] { ReportMilestone("openGameWelfareActivity"); }},
    {.node = "m_btnCellar",
     .function = FUNC_TYPE_WUXINGDUNGEON,
     .traits = kNeedsNoUnlock | kHighlighted,
     .isShown = [] { return IsOpenOrInGrace(ACTIVITY_TYPE_WUXING_DUNGEON); },
     .isRed = [] { return FiveElementCellarDataMgr::Instance().CheckRed(); },
     .open = [] { IFiveElementCellarUI::ShowFiveElementCellarUI(); },
     .events = {IFiveElementCellarUI::FiveElementCellarDataChange}},
    {.node = "m_btnGuardBlitz",
     .function = FUNC_TYPE_SHOUWEISHANJI,
     .traits = kHighlighted,
     .isShown = [] { return IsOpenOrInGrace(ACTIVITY_TYPE_SHOUWEISHANJI); },
     .isRed = IsGuardBlitzRed,
     .open = OpenGuardBlitz,
     .events = {IShouWeiShanJiUI::ShouWeiShanJiDataChange}},
};

// The first two entries open windows with tabs: they have no isRed of their own, since the tabs
// supply it, and kNeedsNoUnlock keeps a locked function from hiding what the tabs still offer. The
// rank entry has no condition beside its function. The mail is red from one unread letter on, and
// is hidden while IsShieldCharge() holds.
const LevelPageEntry kEveryday[] = {
    {.node = "m_btnSignIn",
     .function = FUNC_TYPE_SIGN,
     .traits = kNeedsNoUnlock,
     .tabs = SignInTabs,
     .isShown = HasSignInOrFund,
     .open = [] { IWelfareUI::ShowSignInUI(SignInType::SignInWelfare); }},
    {.node = "m_btnWelfare",
     .function = FUNC_TYPE_ACTIVITY,
     .traits = kNeedsNoUnlock,
     .tabs = WelfareTabs,
     .open = [] { IWelfareUI::ShowWelfareUI(WelfareType::Welfare_LimitTimeCharge); }},
    {.node = "m_btnRank",
     .function = FUNC_TYPE_RANK,
     .open =
         [] { IPlayerRankUI::ShowPlayerRankUI(net::CSRankIDCommonList::RANKID_PLAYER_LEVEL, /*canChangeType=*/true); }},
    {.node = "m_btnMail",
     .function = FUNC_TYPE_MAIL,
     .isShown = [] { return !Welfare().IsShieldCharge(); },
     .isRed = [] { return MailDataMgr::Instance().GetUnReadMailCnt() > 0; },
     .open = [] { IMailUI::ShowMailUI(); },
     .events = {IMailUI::UpdateMail}},
};

// The three target gifts share one data object and one event, so a change to one of them has all
// three asked again. Each gives the same gift type to its check and to its window, and the two
// have to match. The spring entry has neither isShown nor isRed, as its tabs decide both. The
// treasure entry also listens to the player's equipment and currency, so its red mark is asked for
// again when either changes.
const LevelPageEntry kGifts[] = {
    {.node = "m_btnLevelGift",
     .function = FUNC_TYPE_TARGETGIFT_LEVEL,
     .isShown = [] { return Welfare().TargetGift.CheckTargetGiftOpen(TARGET_GIFT_TYPE_ROLE_LEVEL); },
     .open = [] { IWelfareUI::ShowTargetGiftUI(TARGET_GIFT_TYPE_ROLE_LEVEL); },
     .events = {IWelfareUI::TargetGiftDataChange}},
    {.node = "m_btnChapterGift",
     .function = FUNC_TYPE_TARGETGIFT_CHAPTER,
     .isShown = [] { return Welfare().TargetGift.CheckTargetGiftOpen(TARGET_GIFT_TYPE_CHAPTER); },
     .open = [] { IWelfareUI::ShowTargetGiftUI(TARGET_GIFT_TYPE_CHAPTER); },
     .events = {IWelfareUI::TargetGiftDataChange}},
    {.node = "m_btnLoseChapterGift",
     .function = FUNC_TYPE_TARGETGIFT_LOSE_CHAPTER,
     .isShown = [] { return Welfare().TargetGift.CheckTargetGiftOpen(TARGET_GIFT_TYPE_LOSE_CHAPTER); },
     .open = [] { IWelfareUI::ShowTargetGiftUI(TARGET_GIFT_TYPE_LOSE_CHAPTER); },
     .events = {IWelfareUI::TargetGiftDataChange}},
    {.node = "m_btnQuestion",
     .function = FUNC_TYPE_QUESTIONNAIRE,
     .isShown =
         [] {
           // The last test is the one on which OpenQuestionnaire gives up, so a button that shows
           // has something to open. A questionnaire whose award is done hides the button although
           // the activity is still open.
           return IsOpen(ACTIVITY_TYPE_QUESTIONNAIRE) && !Welfare().Questionnaire.IsDoneQuestionAward() &&
                  Welfare().Questionnaire.GetQuestionnaireCfg() != nullptr;
         },
     .isRed = [] { return Welfare().Questionnaire.IsShowQuestionRed; },
     .open = OpenQuestionnaire,
     .events = {IWelfareUI::UpdateQuestuionData}},
    {.node = "m_btnSpring",
     .function = FUNC_TYPE_SPRINGFESTIVAL,
     .traits = kNeedsNoUnlock | kHighlighted,
     .tabs = SpringTabs,
     .face = SpringFace,
     .open = [] { ISpringActivityUI::ShowSpringActivityUI(); }},
    {.node = "m_btnMysticalTreasure",
     .function = FUNC_TYPE_JIANGHU_ACT,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_JIANGHU_ACT) && MysticalTreasureDataMgr::Instance().HasConfig(); },
     .isRed = [] { return MysticalTreasureDataMgr::Instance().EntranceRedPointCheck(); },
     .open = [] { IWelfareUI::ShowMysticalTreasureUI(); },
     .events = {IMysticalTreasureUI::CheckActivityOpen, IMysticalTreasureUI::OnTreasureDataChanged,
                IMysticalTreasureUI::OnRedNoteStateChange, IActorLogicEvent::OnMainPlayerEquipChange,
                IActorLogicEvent::OnMainPlayerCurrencyChange}},
    {.node = "m_btnFullRice",
     .function = FUNC_TYPE_RICE_FULL_ACT,
     .isShown = [] { return IsOpen(ACTIVITY_TYPE_RICE_FULL_ACT); },
     .isRed = [] { return Welfare().FullRiceActData.CheckGetAwardRed() || Welfare().FullRiceActData.CheckNewActRed(); },
     .open = [] { IFullRiceUI::ShowFullRiceActUI(); },
     .events = {IFullRiceUI::UpdateActCfg, IFullRiceUI::UpdateActData, IFullRiceUI::OnRedStateChange}},
    {.node = "m_btnDailyGift",
     .function = FUNC_TYPE_DAILY_GIFT_BUT,
     .traits = kTimed,
     .isShown = [] { return Welfare().DailyBuyGift.CheckDailyBuyGiftOpen(); },
     .face = DailyGiftFace,
     .open = [] { IWelfareUI::ShowDailyGiftUI(); },
     .events = {IWelfareUI::DailyBuyGiftDataChange}},
};

}  // namespace

// The span views the static table and owns nothing, so it stays valid after the call, and a new
// row is in it without a count to update.
std::span<const LevelPageEntry> Journeys() { return kJourneys; }
std::span<const LevelPageEntry> Everyday() { return kEveryday; }
std::span<const LevelPageEntry> Gifts() { return kGifts; }

}  // namespace TzGame::LevelPageEntries
