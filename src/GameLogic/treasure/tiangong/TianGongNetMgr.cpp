/*
 * Stores each TianGong push in the current role's data and only then raises TianGongDataChange, so
 * that listeners read the new state; without a role the push is dropped.
 */
#include "GameLogic/treasure/tiangong/TianGongNetMgr.h"

#include "GameLogic/events/ITianGongUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/treasure/tiangong/TianGongData.h"
#include "GameProto/net/CSNotifyTianGongData.h"

namespace TzGame {

void TianGongNetMgr::Init() {
  OnPush<net::CSNotifyTianGongData>([](const net::CSNotifyTianGongData& push) {
    if (!CurrentRole()) return;
    CurrentRole()->TianGongData().UpdateTianGongData(push);
    ITianGongUI::TianGongDataChange();
  });
}

}  // namespace TzGame
