/*
 * Copies the engine's clock into static fields that stay fixed until the next StartFrame; only
 * realtimeSinceStartup asks the engine directly.
 */
#include "GameLogic/app/GameTime.h"

#include "Engine/Frame/Clock.h"

namespace TzGame {

void GameTime::StartFrame() {
  time = static_cast<float>(Engine::Clock::Now());
  deltaTime = Engine::Clock::Delta();
  frameCount = static_cast<int>(Engine::Clock::FrameCount());
  unscaledTime = static_cast<float>(Engine::Clock::Unscaled());
}

float GameTime::realtimeSinceStartup() { return static_cast<float>(Engine::Clock::Real()); }

}  // namespace TzGame
