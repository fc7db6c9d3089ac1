#include "GameLogic/festival/holiday/HolidayActUI.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/festival/holiday/HolidayActDataMgr.h"
#include "GameLogic/festival/holiday/HolidayPages.h"
#include "GameProto/texts/CommonTexts.h"

namespace TzGame {

using enum HolidayActType;

void HolidayActUI::OnCreate() {
  using enum ResDef::ActivityType;
  namespace Texts = TextDefine;
  ShowCurrencies();
  AddTab<HolidayTotalChargGiftUI>(HolidayAct_CHARGE_GIFT, ACTIVITY_TYPE_FEST_CUMU_CHARGE,
                                  Texts::ID_LABEL_WELFARE_TAB_TOTALCHARGE, "fn_treasure");
  AddTab<HolidayLimitConsumeUI>(HolidayAct_CONSUME_GIFT, ACTIVITY_TYPE_FEST_CUMU_CONSUME,
                                Texts::ID_LABEL_WELFARE_TAB_TOTALCOST, "it_pouch");
  AddTab<HolidayLianXuChargeUI>(HolidayAct_LIANXU_CHARGE, ACTIVITY_TYPE_FEST_LIANXU_CHARGE,
                                Texts::ID_LABEL_LIANXU_CHARGE_LIANXU_CHARGE, "fn_fund");
  AddTab<HolidayLevelLimitGiftUI>(HolidayAct_LEVEL_LIMIT_GIFT, ACTIVITY_TYPE_FEST_LEVEL_LIMIT_GIFT,
                                  Texts::ID_LABEL_WELFARE_TAB_SUPER_GIFT, "it_gift");
  AddTab<HolidayCollectWordsUI>(HolidayAct_FESTIVAL_EXCHANGE, ACTIVITY_TYPE_FESTIVAL_JIZI,
                                Texts::ID_LABEL_WELFARE_TAB_GUOQING, "it_scroll");
  ShowOpenTabs();
  BindRedPoints();
}

void HolidayActUI::BindRedPoints() {
  using On = IHolidayActUI;
  static const HolidayActDataMgr& holiday = HolidayActDataMgr::Instance();
  RedOnTab(
      HolidayAct_CONSUME_GIFT, [] { return holiday.IsHavaDoneActive(); }, On::UpdataLimitChargeData);
  RedOnTab(
      HolidayAct_CHARGE_GIFT, [] { return holiday.CheckIsCanGetChargeEntry(); }, On::UpdataTotalChargeData);
  RedOnTab(
      HolidayAct_LIANXU_CHARGE, [] { return holiday.CheckLianXuRedNode(); }, On::RefreshLianXuCharge,
      On::GetLianXuAwardSucc);
  RedOnTab(
      HolidayAct_FESTIVAL_EXCHANGE, [] { return holiday.CheckCanGetFestivalExchange(); }, On::UpdataCollectWordData,
      IActorLogicEvent::OnMainPlayerEquipChange);
  RedOnTab(
      HolidayAct_LEVEL_LIMIT_GIFT, [] { return holiday.IsNeedLevelLimitGiftRed(); }, On::UpdataLevelLimitGift);
}

void HolidayActUI::Init(HolidayActType type) {
  SelectTab(type);
  const HolidayActDataMgr& holiday = HolidayActDataMgr::Instance();
  if (holiday.FestActCfg() == nullptr) return;
  SetTitle(holiday.FestActCfg()->EntranceName);
  m_goDock.sprite(holiday.SkinSprite("bk_mjz02"));
  Pages().SetTabBg(holiday.SkinSprite("bk_mp01"), holiday.SkinSprite("bk_mp02"));
}

}  // namespace TzGame
