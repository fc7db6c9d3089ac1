// The team's panel on the challenge page, which shows it for elite and hell chapters. It keeps itself current.
// Not built yet: it is empty.
#pragma once

#include "UI/social/LevelPageMakeTeamUI.ui.h"

namespace TzGame {

class LevelPageMakeTeamUI : public LevelPageMakeTeamUI_tpl {};

}  // namespace TzGame
