// The red point that marks a button or a tab behind which something waits.
#pragma once

#include "GameBase/EngineNames.h"

namespace Engine {
class SceneObject;
}

namespace TzGame {

// Puts the point's effect below the holder, unless it has one or is a picture itself (`img=dot`). The
// holder's active flag shows and hides it.
void EnsureRedPoint(SceneObject& holder);

}  // namespace TzGame
