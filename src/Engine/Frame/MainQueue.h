// The one way from other threads to the main thread.
#pragma once

#include <functional>

namespace Engine::MainQueue {

// From any thread: runs the step at the start of the next frame, in order of posting.
void Post(std::function<void()> step);
// Called from any thread after each post: for whoever sleeps between two frames. Null takes it back.
void SetAlarm(std::function<void()> alarm);
// Runs what has been posted so far; the frame calls it.
void Drain();

}  // namespace Engine::MainQueue
