// The requests and pushes of friends.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class FriendNetMsgMgr : public Singleton<FriendNetMsgMgr> {
 public:
  void FriendAddReq(uint64_t /*roleId*/, uint32_t /*applyWorldID*/) {}
  void SetFriendBlackReq(uint64_t /*roleId*/, uint32_t /*worldId*/) {}
  void SetNotAcceptInviteReq(bool /*notAccept*/) {}
};

}  // namespace TzGame
