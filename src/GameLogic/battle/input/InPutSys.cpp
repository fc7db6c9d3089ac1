#include "GameLogic/battle/input/InPutSys.h"

#include "Engine/Frame/Input.h"
#include "GameLogic/app/QorPlatform.h"
#include "GameLogic/events/ICommUI.h"

namespace TzGame {

void InPutSys::ProccessSysInput() {
  if (!QorPlatform::IsPcOrEditorPlatform()) return;
  if (Engine::Input::WentDown(Engine::Key::F1)) ICommUI::ShowGmPannel();
}

}  // namespace TzGame
