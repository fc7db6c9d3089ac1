// Opens the window of a hell chapter's first skills, for the battle's controller.
#pragma once

namespace TzGame::HellLevelWindows {

// Listens to IBattleUI's ShowHellLevelLearnSkill, RefreshHellLevelLearnSkill and CloseHellLevelLearnSkillUI.
void RegUIMessage();

}  // namespace TzGame::HellLevelWindows
