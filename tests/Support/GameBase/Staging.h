// Fights that are set up by hand, without the game: the files in scenes/ put models and effects at one moment.
#pragma once

#include <string>

#include "Engine/Scene/SceneObject.h"

namespace Staging {

// The authored content, with the staged scenes as "Staged/NAME".
void LoadContent();

// Sets the scene up and steps the frames to its moment. Throws GameError for an unknown name.
Engine::SceneObject& Open(const std::string& name);

}  // namespace Staging
