// Hears what the server says of the wings, and forgets it at logout.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WingNetMgr : public DataCenterModule<WingNetMgr> {
 public:
  void Init() override;
  void OnRoleLogout() override;
};

}  // namespace TzGame
