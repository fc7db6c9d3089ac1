// The requests and pushes of the theme event.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include "GameLogic/app/DataCenterModule.h"

namespace TzGame {

class ThemeActivityNetMgr : public DataCenterModule<ThemeActivityNetMgr> {};

}  // namespace TzGame
