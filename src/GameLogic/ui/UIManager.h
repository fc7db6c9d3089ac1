// Opens, stacks, sorts, updates and closes the windows, and shows tips. UISys::Mgr() is the one in use.
#pragma once

#include <map>
#include <set>

#include "GameLogic/app/TextConfigMgr.h"
#include "GameLogic/ui/UIWindow.h"

namespace TzGame {

enum class CloseReason { Clear, Logout };

class UIManager {
 public:
  // Makes the UI root.
  void Create();

  // Opens the class's window, or brings the open one to the top of its stack. Null when it could not be created.
  template <class T>
  T* ShowWindow() {
    if (T* open = GetWindow<T>()) return ShowWindow(*open) ? open : nullptr;
    return static_cast<T*>(AdoptAndShow(new T(), T::kClassName));
  }
  template <class T>
  T* GetWindow() const {
    return dynamic_cast<T*>(GetUIWindowByType(T::kClassName));
  }
  template <class T>
  void CloseWindow() {
    CloseWindow(T::kClassName);
  }
  void CloseWindow(std::string_view typeName);
  void CloseWindow(UIWindow& window);
  // Outside logout, windows that may not be cleared stay alive, but on no stack until they are opened again.
  void CloseAllWindow(CloseReason reason);

  UIWindow* GetUIWindowByType(std::string_view typeName) const;
  UIWindow* GetWindowById(uint32_t id) const;
  // The newest window other than the battle's main window.
  UIWindow* GetCurTopWindow() const;
  // Whether another one lies over it and takes its taps.
  bool IsCovered(const UIWindow& window) const;
  // In order of creation.
  const std::vector<Ref<UIWindow>>& GetAllWindowList() const { return m_allWindows; }
  // The root canvas, below which all windows lie.
  SceneObject* CanvasObject() const { return m_canvasObject; }

  // In special-only mode, each show and hide pass shows the windows that are special, and hides all others.
  void SetSpecUIOnlyMode(bool isOn);
  // The ids of the windows that were shown in that mode.
  const std::set<uint32_t>& SpecCacheUI() const { return m_specCacheUI; }

  void Update();
  void LateUpdate();

  void ShowTipMsg(const std::string& text);
  void ShowTipMsg(const net::ProtoResult& result);
  template <class... Args>
  void ShowTipMsg(TextId id, const Args&... args) {
    ShowTipMsg(TextConfigMgr::Instance().GetText(id, args...));
  }
  // These two are for developers, and show nothing on a phone.
  template <class... Args>
  void ShowErrTips(std::string_view format, const Args&... args) {
    ShowDeveloperTip(Format(format, args...));
  }
  void ShowLogUI(const std::string& message);

  // Raised with the text of every tip.
  Multicast<void(const std::string&)> onTipShown;
  // Raised after every show and hide pass, for those who draw into windows from outside the canvases.
  Multicast<void()> onWindowVisibleChanged;

 private:
  struct WindowStack {
    int baseOrder;
    std::vector<Ref<UIWindow>> windows;  // bottom first
  };

  // Takes over a window fresh from `new`.
  UIWindow* AdoptAndShow(UIWindow* fresh, std::string_view typeName);
  bool CreateWindowByType(const std::shared_ptr<UIWindow>& window, std::string_view typeName);
  // False when the window has closed itself on being shown.
  bool ShowWindow(UIWindow& window);
  void DestroyWindowObject(UIWindow& window);
  WindowStack& GetUIWindowStack(const UIWindow& window);
  // The windows below `start` keep their orders, also those that they have given themselves.
  static void ResortStackUI(const WindowStack& stack, size_t start);
  // From then on, whatever opens is raised with it. Null lowers all of them.
  void Raise(UIWindow* foremost);
  void ShowTopUI(const WindowStack& stack);
  // The sum of the depth ranges of all windows.
  float ZOffset() const;
  void ShowDeveloperTip(const std::string& text);

  Ref<SceneObject> m_canvasObject;
  // Owns the windows, from before their creation hooks run.
  std::map<std::string_view, std::shared_ptr<UIWindow>> m_typeToInst;
  std::vector<Ref<UIWindow>> m_allWindows;
  std::vector<Ref<UIWindow>> m_updateRun;  // kept for its memory
  WindowStack m_normalStack{1000, {}};
  WindowStack m_topStack{2000, {}};
  Ref<UIWindow> m_foremost;  // the newest that opened in front of both stacks
  bool m_specUIOnlyMode = false;
  std::set<uint32_t> m_specCacheUI;
};

}  // namespace TzGame
