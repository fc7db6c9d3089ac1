#include "GameLogic/festival/fireworks/FireworksNetMgr.h"

#include "GameLogic/common/activity/Claiming.h"
#include "GameProto/net/FireworksMessages.h"

namespace TzGame {

void FireworksNetMgr::YanHuaActBuyItemReq(uint32_t count) { AskForAwards(net::CSYanHuaActBuyItemReq{count}); }

}  // namespace TzGame
