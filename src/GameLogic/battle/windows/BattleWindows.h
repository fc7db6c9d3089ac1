// Opens the windows of a battle, for its controller: pause, relive, countdown and result.
#pragma once

namespace net {
struct CSFinChapterRes;
}

namespace TzGame::BattleWindows {

// Listens to IBattleUI's ShowPauseUI, ShowReliveUI and OnEnterStageLeftTime.
void RegUIMessage();

void ShowResult(const net::CSFinChapterRes& result);
void ShowTeamResult(const net::CSFinChapterRes& result);

}  // namespace TzGame::BattleWindows
