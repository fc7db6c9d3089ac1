#include "GameLogic/battle/windows/PausingWindow.h"

#include "Engine/Frame/Clock.h"
#include "GameBase/util/DEngineUtil.h"
#include "GameLogic/battle/flow/BattlePause.h"

namespace TzGame {

// Here rather than in OnCreate, which a derived window would have to remember to call.
void PausingWindow::ScriptGenerator(SceneObject&) { BattlePause::Instance().PauseFor(Scope()); }

// Only what game time has left out: in a team's battle it runs on.
void PausingWindow::OnUpdate() {
  const float missedSeconds = Engine::Clock::UnscaledDelta() - Engine::Clock::Delta();
  if (missedSeconds > 0) DEngineUtil::UnscaleUpdate(*rootObject(), missedSeconds);
}

}  // namespace TzGame
