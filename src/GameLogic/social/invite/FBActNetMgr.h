// The requests and pushes of invitations.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class FBActNetMgr : public DataCenterModule<FBActNetMgr> {
 public:
  bool IsFBActOpen() const { return false; }
  bool HaveRedNode() const { return false; }
};

}  // namespace TzGame
