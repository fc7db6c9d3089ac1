/*
 * Receives the festival's pushes, stores each in the state behind Festival() and then raises the
 * UI event that tells the window and its pages to redraw. The order matters: whoever listens to an
 * event reads Festival() again, so the new values must be there first. The config and the data of
 * an activity are separate messages, but they go to the same state object and raise the same
 * event.
 */
#include "GameLogic/festival/holiday/HolidayActNetMgr.h"

#include "GameLogic/common/activity/RefusedAwards.h"
#include "GameLogic/events/IHolidayActUI.h"
#include "GameLogic/festival/holiday/HolidayActDataMgr.h"
#include "GameLogic/net/Ask.h"
#include "GameProto/net/FestivalChargeMessages.h"
#include "GameProto/net/FestivalSignInMessages.h"

namespace TzGame {
namespace {

// Updates the activity's state, and then raises the event.
template <class Message, class State>
void KeepHoliday(State HolidayActivities::* activity, Event<> changed) {
  // The handler keeps a pointer to the member and not to an activity, and looks Festival() up on
  // each message.
  OnPush<Message>([activity, changed](const Message& message) {
    (Festival().*activity).Update(message);
    changed();
  });
}

}  // namespace

void HolidayActNetMgr::Init() {
  using Acts = HolidayActivities;
  KeepHoliday<net::CSGetFestCumuConsumeConfRes>(&Acts::Spending, IHolidayActUI::UpdataLimitChargeData);
  KeepHoliday<net::CSGetFestCumuConsumeDataRes>(&Acts::Spending, IHolidayActUI::UpdataLimitChargeData);
  KeepHoliday<net::CSNotifyFestLianXuChargeCfg>(&Acts::LianXuCharge, IHolidayActUI::RefreshLianXuCharge);
  KeepHoliday<net::CSNotifyFestLianXuChargeData>(&Acts::LianXuCharge, IHolidayActUI::RefreshLianXuCharge);
  KeepHoliday<net::CSNfFestLianXuChargeAwardData>(&Acts::LianXuCharge, IHolidayActUI::RefreshLianXuCharge);
  ShowRefusedAwards<net::CSGetFestLianXuChargeAwardRes>();
  KeepHoliday<net::CSNotifyFestLevelLimitGiftCfg>(&Acts::LevelLimitGift, IHolidayActUI::UpdataLevelLimitGift);
  KeepHoliday<net::CSNotifyFestLevelLimitGiftData>(&Acts::LevelLimitGift, IHolidayActUI::UpdataLevelLimitGift);
  // Written out because DailyMaxBootyCnt lies in Festival() itself, outside WordExchange, where
  // KeepHoliday would not reach it. Both are stored before the event.
  OnPush<net::CSNotifyFestivalJiziCfg>([](const net::CSNotifyFestivalJiziCfg& config) {
    Festival().DailyMaxBootyCnt = config.DailyMaxBootyCnt;
    Festival().WordExchange.Update(config);
    IHolidayActUI::UpdataCollectWordData();
  });
  KeepHoliday<net::CSNotifyFestivalJiziData>(&Acts::WordExchange, IHolidayActUI::UpdataCollectWordData);
  KeepHoliday<net::CSGetFestCumuChargeConfRes>(&Acts::TotalCharge, IHolidayActUI::UpdataTotalChargeData);
  KeepHoliday<net::CSGetFestCumuChargeDataRes>(&Acts::TotalCharge, IHolidayActUI::UpdataTotalChargeData);
  // This config belongs to the festival as a whole: the pages change their banner and sheet on its
  // event.
  OnPush<net::CSNotifyFestActCfg>([](const net::CSNotifyFestActCfg& festival) {
    Festival().UpdateFestActCfg(festival);
    IHolidayActUI::OnFestActCfgChange();
  });
}

void HolidayActNetMgr::OnRoleLogout() { Festival().OnRoleLogout(); }

}  // namespace TzGame
