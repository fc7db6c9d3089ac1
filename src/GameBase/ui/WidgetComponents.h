// Lets templates name this folder's components.
#pragma once

namespace TzGame {

// Before the first template is built; calling it again is harmless.
void RegisterWidgetComponents();

}  // namespace TzGame
