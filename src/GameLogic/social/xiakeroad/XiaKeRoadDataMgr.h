// The state of the XiaKe road.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class XiaKeRoadDataMgr : public DataCenterModule<XiaKeRoadDataMgr> {
 public:
  // The role has declared himself a XiaKe.
  bool IsSetXiaKe() const { return false; }
};

}  // namespace TzGame
