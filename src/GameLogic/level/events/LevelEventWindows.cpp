/*
 * Opens two windows in two ways: the box's when its event is raised, the guide's by a direct call.
 */
#include "GameLogic/level/events/LevelEventWindows.h"

#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/level/events/LevelEventGuideUI.h"
#include "GameLogic/level/events/LevelEventOpenBoxUI.h"
#include "GameLogic/ui/WindowEvents.h"

namespace TzGame::LevelEventWindows {

void RegUIMessage() { ShowOn(IBattleUI::ShowLevelEventOpenBoxUI, &LevelEventOpenBoxUI::Init); }

void ShowGuideRewards(int bootyId) {
  // ShowWindow may give no window, and then nothing is filled.
  if (auto* window = UISys::Mgr().ShowWindow<LevelEventGuideUI>()) window->InitUI(bootyId);
}

}  // namespace TzGame::LevelEventWindows
