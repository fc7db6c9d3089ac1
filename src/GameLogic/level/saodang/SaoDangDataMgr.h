// The state of sweeps.
// Not built yet: it does nothing, and answers false, 0 or null. Its system also answers ICommUI::ShowSaoDangUI.
#pragma once

#include "GameLogic/app/Singleton.h"

namespace TzGame {

class SaoDangDataMgr : public Singleton<SaoDangDataMgr> {
 public:
  void OnRoleLogout() {}
};

}  // namespace TzGame
