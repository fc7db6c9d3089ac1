// The one generator for everything that only shows; battles draw from their own. It gives the same numbers in every run
// until it gets a seed.
#pragma once

#include <cstdint>

#include "Engine/Math/Vector.h"

namespace Engine::Random {

void Seed(uint32_t seed);
// `max` is excluded; an empty range gives `min`.
int Range(int min, int max);
// Both ends are included.
float Range(float min, float max);
Vector2 InsideUnitDisc();

}  // namespace Engine::Random
