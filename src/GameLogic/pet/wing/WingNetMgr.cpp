/*
 * Routes the two wing pushes from the server, and the logout, straight to WingDataMgr, which holds
 * the state; nothing is kept here.
 */
#include "GameLogic/pet/wing/WingNetMgr.h"

#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/wing/WingDataMgr.h"
#include "GameProto/net/CSNotifyHorseIsEquip.h"
#include "GameProto/net/CSWingData.h"

namespace TzGame {

void WingNetMgr::Init() {
  // The manager is looked up when a push arrives, not at registration.
  OnPush<net::CSWingData>([](const net::CSWingData& push) { WingDataMgr::Instance().HandWingData(push); });
  OnPush<net::CSNotifyHorseIsEquip>(
      [](const net::CSNotifyHorseIsEquip& push) { WingDataMgr::Instance().HandWingIsEquip(push); });
}

void WingNetMgr::OnRoleLogout() { WingDataMgr::Instance().OnRoleLogout(); }

}  // namespace TzGame
