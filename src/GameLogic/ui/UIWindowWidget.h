// A piece inside a window: a list row, a reward cell, a tab, a page. Its parent creates it with CreateWidget<T>.
#pragma once

#include "GameLogic/ui/UIWindowBase.h"

namespace TzGame {

class UIWindow;

class UIWindowWidget : public UIWindowBase {
 public:
  UIWindowBaseType BaseType() const override { return UIWindowBaseType::Widget; }
  // Null when no ancestor is a window.
  UIWindow* OwnerWindow() const;

  // The widget must be held by a std::shared_ptr, in which the parent then shares.
  bool Create(UIWindowBase& parent, SceneObject* root, Shown shown);
  bool CreateByPath(const std::string& resPath, UIWindowBase& parent, SceneObject* parentObject, Shown shown);
  bool CreateByTemplate(UIWindowBase& parent, const SceneObject* original, SceneObject* parentObject, Shown shown);

 private:
  void RestChildCanvas(const UIWindowBase& parent);
};

}  // namespace TzGame
