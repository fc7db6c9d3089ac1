// Opens the windows of a stage's events, for the battle's controller.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame::LevelEventWindows {

// Listens to IBattleUI::ShowLevelEventOpenBoxUI.
inline void RegUIMessage() {}

}  // namespace TzGame::LevelEventWindows
