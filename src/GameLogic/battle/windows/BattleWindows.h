// Opens the windows of a battle, for its controller: pause, relive, countdown, result and the choices of skills.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <string>

namespace net {
struct CSFinChapterRes;
struct CSLevelEventData;
}  // namespace net

namespace TzGame::BattleWindows {

// Listens to IBattleUI's ShowPauseUI, ShowReliveUI and OnEnterStageLeftTime.
void RegUIMessage();

void ShowResult(const net::CSFinChapterRes& result);
void ShowTeamResult(const net::CSFinChapterRes& result);
inline void ShowLevelUpOffer(const net::CSLevelEventData&) {}
inline void ShowLearnedSkillTip(const std::string& /*name*/, const std::string& /*description*/) {}

}  // namespace TzGame::BattleWindows
