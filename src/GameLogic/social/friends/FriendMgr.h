// The state of friends.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/BaseLogicSys.h"

namespace TzGame {

class FriendMgr : public BaseLogicSys<FriendMgr> {
 public:
  void OnLoginData() {}
  bool IsFriend(uint64_t /*roleId*/) const { return false; }
  enum class TellHome { No, Yes };
  bool CheckAllRedNote(TellHome) { return false; }
};

}  // namespace TzGame
