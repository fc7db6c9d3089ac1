// Hands each activity of the welfare its messages, and shows what has been bought.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class WelfareNetMgr : public DataCenterModule<WelfareNetMgr> {
 public:
  void Init() override;

  // The server sends both by itself, so no window asks.
  static void CumuConsumeConfReq();
  static void CumuConsumeDataReq();
};

}  // namespace TzGame
