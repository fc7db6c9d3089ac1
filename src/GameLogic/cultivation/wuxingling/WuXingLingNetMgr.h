// The request and the push of five-element tokens. The server alone judges costs and limits.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WuXingLingNetMgr : public DataCenterModule<WuXingLingNetMgr> {
 public:
  void Init() override;

  void ReqFiveElemTokenUpLevel(int element);
};

}  // namespace TzGame
