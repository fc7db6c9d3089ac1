/*
 * Stores each push about transformations in the current role's data and then tells the windows.
 */
#include "GameLogic/pet/bianshen/BianShenNetMgr.h"

#include "GameLogic/events/IBianShenUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/pet/bianshen/BianShenData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSNotifyBianShenData.h"

namespace TzGame {

void BianShenNetMgr::Init() {
  OnPush<net::CSNotifyBianShenData>([](const net::CSNotifyBianShenData& push) {
    if (CurrentRole()) CurrentRole()->BianShenData().UpdateBianShenData(push);
    // Raised after the data is stored, since listeners read it again from the role.
    IBianShenUI::UpdateBianShenData();
  });
}

}  // namespace TzGame
