// Hands the events of the system's window to the pointer, the keys, the focused input field and the frame.
#pragma once

#include <array>
#include <cstdint>
#include <optional>

#include "Engine/Math/Vector.h"
#include "Engine/Render/LostMousePress.h"

union SDL_Event;
struct SDL_ControllerAxisEvent;
struct SDL_TouchFingerEvent;

namespace Engine {

class WindowInput {
 public:
  // `windowSize` is in the unit of the mouse's positions, which on a dense screen is more than a pixel. The picture
  // lies in the middle and takes `shownShare` of the width.
  void Deliver(const SDL_Event& event, Vector2 windowSize, float shownShare = 1);

 private:
  enum class Contact { Begins, Moves, Ends, IsLost };
  static constexpr size_t kMostFingers = 10;

  Vector2 ToScreen(float across, float down) const;
  Vector2 MouseToScreen(int x, int y, Vector2 windowSize) const;
  void Touch(const SDL_TouchFingerEvent& event, Contact contact);
  void Point(int id, Vector2 position, Contact contact);
  void TiltPad(const SDL_ControllerAxisEvent& event);
  void LetGoOfAll();
  void PressAgain();
  void SetPaused(bool paused);

  float m_shownShare = 1;
  Vector2 m_mouse;
  Vector2 m_padStick;
  bool m_mouseIsDown = false;
  LostMousePress m_lostPress;
  bool m_paused = false;
  std::array<std::optional<int64_t>, kMostFingers> m_fingers;
  std::optional<int> m_debugPointer;
};

}  // namespace Engine
