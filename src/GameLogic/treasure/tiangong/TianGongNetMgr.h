// Hears the server's pushes about TianGong. Its windows send the requests.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class TianGongNetMgr : public DataCenterModule<TianGongNetMgr> {
 public:
  void Init() override;
};

}  // namespace TzGame
