// The viewer's look at the three-dimensional content: models, effects, maps and staged fights.
#pragma once

#include <span>

// For "viewer --scene NAME... [--after SECONDS] [--post EFFECT] [--size W,H] [--shot FILE.png]", from the first name
// on. A name is that of a staged fight, or the start of templates' paths: all that match are shown side by side.
void ShowScene(std::span<char*> arguments);
