// Lets templates name the components that move things: animators, skeletons, particles, lines and trails.
#pragma once

namespace Engine {

void RegisterMotionComponents();

}  // namespace Engine
