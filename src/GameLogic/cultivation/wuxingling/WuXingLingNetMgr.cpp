/*
 * Carries token data between the server and the role. A push is written into WuXingLingData first
 * and announced afterwards, so that listeners read the new levels; the request itself changes
 * nothing locally.
 */
#include "GameLogic/cultivation/wuxingling/WuXingLingNetMgr.h"

#include "GameLogic/cultivation/wuxingling/WuXingLingData.h"
#include "GameLogic/events/IWuXingLingUI.h"
#include "GameLogic/net/Ask.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/net/CSFiveElemTokenUpLevelReq.h"
#include "GameProto/net/CSFiveElemTokenUpLevelRes.h"

namespace TzGame {

void WuXingLingNetMgr::Init() {
  OnPush<net::CSNotifyFiveElemTokenData>([](const net::CSNotifyFiveElemTokenData& data) {
    if (CurrentRole()) CurrentRole()->WuXingLingData().UpdateData(data);
    IWuXingLingUI::OnWuXingLingDataChange();
  });
}

void WuXingLingNetMgr::ReqFiveElemTokenUpLevel(int element) { Ask(net::CSFiveElemTokenUpLevelReq{.Type = element}); }

}  // namespace TzGame
