// The requests and pushes of welfare.
// Not built yet, but for what a recharge has brought and the seven days.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WelfareNetMgr : public DataCenterModule<WelfareNetMgr> {
 public:
  void Init() override;
  void ReqJoinGroupActClick() {}
};

}  // namespace TzGame
