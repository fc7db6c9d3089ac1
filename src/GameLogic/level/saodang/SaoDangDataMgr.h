// The state of sweeps.
// Not built yet: it does nothing, and answers false, 0 or null. Its system also answers ICommUI::ShowSaoDangUI.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace net {
struct CSLevelSaoDangRes;
}

namespace TzGame {

class SaoDangDataMgr : public Singleton<SaoDangDataMgr> {
 public:
  void OnRoleLogout() {}
  void HandSaoDangAward(const net::CSLevelSaoDangRes&) {}
  // One run of a batch was refused or lost.
  void OnSaoDangFailed() {}
};

}  // namespace TzGame
