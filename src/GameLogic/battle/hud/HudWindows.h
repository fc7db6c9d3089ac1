// Opens the HUD and the skill tip, for the battle's controller.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame::HudWindows {

// Listens to IBattleUI's ShowBattleMainUI, ShowSkillTipUI and CloseSkillTipUI.
inline void RegUIMessage() {}

}  // namespace TzGame::HudWindows
