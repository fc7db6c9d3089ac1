// The worker thread for file reads that must not stall a frame.
#pragma once

#include <functional>

namespace Engine::Background {

// Runs `work`, which must not throw nor touch any object, on the worker; then `done` on the main thread.
void Run(std::function<void()> work, std::function<void()> done);

// For tests that count frames: from now on work runs inside Run, so its completion always comes in the next frame.
void RunInline();

}  // namespace Engine::Background
