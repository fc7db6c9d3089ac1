// Uses the frames of the login screen to prepare the windows and actors that every player sees next.
#pragma once

#include "Engine/Frame/Routine.h"

namespace TzGame {

// Waits by itself until the game's logic has started.
Engine::Routine WarmUpWindows();

}  // namespace TzGame
