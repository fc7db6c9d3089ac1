// Opens and closes the windows of XiangYang, which has no controller of its own.
#pragma once

namespace TzGame::XiangYangWindows {

// For the battle's controller.
void RegUIMessage();

}  // namespace TzGame::XiangYangWindows
