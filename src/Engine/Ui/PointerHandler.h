// What a component derives from, besides Component, to hear of fingers and the mouse.
#pragma once

#include "Engine/Math/Vector.h"

namespace Engine {

// A click comes after the up. Exit comes also without a press. A drag that another object takes ends the press.
enum class PointerAction { Down, Up, Click, Exit, BeginDrag, Drag, EndDrag, Wheel };

struct PointerEvent {
  int pointerId = 0;
  // Pixels from the screen's lower left corner.
  Vector2 position;
  Vector2 pressPosition;
  // Since the pointer's last event; of the wheel, its notches.
  Vector2 delta;
};

// An action goes to the nearest object, from the one that was hit upwards, on which a handler wants it; there every
// handler that wants it gets it. The whole rectangle of a handler's object takes taps, also without a picture.
class PointerHandler {
 public:
  virtual bool Wants(PointerAction action) const = 0;
  virtual void OnPointer(PointerAction action, const PointerEvent& event) = 0;
  // False leaves a drag in that direction to an object further up, if one wants it.
  virtual bool WantsDragTowards(Vector2 /*direction*/) const { return true; }

 protected:
  ~PointerHandler() = default;

  static bool IsPress(PointerAction action) {
    return action == PointerAction::Down || action == PointerAction::Up || action == PointerAction::Exit;
  }
  static bool IsDrag(PointerAction action) {
    return action == PointerAction::BeginDrag || action == PointerAction::Drag || action == PointerAction::EndDrag;
  }
};

}  // namespace Engine
