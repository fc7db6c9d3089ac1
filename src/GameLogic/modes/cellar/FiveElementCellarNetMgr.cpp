/*
 * Carries the cellar's traffic with the server. Init hands three pushes straight to the data
 * manager, while each request method sends one message. Of the answers, the explore one goes out
 * as a UI event and the record one goes to the data manager.
 */
#include "GameLogic/modes/cellar/FiveElementCellarNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameLogic/events/IFiveElementCellarUI.h"
#include "GameLogic/modes/cellar/FiveElementCellarDataMgr.h"
#include "GameProto/net/WuXingDungeonMessages.h"

namespace TzGame {

void FiveElementCellarNetMgr::Init() {
  FiveElementCellarDataMgr& data = FiveElementCellarDataMgr::Instance();
  OnPush<net::CSNotifyWXDungeonFloorShowData>(Bind<&FiveElementCellarDataMgr::UpdtaFiveElemShowData>(&data));
  OnPush<net::CSNotifyWXDungeonFloorData>(Bind<&FiveElementCellarDataMgr::UpdtaFiveElemFloorData>(&data));
  OnPush<net::CSNotifyWXDungeonGiftData>(Bind<&FiveElementCellarDataMgr::UpdtaFiveElemBuyGiftData>(&data));
}

void FiveElementCellarNetMgr::FiveElemShowDataReq() { Tell(net::CSGetWXDungeonFloorShowDataReq{}); }

void FiveElementCellarNetMgr::FiveElemFloorDataReq() { Tell(net::CSGetWXDungeonFloorDataReq{}); }

// The card to open is named by the place in the answer, not by the one asked for, so nothing has
// to remember the request.
void FiveElementCellarNetMgr::FiveElemExploreReq(int index) {
  Ask(net::CSExploreWXDungeonReq{index}, [](const net::CSExploreWXDungeonRes& answer) {
    IFiveElementCellarUI::FiveElemCellarOpenCard(answer.EventIndex, answer.Event);
  });
}

void FiveElementCellarNetMgr::FiveElemNextFloorReq() {
  // The records are asked for again after the descent, because their answer also carries the head
  // count of the current floor.
  Ask(net::CSEnterWXDungeonNextFloorReq{}, [this] { FiveElemGetBroadInfoReq(); });
}

void FiveElementCellarNetMgr::FiveElemBuyExploreItemReq(int count) { Ask(net::CSBuyWXDungeonExploreItemReq{count}); }

void FiveElementCellarNetMgr::FiveElemGetFinalRewardReq() { AskForAwards(net::CSAwardWXDungeonFinalBossReq{}); }

void FiveElementCellarNetMgr::FiveElemGetBroadInfoReq() {
  Ask(net::CSGetWXDungeonRecordReq{}, [](const net::CSGetWXDungeonRecordRes& news) {
    FiveElementCellarDataMgr::Instance().UpdtaFiveElemBroadData(news);
  });
}

}  // namespace TzGame
