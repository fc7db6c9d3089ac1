// The base of whatever a player taps, holds or drags: one handler serves all rows of a list, and reads the row's
// values from the row that it is given.
//
//   row->BindClickEvent([this](BagRow& tapped) { Use(tapped.EventParam1<int>()); }, itemId);
#pragma once

#include <any>
#include <map>

#include "Engine/Ui/PointerHandler.h"
#include "GameLogic/ui/UIWindowWidget.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {

// A value of exactly that type; anything else is a GameError.
template <class Value>
const Value& Unbox(const std::any& boxed) {
  const Value* value = std::any_cast<Value>(&boxed);
  if (value == nullptr) throw GameError("a window's parameter is missing or of another type");
  return *value;
}

// The part that does not depend on the item's class. Each kind of input is hooked once, however often it is bound.
class UIEventItemBase : public UIWindowWidget {
 public:
  // Copies, since a handler that refreshes its list binds the item anew.
  template <class Value>
  Value EventParam1() const {
    return Unbox<Value>(m_eventParams[0]);
  }
  template <class Value>
  Value EventParam2() const {
    return Unbox<Value>(m_eventParams[1]);
  }
  template <class Value>
  Value EventParam3() const {
    return Unbox<Value>(m_eventParams[2]);
  }
  void SetEventParam(std::any first = {}, std::any second = {}, std::any third = {});

 protected:
  // With long presses, a press that lasts longer than the threshold is no click.
  enum class LongPress { No, Yes };

  void SetClickAction(LongPress longPress, const Delegate<void()>& action);
  void SetPressAction(const Delegate<void(bool)>& action);
  void SetLongPressAction(float thresholdSeconds, const Delegate<void(bool)>& action);
  void SetDragAction(PointerAction phase, const Delegate<void(const PointerEvent&)>& action);

 private:
  std::any m_eventParams[3];
  Delegate<void()> m_clickAction;
  Delegate<void(bool)> m_pressAction;
  std::map<PointerAction, Delegate<void(const PointerEvent&)>> m_dragActions;
};

// T is the item's own class. Every binding replaces the action of its kind and all three parameters.
template <class T>
class UIEventItem : public UIEventItemBase {
 public:
  using ClickAction = Delegate<void(T&)>;
  using PressAction = Delegate<void(T&, bool pressed)>;
  using DragAction = Delegate<void(T&, const PointerEvent&)>;

  template <class... Params>
  void BindClickEvent(const ClickAction& action, const Params&... params) {
    SetClickAction(LongPress::No, WithItem(action));
    SetEventParam(params...);
  }
  template <class... Params>
  void BindClickEventEx(const ClickAction& action, const Params&... params) {
    SetClickAction(LongPress::Yes, WithItem(action));
    SetEventParam(params...);
  }
  template <class... Params>
  void BindPressEvent(const PressAction& action, const Params&... params) {
    SetPressAction(WithItem(action));
    SetEventParam(params...);
  }
  // Pressed: once the pointer has been held for the threshold. Released: whenever it goes up or leaves.
  template <class... Params>
  void BindPressEventEx(const PressAction& action, float thresholdSeconds, const Params&... params) {
    SetLongPressAction(thresholdSeconds, WithItem(action));
    SetEventParam(params...);
  }
  template <class... Params>
  void BindBeginDragEvent(const DragAction& action, const Params&... params) {
    SetDragAction(PointerAction::BeginDrag, WithItem(action));
    SetEventParam(params...);
  }
  template <class... Params>
  void BindDragEvent(const DragAction& action, const Params&... params) {
    SetDragAction(PointerAction::Drag, WithItem(action));
    SetEventParam(params...);
  }
  template <class... Params>
  void BindEndDragEvent(const DragAction& action, const Params&... params) {
    SetDragAction(PointerAction::EndDrag, WithItem(action));
    SetEventParam(params...);
  }

 private:
  template <class... Args>
  Delegate<void(Args...)> WithItem(const Delegate<void(T&, Args...)>& action) {
    return [this, action](Args... args) { action(static_cast<T&>(*this), args...); };
  }
};

}  // namespace TzGame
