// For a debug window: a number that grows from round to round tells of a leak.
#pragma once

#include <cstddef>

// How many objects live that a Ref or a Delegate may hold.
size_t CountLivingTargets();
