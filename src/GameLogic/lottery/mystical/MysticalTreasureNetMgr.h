// The requests and pushes of the mystical treasure.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class MysticalTreasureNetMgr : public DataCenterModule<MysticalTreasureNetMgr> {
 public:
  void Init() override;

  // The window shows the answer.
  static void HandleTreasureFindReq();
  // The exchange shop does this for the window.
  static void HandleTreasureExchangeReq();
};

}  // namespace TzGame
