// A button that tells a long press from a click. Its time runs on while the game is paused.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Ui/PointerHandler.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

class QorButton : public Component, public PointerHandler {
 public:
  static constexpr std::string_view kTypeName = "QorButton";

  bool Wants(PointerAction action) const override { return action == PointerAction::Click || IsPress(action); }
  void OnPointer(PointerAction action, const PointerEvent& event) override;
  void ListFields(Fields& fields) override;
  void OnUpdate() override;
  // Hidden during a press, it would never hear of the release.
  void OnDisabled() override { m_isPointerDown = false; }

  // In seconds; 0 or less leaves only the click.
  float durationThreshold = 0;

  // Not after a long press.
  Multicast<void()> onClick;
  Multicast<void()> onLongPressStart;
  // Once a press.
  Multicast<void()> onLongPress;
  // Whenever the pointer is lifted or leaves, long press or not.
  Multicast<void()> onLongPressCancel;

 private:
  bool m_isPointerDown = false;
  bool m_longPressTriggered = false;
  double m_timePressStarted = 0;
};

}  // namespace TzGame
