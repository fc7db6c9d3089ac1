// The base of what a player operates.
#pragma once

#include "Engine/Ui/PointerHandler.h"
#include "Engine/Ui/UiRect.h"
#include "QorProtoBase/Delegate.h"

namespace Engine {

class Control : public UiComponent, public PointerHandler {
 public:
  // One that is not interactable still swallows taps.
  void SetInteractable(bool interactable) { m_interactable = interactable; }
  bool IsInteractable() const { return m_interactable; }

  void OnPointer(PointerAction action, const PointerEvent& event) final;
  void ListFields(Fields& fields) override;

 protected:
  virtual void Operate(PointerAction action, const PointerEvent& event) = 0;

  // Unless a template has set the field: the component of the first object of that name below this one.
  template <class T>
  void FindPart(Ref<T>& part, std::string_view name) const {
    const SceneObject* object = part ? nullptr : Object().FindBelow(name);
    if (object) part = object->Get<T>();
  }

 private:
  bool m_interactable = true;
};

}  // namespace Engine
