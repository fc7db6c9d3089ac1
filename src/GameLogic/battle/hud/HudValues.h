// What several pieces of the HUD read or work out alike.
#pragma once

#include "Engine/Math/Blend.h"
#include "GameLogic/app/GameTime.h"

namespace TzGame::HudValues {

// From 0 to 1; any share of nothing is 0.
inline float Share(auto part, auto whole) {
  return whole > 0 ? Engine::Clamp01(static_cast<float>(part) / static_cast<float>(whole)) : 0;
}

// One frame's step of a fill that glides after its value.
inline float Glide(float shown, float target) { return Engine::Lerp(shown, target, GameTime::deltaTime * 4); }

}  // namespace TzGame::HudValues
