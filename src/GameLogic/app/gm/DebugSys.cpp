#include "GameLogic/app/gm/DebugSys.h"

namespace TzGame {

// Not built yet: the overlay.
bool DebugSys::OnInit() { return true; }
void DebugSys::OnUpdate() {}

}  // namespace TzGame
