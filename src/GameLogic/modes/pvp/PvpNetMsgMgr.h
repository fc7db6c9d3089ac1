// The requests and pushes of ranked battles.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class PvpNetMsgMgr : public DataCenterModule<PvpNetMsgMgr> {
 public:
  void PvpBattleLeaveReq() {}
  // With the result of the running battle.
  void PvpBattleFinReq() {}
  void PvpReliveReq(const Delegate<void()>& /*onGranted*/) {}
};

}  // namespace TzGame
