#include "GameLogic/common/activity/Claiming.h"

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/ui/Tip.h"

namespace TzGame {

bool CheckActivityOpen(ResDef::ActivityType type, TextDefine overTip) {
  if (ActivityDataMgr::Instance().IsActivtyOpen(type)) return true;
  Tip(overTip);
  return false;
}

}  // namespace TzGame
