#include "GameLogic/welfare/centre/WelfareNetMgr.h"

#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/IWelfareUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/welfare/sevenday/SevenDayHappyDataMgr.h"
#include "GameProto/net/CSNotifyChargeBooty.h"
#include "GameProto/net/CarnivalMessages.h"

namespace TzGame {
namespace {

// Keeps the message, and then raises the event.
template <class State, class Message>
void KeepPush(void (State::*update)(const Message&), Event<> changed) {
  OnPush<Message>([update, changed](const Message& message) {
    (State::Instance().*update)(message);
    changed();
  });
}

}  // namespace

void WelfareNetMgr::Init() {
  OnPush<net::CSNotifyChargeBooty>([](const net::CSNotifyChargeBooty& paid) {
    if (Accepted(paid.Result)) ICommUI::ShowGetRewardUI(paid.BootyList, /*bShowExp=*/false);
  });

  using Days = SevenDayHappyDataMgr;
  KeepPush(&Days::UpdateTaskData, IWelfareUI::OnSevenDayDataChange);
  KeepPush(&Days::UpdateSubTaskCfg, IWelfareUI::OnSevenDaySubTaskCfgChange);
  KeepPush(&Days::UpdateTaskCfg, IWelfareUI::OnSevenDayTaskCfgChange);
  KeepPush(&Days::UpdateTaskAwardCfg, IWelfareUI::OnSevenDayTaskCntAwardCfgChange);
  KeepPush(&Days::UpdateIconCfg, IWelfareUI::OnSevenDayIconCfgChange);
}

}  // namespace TzGame
