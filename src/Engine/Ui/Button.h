// Reports clicks on its rectangle and on all below it.
#pragma once

#include "Engine/Ui/Control.h"

namespace Engine {

// What a button looks like while it is held.
NAMED_ENUM(ButtonTransition, int, None, Shrink);

class Button : public Control {
 public:
  static constexpr std::string_view kTypeName = "Button";

  ButtonTransition Transition() const { return m_transition; }
  void SetTransition(ButtonTransition transition) { m_transition = transition; }

  bool Wants(PointerAction action) const override { return action == PointerAction::Click || IsPress(action); }
  void ListFields(Fields& fields) override;
  void OnDisabled() override { GetRect().SetDrawnScale(1); }

  // Takes the place of the listener that was set this way before, and leaves those added to `onClick` alone.
  void SetAction(const Delegate<void()>& action) {
    onClick -= std::exchange(m_action, action);
    onClick += action;
  }

  Multicast<void()> onClick;

 private:
  void Operate(PointerAction action, const PointerEvent& event) override;

  ButtonTransition m_transition = ButtonTransition::Shrink;
  Delegate<void()> m_action;
};

}  // namespace Engine
