/*
 * Reads and writes the home screen's flag in the role's ActorSaveData; the setter saves at once,
 * so the change does not wait for another save.
 */
#include "GameLogic/welfare/firstcharge/FirstChargeData.h"

#include "GameLogic/app/save/SaveRecords.h"

namespace TzGame {

bool FirstChargeData::IsNeedShowFirstCharge() const {
  return ClientSaveData::Instance().GetSaveData<ActorSaveData>().IsNeedShowFirstCharge == 1;
}

void FirstChargeData::SetIsNeedShowFirstCharge(bool isNeeded) {
  auto& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
  saved.IsNeedShowFirstCharge = isNeeded;
  saved.Save();
}

}  // namespace TzGame
