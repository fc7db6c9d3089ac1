#include "GameLogic/battle/editor/SkillEditorTouchCtrlUI.h"
#include "GameLogic/battle/hud/BattleMainUI.h"
#include "GameLogic/ui/UISys.h"
#include "Support/startup/WindowSamples.h"

namespace TzGame {
namespace {

// The editor shows an actor on his ground, without the HUD of a fight.
void StandOnTheGround(Playthrough& game) {
  game.Play("chapter 1; stage 1; wait 0.8");
  UISys::Mgr().CloseWindow<BattleMainUI>();
  UISys::Mgr().ShowWindow<SkillEditorTouchCtrlUI>();
}

const WindowSamples kSkillEditorSamples = {{"SkillEditorTouchCtrlUI", StandOnTheGround}};

}  // namespace
}  // namespace TzGame
