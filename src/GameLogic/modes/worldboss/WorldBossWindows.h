// Opens the windows of the world boss, and that of every boss's first skills, for the battle's controller.
#pragma once

namespace TzGame::WorldBossWindows {

void RegUIMessage();

}  // namespace TzGame::WorldBossWindows
