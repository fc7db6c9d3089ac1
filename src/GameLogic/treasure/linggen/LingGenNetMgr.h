// Hears the server's pushes about the spirit pool and the roots. Their windows send the requests.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class LingGenNetMgr : public DataCenterModule<LingGenNetMgr> {
 public:
  void Init() override;
};

}  // namespace TzGame
