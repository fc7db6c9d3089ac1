/*
 * Links the turntable's messages to LuckWheelDataMgr and to the events of the window. Init
 * registers a handler for each push, which stores the message and then announces the change; the
 * Send methods put the requests.
 */
#include "GameLogic/lottery/wheel/LuckWheelNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/ILuckWheelUI.h"
#include "GameLogic/lottery/wheel/LuckWheelDataMgr.h"
#include "GameProto/net/TurntableMessages.h"

namespace TzGame {
namespace {

template <class Message>
void StoreTurntable(void (LuckWheelDataMgr::*store)(const Message&), Event<> changed) {
  // Stores first and announces second, since the listeners read the data manager.
  OnPush<Message>([store, changed](const Message& message) {
    (LuckWheelDataMgr::Instance().*store)(message);
    changed();
  });
}

}  // namespace

void LuckWheelNetMgr::Init() {
  using Data = LuckWheelDataMgr;
  StoreTurntable(&Data::HandTurnTableParamCfg, ILuckWheelUI::ReFreshTableCellData);
  StoreTurntable(&Data::HandTurnTableCellList, ILuckWheelUI::ReFreshTableCellData);
  StoreTurntable(&Data::HandTurnTableData, ILuckWheelUI::ReFreshTableCellData);
  StoreTurntable(&Data::HandChargeTurnTableCfg, ILuckWheelUI::ReFreshTableCellData);
  StoreTurntable(&Data::HandTurnTableBoxList, ILuckWheelUI::ReFreshBoxData);
  StoreTurntable(&Data::HandTurnTableBoxAwardData, ILuckWheelUI::ReFreshBoxData);
  // Registered by hand, because its store method takes the bare number. The turns of the charge
  // wheel depend on it, so the display must be refreshed as well.
  OnPush<net::CSNotifyTurnTableBuyDiamond>([](const net::CSNotifyTurnTableBuyDiamond& message) {
    Data::Instance().HandTurnTableBuyDiamond(message.ActBuyDiamond);
    ILuckWheelUI::ReFreshTableCellData();
  });
}

void LuckWheelNetMgr::SendTurntableTurnReq(net::TurnTableType type, uint32_t turnCount) {
  Ask(net::CSTurntableTurnReq{static_cast<uint32_t>(type), turnCount}, [](const net::CSTurntableTurnRes& answer) {
    const auto turned = static_cast<net::TurnTableType>(answer.TurnTableType);
    // The prizes must be in the list before the event, whose listener may refill the page from it
    // at once.
    LuckWheelDataMgr::Instance().UpdataAward(turned, answer.BootyAwardList);
    ILuckWheelUI::TurntableTurnSucc(answer);
  });
}

void LuckWheelNetMgr::SendTableBoxAwardReq(net::TurnTableType type, uint32_t needTurns) {
  AskForAwards(net::CSGetTurnTableBoxAwardReq{static_cast<uint32_t>(type), needTurns});
}

}  // namespace TzGame
