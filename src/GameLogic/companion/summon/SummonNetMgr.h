// Hears the server's pushes about summoned beasts. Their windows send the requests.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class SummonNetMgr : public DataCenterModule<SummonNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;
};

}  // namespace TzGame
