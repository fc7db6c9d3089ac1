// The game logic's names for the base layer's polled ticker and its stopwatch.
#pragma once

#include "GameBase/BTickWatcher.h"
#include "GameBase/BTimerTick.h"

namespace TzGame {

using GameTimerTick = BTimerTick;
using GameTickWatcher = BTickWatcher;

}  // namespace TzGame
