/*
 * Keeps an on or off state, shows it, and lets one toggle of a group replace another.
 */
#include "Engine/Ui/Toggle.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Ui/Image.h"

namespace Engine {

void Toggle::SetOn(bool on) {
  if (std::exchange(m_isOn, on) == on) return;
  ShowState();
  if (const ToggleGroup* group = on ? Object().GetAbove<ToggleGroup>() : nullptr) {
    for (Toggle* other : group->Object().GetAllBelow<Toggle>(Search::IncludeInactive)) {
      // Turning off looks for no group, so this goes no deeper. Listeners of the others hear of it
      // before this one's do.
      if (other != this) other->SetOn(false);
    }
  }
  onValueChanged(on);
}

void Toggle::ListFields(Fields& fields) {
  Control::ListFields(fields);
  fields("isOn", m_isOn);
  fields("checkmark", m_checkmark);
}

// Within a group a click asks for on, which changes nothing if it is on already.
void Toggle::Operate(PointerAction, const PointerEvent&) { SetOn(!m_isOn || Object().GetAbove<ToggleGroup>()); }

void Toggle::ShowState() {
  FindPart(m_checkmark, "Checkmark");
  if (m_checkmark) {
    m_checkmark->Object().SetActive(m_isOn);
  } else if (Image* image = Object().Get<Image>()) {
    image->SetSpriteByName(m_isOn ? "check_on" : "check_off");
  }
}

}  // namespace Engine
