// A thread that does its work until the program ends. Only for the platform layer's own sources.
#pragma once

#include <functional>

namespace Engine {

// Starts a thread that runs `serve`. When the program ends, `stop` is called, which must make `serve` return, and the
// thread is joined. What the thread works on should never be destroyed: objects of the
// game that are freed later may still point to it.
void StartWorker(std::function<void()> serve, std::function<void()> stop);

}  // namespace Engine
