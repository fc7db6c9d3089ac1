/*
 * Checks made before a reward is taken: each Check function returns true in silence, or shows its
 * tip and returns false, so a caller need only stop.
 */
#include "GameLogic/common/activity/Claiming.h"

#include "GameLogic/common/activity/ActivityDataMgr.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameLogic/role/PlayerEquipData.h"
#include "GameLogic/ui/Tip.h"

namespace TzGame {

bool CheckActivityOpen(ResDef::ActivityType type, TextId overTip) {
  if (ActivityDataMgr::Instance().IsActivtyOpen(type)) return true;
  Tip(overTip);
  return false;
}

// This changes the look alone; a tap handler still has to call CheckActivityOpen.
void GreyUnlessOpen(UIBase& owner, const ObjectHandle& button, ResDef::ActivityType type) {
  owner.live([button, type] { button.grey(!ActivityDataMgr::Instance().IsActivtyOpen(type)); },
             ICommUI::OnRunningActivitiesChg);
}

bool CheckBagHasRoom() {
  if (!CurrentRole()->EquipData().CheckBagIsFull()) return true;
  Tip(TextDefine::ID_LABEL_EQUIP_BAG_FULL);
  return false;
}

}  // namespace TzGame
