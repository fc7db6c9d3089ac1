// The state of the season pass.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class XiaKeXingDataMgr : public DataCenterModule<XiaKeXingDataMgr> {
 public:
  bool HaveBuyXiaKeLing() const { return false; }

  bool IsXiaKeXingOpen() const { return false; }
  int GetFristCanGet() const { return -1; }  // -1: no reward waits
};

}  // namespace TzGame
