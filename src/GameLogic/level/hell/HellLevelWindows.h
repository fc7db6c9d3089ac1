// Opens the window of a hell chapter's first skills, for the battle's controller.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

namespace TzGame::HellLevelWindows {

// Listens to IBattleUI's ShowHellLevelLearnSkill, RefreshHellLevelLearnSkill and CloseHellLevelLearnSkillUI.
inline void RegUIMessage() {}

}  // namespace TzGame::HellLevelWindows
