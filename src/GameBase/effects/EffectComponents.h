// Lets templates name the components that steer effects and lights and pass on events.
#pragma once

namespace TzGame {

void RegisterEffectComponents();

}  // namespace TzGame
