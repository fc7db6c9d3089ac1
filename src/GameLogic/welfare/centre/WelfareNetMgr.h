// The requests and pushes of welfare.
// Not built yet: it only shows what a recharge has brought.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WelfareNetMgr : public DataCenterModule<WelfareNetMgr> {
 public:
  void Init() override;
  void ReqJoinGroupActClick() {}
};

}  // namespace TzGame
