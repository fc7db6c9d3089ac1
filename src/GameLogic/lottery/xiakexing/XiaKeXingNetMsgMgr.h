// Claims the rewards of the season pass. The server's next push marks them as taken.
#pragma once

#include "GameLogic/common/activity/Claiming.h"
#include "GameProto/net/CSXiaKeXingAwardReq.h"
#include "GameProto/net/CSXiaKeXingAwardRes.h"
#include "GameProto/net/XiaKeXingAwardType.h"

namespace TzGame::XiaKeXingNetMsgMgr {

inline void ReqGetAward(uint32_t level, net::XiaKeXingAwardType type) {
  AskForAwards(net::CSXiaKeXingAwardReq{.XiaKeLevel = level, .AwardType = static_cast<uint8_t>(type)});
}
inline void ReqGetAllAward() { AskForAwards(net::CSXiaKeXingAwardReq{.GetAllAward = 1}); }

}  // namespace TzGame::XiaKeXingNetMsgMgr
