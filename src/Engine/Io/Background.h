// The worker thread for file reads that must not stall a frame.
#pragma once

#include <functional>

namespace Engine::Background {

using Work = std::function<void()>;

// Runs `work`, which must not throw nor touch any object, on the worker; then `done` on the main thread.
void Run(Work work, std::function<void()> done);

// For tests that count frames: from now on `perform` calls the work inside Run, so its completion always comes in the
// next frame.
void RunInline(std::function<void(const Work&)> perform);

}  // namespace Engine::Background
