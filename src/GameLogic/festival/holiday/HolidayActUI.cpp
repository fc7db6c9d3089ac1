/*
 * Describes the festival's window as a table with a row for each activity: the tab's text and
 * icon, the page behind it, the test for its red mark and the events that concern it. OnCreate
 * hands the table to the shared activity window, and Init picks a tab and puts on the skin from
 * the festival's config.
 */
#include "GameLogic/festival/holiday/HolidayActUI.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/festival/holiday/HolidayActDataMgr.h"
#include "GameLogic/festival/holiday/HolidayPages.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {
namespace {

using enum HolidayActType;
using enum ResDef::ActivityType;

// The rows do not follow the values of HolidayActType: the charge gift, 1, stands before the
// consume gift, 0. So a row's index must not be taken for its id. The isRed tests hold no state
// and ask Festival() anew at each call. GetLianXuAwardSucc is raised by the page of that row, from
// the callback of its award request.
const ActivityTab kHolidayTabs[] = {
    {.id = HolidayAct_CHARGE_GIFT,
     .activity = ACTIVITY_TYPE_FEST_CUMU_CHARGE,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_TOTALCHARGE,
     .icon = "fn_treasure",
     .bindPage = ActivityTab::Page<HolidayTotalChargGiftUI>,
     .isRed = [] { return Festival().CheckIsCanGetChargeEntry(); },
     .events = {IHolidayActUI::UpdataTotalChargeData}},
    {.id = HolidayAct_CONSUME_GIFT,
     .activity = ACTIVITY_TYPE_FEST_CUMU_CONSUME,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_TOTALCOST,
     .icon = "it_pouch",
     .bindPage = ActivityTab::Page<HolidayLimitConsumeUI>,
     .isRed = [] { return Festival().IsHavaDoneActive(); },
     .events = {IHolidayActUI::UpdataLimitChargeData}},
    {.id = HolidayAct_LIANXU_CHARGE,
     .activity = ACTIVITY_TYPE_FEST_LIANXU_CHARGE,
     .name = TextDefine::ID_LABEL_LIANXU_CHARGE_LIANXU_CHARGE,
     .icon = "fn_fund",
     .bindPage = ActivityTab::Page<HolidayLianXuChargeUI>,
     .isRed = [] { return Festival().CheckLianXuRedNode(); },
     .events = {IHolidayActUI::RefreshLianXuCharge, IHolidayActUI::GetLianXuAwardSucc}},
    {.id = HolidayAct_LEVEL_LIMIT_GIFT,
     .activity = ACTIVITY_TYPE_FEST_LEVEL_LIMIT_GIFT,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_SUPER_GIFT,
     .icon = "it_gift",
     .bindPage = ActivityTab::Page<HolidayLevelLimitGiftUI>,
     .isRed = [] { return Festival().IsNeedLevelLimitGiftRed(); },
     .events = {IHolidayActUI::UpdataLevelLimitGift}},
    {.id = HolidayAct_FESTIVAL_EXCHANGE,
     .activity = ACTIVITY_TYPE_FESTIVAL_JIZI,
     .name = TextDefine::ID_LABEL_WELFARE_TAB_GUOQING,
     .icon = "it_scroll",
     .bindPage = ActivityTab::Page<HolidayCollectWordsUI>,
     .isRed = [] { return Festival().CheckCanGetFestivalExchange(); },
     .events = {IHolidayActUI::UpdataCollectWordData, IActorLogicEvent::OnMainPlayerEquipChange}},
};

}  // namespace

// The span views a static array, so a caller may keep it.
std::span<const ActivityTab> HolidayTabs() { return kHolidayTabs; }

void HolidayActUI::OnCreate() {
  ShowCurrencies();
  ShowActivities(HolidayTabs());
}

// The tab is chosen before the config is looked at, so it changes even when the festival's config
// has not come.
void HolidayActUI::Init(HolidayActType type) {
  SelectTab(type);
  const HolidayActDataMgr& holiday = HolidayActDataMgr::Instance();
  // Without a config there is no name or skin to read, and the title and sprites stay as they are.
  if (holiday.FestActCfg() == nullptr) return;
  SetTitle(holiday.FestActCfg()->EntranceName);
  m_goDock.sprite(holiday.SkinSprite("bk_mjz02"));
  Pages().SetTabBg(holiday.SkinSprite("bk_mp01"), holiday.SkinSprite("bk_mp02"));
}

}  // namespace TzGame
