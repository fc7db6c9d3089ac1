// A few threads for work that no frame waits for, such as painting and baking.
#pragma once

#include <functional>

namespace Engine::Crew {

// The work must not throw, and touches only what nobody changes meanwhile. The heaviest begins first.
void Add(int weight, std::function<void()> work);
// Does the lightest of what waits on this thread. False if there is none so light.
bool HelpWithLight(int heaviestWeight);

}  // namespace Engine::Crew
