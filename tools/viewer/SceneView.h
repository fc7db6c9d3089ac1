// The viewer's look at the three-dimensional content: models, effects, maps and staged fights.
#pragma once

#include <string>
#include <vector>

#include "Engine/Render/WindowLoop.h"

// A name is that of a staged fight, or the start of templates' paths: all that match are shown side by side.
// With a path for the shot it is taken after so many seconds; without, the view stays open.
void ShowScene(const std::vector<std::string>& names, float seconds, Engine::WindowOptions window,
               const std::string& shotPath);
