// The requests and pushes of the secret realm.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MiJingNetMgr : public DataCenterModule<MiJingNetMgr> {
 public:
  void Init() override;

  // The role's record comes as a push.
  void PlayerMiJingDataReq();
  // How far the running battle has come; nothing without one.
  void MiJingReportBattle();
};

}  // namespace TzGame
