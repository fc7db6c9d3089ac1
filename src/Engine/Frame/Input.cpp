#include "Engine/Frame/Input.h"

#include <algorithm>
#include <bitset>
#include <vector>

namespace Engine::Input {
namespace {

struct State {
  std::bitset<static_cast<size_t>(Key::kCount)> keysDown;
  std::vector<Touch> touches;
};

State g_thisFrame;
State g_nextFrame;

}  // namespace

bool WentDown(Key key) { return g_thisFrame.keysDown[static_cast<size_t>(key)]; }
std::span<const Touch> Touches() { return g_thisFrame.touches; }

void ReportKeyDown(Key key) { g_nextFrame.keysDown.set(static_cast<size_t>(key)); }

void ReportTouch(Touch touch) {
  const auto known = std::ranges::find(g_nextFrame.touches, touch.fingerId, &Touch::fingerId);
  if (known == g_nextFrame.touches.end()) {
    g_nextFrame.touches.push_back(touch);
  } else {
    *known = touch;
  }
}

void ReportTouchEnd(int fingerId) {
  std::erase_if(g_nextFrame.touches, [fingerId](const Touch& touch) { return touch.fingerId == fingerId; });
}

void StartFrame() {
  g_thisFrame = g_nextFrame;
  g_nextFrame.keysDown.reset();
}

}  // namespace Engine::Input
