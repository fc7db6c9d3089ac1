#include "Engine/Ui/Button.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Screen.h"

namespace Engine {
namespace {

constexpr float kPressedScale = 0.94f;

}  // namespace

void Button::ListFields(Fields& fields) {
  Control::ListFields(fields);
  fields("transition", m_transition);
}

void Button::Operate(PointerAction action, const PointerEvent&) {
  if (action == PointerAction::Click) return onClick();
  // A backdrop that closes its window is a button too, but must not shrink.
  const bool shrinks = m_transition == ButtonTransition::Shrink && GetRect().Width() < Screen::kDesignSize.x;
  GetRect().SetDrawnScale(action == PointerAction::Down && shrinks ? kPressedScale : 1);
}

}  // namespace Engine
