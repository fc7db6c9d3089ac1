// What windows and widgets share: a tree of widgets, visibility, the creation hooks, and an update that visits only
// those who want one.
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Ui/Handles.h"
#include "GameLogic/ui/UIBase.h"

namespace TzGame {

class UIManager;
class UIWindowWidget;

enum class UIWindowBaseType { None, Window, Widget };
enum class Shown { No, Yes };

// The sorting orders that one window and its nested canvases have to themselves.
inline constexpr int kSortingOrdersPerWindow = 50;

// The template of a window or widget class.
std::string UIResourcePath(std::string_view className);

class UIWindowBase : public UIBase, public std::enable_shared_from_this<UIWindowBase> {
 public:
  virtual UIWindowBaseType BaseType() const { return UIWindowBaseType::None; }
  UIWindowBase* Parent() const { return m_parent; }
  // That of the window which it lies in.
  UIManager* UIMgr() const;

  bool Visible() const { return m_visible; }
  void Show(bool visible);
  // False when neither it nor a widget below it needs further updates.
  bool Update();
  // With its widgets and its scene object; a second call does nothing. A window goes by Close() instead.
  void Destroy();
  void DestroyAllChild();

  // A tap anywhere on it, in place of what an earlier call set.
  void click(const Delegate<void()>& action);

  // Null on a miss, without a message.
  SceneObject* FindChild(std::string_view path) const { return FindChild(m_root, path); }
  static SceneObject* FindChild(const SceneObject* from, std::string_view path);
  template <class T>
  T* FindChildComponent(std::string_view path) const {
    return FindChildComponent<T>(m_root, path);
  }
  template <class T>
  static T* FindChildComponent(const SceneObject* from, std::string_view path) {
    SceneObject* child = FindChild(from, path);
    return child ? child->Get<T>() : nullptr;
  }

  // The routine ends with the root object, or when that is hidden.
  RoutineHandle StartRoutine(std::string_view name, Routine routine);

  // Each gives the new widget, which this object owns, or null when its object or template is missing.
  // On an object that is there already:
  template <class T>
  T* CreateWidget(SceneObject* root, Shown shown = Shown::Yes) {
    return static_cast<T*>(Adopt(new T(), root, shown));
  }
  template <class T>
  T* CreateWidget(std::string_view path, Shown shown = Shown::Yes) {
    return CreateWidget<T>(m_root ? Engine::FindNamedNode(*m_root, path) : nullptr, shown);
  }
  // On a copy of an object, below `parent` or else below this object's root:
  template <class T>
  T* CreateWidgetByTemplate(const SceneObject* original, SceneObject* parent, Shown shown = Shown::Yes) {
    return static_cast<T*>(AdoptOnCopy(new T(), original, parent, shown));
  }
  // On a new instance of a template resource:
  template <class T>
  T* CreateWidgetByResPath(const std::string& resPath, SceneObject* parent, Shown shown = Shown::Yes) {
    return static_cast<T*>(AdoptOnInstance(new T(), resPath, parent, shown));
  }
  // On a new instance of the template named like the class:
  template <class T>
  T* CreateWidgetByType(SceneObject* parent, Shown shown = Shown::Yes) {
    return CreateWidgetByResPath<T>(UIResourcePath(T::kClassName), parent, shown);
  }
  template <class T>
  T* CreateWidgetByType(const SceneObject* from, std::string_view parentPath, Shown shown = Shown::Yes) {
    SceneObject* parent = FindChild(from, parentPath);
    return parent ? CreateWidgetByType<T>(parent, shown) : nullptr;
  }
  template <class T>
  T* CreateWidgetByType(std::string_view parentPath, Shown shown = Shown::Yes) {
    return CreateWidgetByType<T>(m_root, parentPath, shown);
  }
  // On a copy of `original` if there is one, else by type.
  template <class T>
  T* CreateCell(const SceneObject* original, SceneObject* parent) {
    if constexpr (requires { T::kClassName; }) {
      if (original == nullptr) return CreateWidgetByType<T>(parent);
    }
    return CreateWidgetByTemplate<T>(original, parent);
  }

 protected:
  // The four creation hooks, in their order. The first is generated from the template and binds the members.
  virtual void ScriptGenerator(SceneObject& /*root*/) {}
  virtual void BindMemberProperty() {}
  virtual void RegisterEvent() {}
  virtual void OnCreate() {}

  // An override must not call this one: it is how an object says that it needs no updates.
  virtual void OnUpdate() { m_hasOverrideUpdate = false; }
  virtual void OnDestroy() {}
  virtual void OnFirstVisible() {}
  virtual void OnVisible() {}
  virtual void OnHidden() {}
  virtual void OnSortingOrderChg() {}

  bool CreateBase(SceneObject* root);
  // Stops early when a hook destroys the object.
  void RunCreationHooks();
  void AttachTo(UIWindowBase& parent);
  void NotifySortingOrderChg();

  UIManager* m_ownUIManager = nullptr;  // set for windows only

 private:
  // Each takes over a widget fresh from `new`: std::make_shared would compile a control block for every widget class.
  UIWindowWidget* Adopt(UIWindowWidget* fresh, SceneObject* root, Shown shown);
  UIWindowWidget* AdoptOnCopy(UIWindowWidget* fresh, const SceneObject* original, SceneObject* parent, Shown shown);
  UIWindowWidget* AdoptOnInstance(UIWindowWidget* fresh, const std::string& resPath, SceneObject* parent, Shown shown);

  void RmvChild(const UIWindowBase& child);
  void MarkListChanged();
  void UpdateChildren();
  std::vector<Ref<UIWindowBase>> ChildrenNow() const;

  UIWindowBase* m_parent = nullptr;
  std::vector<std::shared_ptr<UIWindowBase>> m_children;
  std::vector<Ref<UIWindowBase>> m_updatedChildren;
  bool m_updateListValid = false;
  bool m_visible = false;
  bool m_firstVisible = false;
  bool m_hasOverrideUpdate = true;
};

}  // namespace TzGame
