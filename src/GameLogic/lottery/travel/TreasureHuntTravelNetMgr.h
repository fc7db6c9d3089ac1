// The requests and pushes of the dice board.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

// What a request changes arrives with the next push of the state.
class TreasureHuntTravelNetMgr : public DataCenterModule<TreasureHuntTravelNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;

  // The board shows the answer.
  static void TreasureHuntTravelRollDiceReq(uint32_t count);
  static void GetTreasureHuntTravelTaskAwardReq(uint32_t taskId);
  static void GetTreasureHuntTravelCircelAwardReq(uint32_t circleCount);
  static void TreasureHuntTravelExchangeReq(uint32_t exchangeId, uint32_t count);
};

}  // namespace TzGame
