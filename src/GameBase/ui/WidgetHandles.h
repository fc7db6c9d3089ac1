// The members of windows for this folder's controls; "Engine/Ui/Handles.h" has the others.
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameBase/ui/QorButton.h"
#include "GameBase/ui/RichTextItem.h"

namespace TzGame {

struct RichTextHandle : ControlHandle<RichTextItem> {
  using ControlHandle::ControlHandle;

  void text(std::string_view content) const {
    if (get()) get()->UpdateLabel(content);
  }
};

struct QorButtonHandle : ControlHandle<QorButton> {
  using ControlHandle::ControlHandle;

  void click(const Delegate<void()>& listener) const {
    if (get()) get()->onClick += listener;
  }
  // `onEnd` is called at every release, also of a short press.
  void longPress(float seconds, const Delegate<void()>& onHeld, const Delegate<void()>& onEnd = nullptr) const {
    if (!get()) return;
    get()->durationThreshold = seconds;
    get()->onLongPress += onHeld;
    get()->onLongPressCancel += onEnd;
  }
};

}  // namespace TzGame
