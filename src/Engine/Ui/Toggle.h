// A switch that a click turns on and off.
#pragma once

#include "Engine/Ui/Control.h"

namespace Engine {

// Turning on one of the toggles below it turns the others off, and a click never turns one off.
class ToggleGroup : public Component {
 public:
  static constexpr std::string_view kTypeName = "ToggleGroup";
};

// Shows "Checkmark" while it is on. Without one, its own picture changes between "check_on" and "check_off".
class Toggle : public Control {
 public:
  static constexpr std::string_view kTypeName = "Toggle";

  bool IsOn() const { return m_isOn; }
  void SetOn(bool on);

  bool Wants(PointerAction action) const override { return action == PointerAction::Click; }
  void ListFields(Fields& fields) override;
  void OnCreated() override { ShowState(); }

  // Only on a real change, by the player or by code.
  Multicast<void(bool on)> onValueChanged;

 private:
  void Operate(PointerAction action, const PointerEvent& event) override;
  void ShowState();

  bool m_isOn = false;
  Ref<UiRect> m_checkmark;
};

}  // namespace Engine
