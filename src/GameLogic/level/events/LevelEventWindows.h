// Opens the box's and the guide's window.
#pragma once

namespace TzGame::LevelEventWindows {

void RegUIMessage();
void ShowGuideRewards(int bootyId);

}  // namespace TzGame::LevelEventWindows
