// Hands the drags on its object to callbacks.
#pragma once

#include "Engine/Scene/Component.h"
#include "Engine/Ui/PointerHandler.h"
#include "GameBase/EngineNames.h"
#include "QorProtoBase/Delegate.h"

namespace TzGame {

// Wants limits the actions to drags, and OnPointer passes the unchanged event to the delegate of
// its phase.
class UIDragListener : public Component, public PointerHandler {
 public:
  static constexpr std::string_view kTypeName = "UIDragListener";

  bool Wants(PointerAction action) const override { return IsDrag(action); }
  // An action equals at most one of the three values, so the order of these tests doesn't matter.
  void OnPointer(PointerAction action, const PointerEvent& event) override {
    if (action == PointerAction::BeginDrag) OnBeginDragAction(event);
    if (action == PointerAction::Drag) OnDragAction(event);
    if (action == PointerAction::EndDrag) OnEndDragAction(event);
  }

  Delegate<void(const PointerEvent&)> OnBeginDragAction;
  Delegate<void(const PointerEvent&)> OnEndDragAction;
  Delegate<void(const PointerEvent&)> OnDragAction;
};

}  // namespace TzGame
