// The requests and pushes of the ZhaoCai event.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ZhaoCaiActNetMgr : public DataCenterModule<ZhaoCaiActNetMgr> {
 public:
  void Init() override;

  // Puts the tier's money in, and shows what comes back.
  static void ReqZhaoCaiActInput();
};

}  // namespace TzGame
