// The state of talents.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/Singleton.h"
#include "GameLogic/role/ActorAttrImpactMgr.h"

namespace TzGame {

class TianFuDataMgr : public Singleton<TianFuDataMgr> {
 public:
  bool CheckCanOperate() const { return false; }
  ActorAttrImpactMgr AttrImpactMgr() const { return {}; }
};

}  // namespace TzGame
