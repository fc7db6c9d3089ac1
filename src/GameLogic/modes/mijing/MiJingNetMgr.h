// The requests and pushes of the secret realm.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MiJingNetMgr : public DataCenterModule<MiJingNetMgr> {
 public:
  void MiJingReportBattle() {}
};

}  // namespace TzGame
