/*
 * Passes each late update on to the battle's camera, and does nothing while there is none.
 */
#include "GameLogic/scene/camera/CameraFirstLateUpdate.h"

#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/scene/camera/CameraMgr.h"

namespace TzGame {

void CameraFirstLateUpdate::OnLateUpdate() {
  if (CameraMgr* camera = BattleSys::Instance().GetCameraMgr()) camera->UpdateCamera();
}

}  // namespace TzGame
