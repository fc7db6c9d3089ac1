// Hears the server's pushes about spirits. Their windows send the requests.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SpiritNetMgr : public DataCenterModule<SpiritNetMgr> {
 public:
  void Init() override;
};

}  // namespace TzGame
