#include "Engine/Ui/Control.h"

#include "Engine/Scene/Fields.h"

namespace Engine {

void Control::OnPointer(PointerAction action, const PointerEvent& event) {
  // What a press has begun must end even if the control was switched off meanwhile.
  const bool ends = action == PointerAction::Up || action == PointerAction::Exit || action == PointerAction::EndDrag;
  if (m_interactable || ends) Operate(action, event);
}

void Control::ListFields(Fields& fields) { fields("interactable", m_interactable); }

}  // namespace Engine
