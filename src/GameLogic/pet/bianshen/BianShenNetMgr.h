// Hears the server's pushes about transformations (BianShen). Their windows send the requests.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class BianShenNetMgr : public DataCenterModule<BianShenNetMgr> {
 public:
  void Init() override;
};

}  // namespace TzGame
