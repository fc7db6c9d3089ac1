// The member of a node that is a copy of another template, such as `m_itemTime =TimePill`:
//
//   m_itemTime.show(isOpen);                   // a handle like any other
//   m_itemTime.m_textTime.text(left);          // the members of the copy
//   m_itemReward->InitItem(award);             // the class that is named like the template, created at the first use
//   m_itemPrize.as<RewardItem>().InitItem(x);  // or another class; one node has one widget
#pragma once

#include "Engine/Ui/Handles.h"
#include "GameLogic/ui/UIWindowWidget.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {

// On a control (`m_btnBuy =MainButton`) there is no Widget, and `->` reaches the control.
template <class Handle, class Nodes, class Widget = void>
class Inserted : public Handle, public Nodes {
 public:
  void Bind(UIWindowBase& owner, const SceneObject& root, std::string_view path) {
    Handle::Bind(root, path);
    m_widgetOwner = owner;
    if (const SceneObject* copy = this->object()) Nodes::BindNodes(owner, *copy);
  }

  // Throws GameError when the node is gone.
  template <class Class>
  Class& as() const {
    if (!m_widget)
      m_widget = m_widgetOwner->CreateWidget<Class>(this->object(), this->shown() ? Shown::Yes : Shown::No);
    Class* widget = dynamic_cast<Class*>(&*m_widget);
    if (widget == nullptr) throw GameError(this->object()->Name() + " has a widget of another class already");
    return *widget;
  }

  auto* operator->() const {
    if constexpr (std::is_void_v<Widget>) {
      return Handle::operator->();
    } else {
      return &as<Widget>();
    }
  }

  void show(bool visible) const {
    if (m_widget) m_widget->Show(visible);
    Handle::show(visible);
  }

 private:
  Ref<UIWindowBase> m_widgetOwner;
  mutable Ref<UIWindowWidget> m_widget;
};

}  // namespace TzGame
