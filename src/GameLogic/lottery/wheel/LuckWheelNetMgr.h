// The requests and pushes of the turntable.
#pragma once

#include "GameLogic/app/DataCenterModule.h"
#include "GameProto/net/TurnTableType.h"

namespace TzGame {

class LuckWheelNetMgr : public DataCenterModule<LuckWheelNetMgr> {
 public:
  void Init() override;

  // The wheel's page shows the answer.
  static void SendTurntableTurnReq(net::TurnTableType type, uint32_t turnCount);
  static void SendTableBoxAwardReq(net::TurnTableType type, uint32_t needTurns);
};

}  // namespace TzGame
