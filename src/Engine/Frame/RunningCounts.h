// How much waits for its time, for a debug window and for those who look for what has outlived its purpose.
#pragma once

#include <cstddef>

namespace Engine {

size_t CountDelayedCalls();
size_t CountRoutines();
size_t CountTweens();

}  // namespace Engine
