/*
 * Decides whether a tab is offered: an activity it names must run, and its isOver, if set, must
 * answer false.
 */
#include "GameLogic/common/activity/ActivityTab.h"

#include "GameLogic/common/activity/ActivityDataMgr.h"

namespace TzGame {

bool ActivityTab::IsOpen() const {
  const ActivityDataMgr& activities = ActivityDataMgr::Instance();
  if (activity && !(staysInGrace ? activities.IsActivtyOpenAndDelay(*activity) : activities.IsActivtyOpen(*activity))) {
    return false;
  }
  return isOver == nullptr || !isOver();
}

}  // namespace TzGame
