// The state of adverts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class AdDataMgr : public Singleton<AdDataMgr> {
 public:
  void Init() {}
  void OnRoleLogout() {}
};

}  // namespace TzGame
