// Rasterises a window's letters and pictures ahead of time, so that its first frame does not stall.
#pragma once

#include "Engine/Ui/UiRect.h"

namespace Engine {

// A little in each frame, at the sizes that the window would have below `canvas`. Nothing of it wakes or shows.
Routine WarmUp(Ref<const SceneObject> windowTemplate, Ref<UiRect> canvas);

}  // namespace Engine
