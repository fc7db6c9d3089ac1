/*
 * Collects takers and gives each the next delivered frame once; whoever asks again during a
 * delivery waits for the following frame.
 */
#include "Engine/Render/ScreenCapture.h"

#include <utility>
#include <vector>

namespace Engine::ScreenCapture {
namespace {

std::vector<Taker> g_takers;

}  // namespace

void Ask(const Taker& taker) { g_takers.push_back(taker); }

bool IsAsked() { return !g_takers.empty(); }

void Deliver(const Pictures::Pixels& frame) {
  for (const Taker& taker : std::exchange(g_takers, {})) taker(frame);
}

}  // namespace Engine::ScreenCapture
