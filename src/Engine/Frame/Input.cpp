/*
 * Holds input in two states. Reports write to g_nextFrame whenever they come, StartFrame copies
 * that to g_thisFrame, and the polls read g_thisFrame alone. So an answer cannot change between
 * two StartFrame calls.
 */
#include "Engine/Frame/Input.h"

#include <algorithm>
#include <bitset>
#include <vector>

namespace Engine::Input {
namespace {

struct State {
  std::bitset<static_cast<size_t>(Key::kCount)> keysDown;
  std::bitset<static_cast<size_t>(Key::kCount)> keysHeld;
  std::vector<Touch> touches;
  Vector2 padStick;
  Vector2 mouse;
  float wheelNotches = 0;
};

State g_thisFrame;
State g_nextFrame;

float Push(Key arrow, Key letter) { return IsHeld(arrow) || IsHeld(letter) ? 1 : 0; }

}  // namespace

bool WentDown(Key key) { return g_thisFrame.keysDown[static_cast<size_t>(key)]; }
std::span<const Touch> Touches() { return g_thisFrame.touches; }
bool IsHeld(Key key) { return g_thisFrame.keysHeld[static_cast<size_t>(key)]; }

Vector2 Axes() {
  // Opposite keys cancel out, and then the stick counts, as it does with no key held. Right and D
  // together still give 1, while Right and Up give (1, 1), which is longer than 1.
  const Vector2 keys{Push(Key::Right, Key::D) - Push(Key::Left, Key::A),
                     Push(Key::Up, Key::W) - Push(Key::Down, Key::S)};
  return keys == Vector2() ? g_thisFrame.padStick : keys;
}

void ReportKeyDown(Key key) {
  g_nextFrame.keysDown.set(static_cast<size_t>(key));
  g_nextFrame.keysHeld.set(static_cast<size_t>(key));
}

// Leaves keysDown alone, so a key pressed and let go between two frames still answers WentDown
// once, though IsHeld is false.
void ReportKeyUp(Key key) { g_nextFrame.keysHeld.reset(static_cast<size_t>(key)); }
void ReportPadStick(Vector2 tilt) { g_nextFrame.padStick = tilt; }
void ReportMouse(Vector2 position) { g_nextFrame.mouse = position; }
void ReportWheel(float notches) { g_nextFrame.wheelNotches += notches; }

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
  // A copy, because held keys, touches and the stick last until a new report. Key presses and
  // wheel notches belong to one frame and are reset below.
  g_thisFrame = g_nextFrame;
  g_nextFrame.keysDown.reset();
  g_nextFrame.wheelNotches = 0;
}

}  // namespace Engine::Input
