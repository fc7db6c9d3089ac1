// Opens the HUD and the skill tip, for the battle's controller.
#pragma once

namespace TzGame::HudWindows {

void RegUIMessage();

}  // namespace TzGame::HudWindows
