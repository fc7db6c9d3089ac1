// The state of adverts.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/AdType.h"

namespace TzGame {

class AdDataMgr : public Singleton<AdDataMgr> {
 public:
  void Init() {}
  void OnRoleLogout() {}
  bool CheckRedPoint(ResDef::AdType) const { return false; }
};

}  // namespace TzGame
