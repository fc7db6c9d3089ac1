// A screen or a dialog. UISys::Mgr().ShowWindow<T>() opens one; a class has one live window at a time.
#pragma once

#include "GameLogic/ui/UIWindowWidget.h"

namespace Engine {
class Canvas;
}

namespace TzGame {

// Top windows have a stack of their own, in front of all others.
enum class UIWindowType { WindowNormal, WindowTop, WindowModel };

// What lies behind a window's content and takes the taps that miss it: a dark or an invisible sheet, or nothing.
enum class ModalType { NormalType, TransparentType, NormalHaveClose, TransparentHaveClose, NoneType };

class UIWindow : public UIWindowBase {
 public:
  UIWindowBaseType BaseType() const override { return UIWindowBaseType::Window; }

  // It hides the windows below it on its stack.
  virtual bool IsFullScreen() const { return false; }
  // A full-screen window may wish the scene behind it blurred. Nothing grants that yet.
  virtual bool NeedBlurCamera() const { return false; }
  virtual UIWindowType GetWindowType() const { return UIWindowType::WindowNormal; }
  virtual ModalType GetModalType() const;
  // It opens in front of all that is open, the top windows too, until it closes. Tips stay before it.
  virtual bool OpensInFront() const { return false; }
  // It stays visible while the manager shows special windows only.
  virtual bool IsSpecUI() const { return false; }
  // The back key of desktop builds does not close it.
  virtual bool IsFixedUI() const { return false; }
  // False: it survives CloseAllWindow, except at logout.
  virtual bool IsCanClear() const { return true; }
  // The battle's main window and those derived from it never count as the top window.
  virtual bool IsBattleMainUI() const { return false; }

  // Its own code may go on afterwards; its members then do nothing.
  void Close();

  // Counts from 1. No other window ever gets the same.
  uint32_t WindowId() const { return m_windowId; }
  int SortingOrder() const;
  // Nested canvases move along.
  void SetSortingOrder(int order);
  bool IgnoreStackTopShow() const { return m_ignoreStackTopShow; }

 protected:
  // The windows that open after it stand this much further along the negative z axis. To be set in the constructor.
  float m_zRange = 0;
  // While it is set, the window shows and hides itself, and the manager leaves it alone.
  bool m_ignoreStackTopShow = false;

 private:
  friend class UIManager;

  void AllocWindowId();
  bool Create(UIManager& manager, SceneObject& root);
  void SetModalState(ModalType type);
  void TranslateSprites();

  Ref<Canvas> m_canvas;
  uint32_t m_windowId = 0;
  bool m_isRaised = false;
};

}  // namespace TzGame
