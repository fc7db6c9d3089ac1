// The requests and pushes of the five-element cellar. The offer of first skills before its boss is that of all bosses.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FiveElementCellarNetMgr : public DataCenterModule<FiveElementCellarNetMgr> {
 public:
  void Init() override;

  // The server pushes both by itself, so no window asks.
  void FiveElemShowDataReq();
  void FiveElemFloorDataReq();
  // Turns the card at that place.
  void FiveElemExploreReq(int index);
  void FiveElemNextFloorReq();
  void FiveElemBuyExploreItemReq(int count);
  void FiveElemGetFinalRewardReq();
  void FiveElemGetBroadInfoReq();
};

}  // namespace TzGame
