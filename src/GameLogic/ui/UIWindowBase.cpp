/*
 * Runs the shared life of windows and widgets: creation on a root object, showing, updating and
 * destruction. Parents own their children through shared pointers, while children point back with
 * a plain pointer that Destroy() clears. Any hook may destroy the object or change the tree, so
 * the code checks its state again after hooks and walks over copies of the child list. A change in
 * the tree or in visibility marks the update lists up to the topmost ancestor as stale, and the
 * next Update() rebuilds them.
 */
#include "GameLogic/ui/UIWindowBase.h"

#include "Engine/Frame/Log.h"
#include "Engine/Scene/World.h"
#include "Engine/Ui/Handles.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/app/QorUtil.h"
#include "GameLogic/app/RoutineMgr.h"
#include "GameLogic/ui/UIWindowWidget.h"

namespace TzGame {

std::string UIResourcePath(std::string_view className) { return std::string("UI/").append(className); }

// A widget has no manager of its own and asks upwards. The climb ends at an object that has one,
// or at one without a parent, which may give null.
UIManager* UIWindowBase::UIMgr() const { return m_ownUIManager || !m_parent ? m_ownUIManager : m_parent->UIMgr(); }

SceneObject* UIWindowBase::FindChild(const SceneObject* from, std::string_view path) {
  return from ? from->Find(path) : nullptr;
}

RoutineHandle UIWindowBase::StartRoutine(std::string_view name, Routine routine) {
  return RoutineMgr::Instance().StartRoutine(name, std::move(routine), m_root);
}

void UIWindowBase::click(const Delegate<void()>& action) { ObjectHandle(m_root).click(action); }

UIWindowWidget* UIWindowBase::Adopt(UIWindowWidget* fresh, SceneObject* root, Shown shown) {
  // The shared pointer must exist before Create(), because AttachTo() calls shared_from_this(). If
  // creation fails before attaching, it is the only owner and deletes the widget on return.
  const std::shared_ptr<UIWindowWidget> widget(fresh);
  return widget->Create(*this, root, shown) ? fresh : nullptr;
}

UIWindowWidget* UIWindowBase::AdoptOnCopy(UIWindowWidget* fresh, const SceneObject* original, SceneObject* parent,
                                          Shown shown) {
  const std::shared_ptr<UIWindowWidget> widget(fresh);
  return widget->CreateByTemplate(*this, original, parent, shown) ? fresh : nullptr;
}

UIWindowWidget* UIWindowBase::AdoptOnInstance(UIWindowWidget* fresh, const std::string& resPath, SceneObject* parent,
                                              Shown shown) {
  const std::shared_ptr<UIWindowWidget> widget(fresh);
  return widget->CreateByPath(resPath, *this, parent, shown) ? fresh : nullptr;
}

bool UIWindowBase::CreateBase(SceneObject* root) {
  if (IsCreated()) {
    DLogger::Fatal("UIBase has created: {0}", m_root ? m_root->Name() : "");
    return false;
  }
  if (root == nullptr) return false;
  m_destroyed = false;
  m_root = root;
  return true;
}

void UIWindowBase::RunCreationHooks() {
  ScriptGenerator(*m_root);
  if (IsCreated()) BindMemberProperty();
  if (IsCreated()) RegisterEvent();
  if (IsCreated()) OnCreate();
}

void UIWindowBase::AttachTo(UIWindowBase& parent) {
  m_parent = &parent;
  parent.m_children.push_back(shared_from_this());
  parent.MarkListChanged();
}

void UIWindowBase::RmvChild(const UIWindowBase& child) {
  if (std::erase_if(m_children, [&child](const auto& own) { return own.get() == &child; }) > 0) MarkListChanged();
}

void UIWindowBase::MarkListChanged() {
  // Goes all the way up, because any ancestor may have dropped this branch from its update list
  // and would not reach it again without a rebuild.
  for (UIWindowBase* object = this; object != nullptr; object = object->m_parent) object->m_updateListValid = false;
}

std::vector<Ref<UIWindowBase>> UIWindowBase::ChildrenNow() const {
  std::vector<Ref<UIWindowBase>> children;
  for (const auto& child : m_children) children.emplace_back(child.get());
  return children;
}

void UIWindowBase::Show(bool visible) {
  if (m_destroyed || m_visible == visible) return;
  m_visible = visible;
  MarkListChanged();
  if (m_root) m_root->SetActive(visible);
  if (!visible) return OnHidden();
  // The flag is set before the hook runs, so hiding and showing again from inside OnFirstVisible()
  // does not call it twice.
  if (!std::exchange(m_firstVisible, true)) OnFirstVisible();
  NotifySortingOrderChg();  // it may have changed since, and a window has got its first one
  if (IsCreated()) OnVisible();
}

bool UIWindowBase::Update() {
  if (!m_visible || m_destroyed) return false;
  UpdateChildren();
  if (m_destroyed) return false;
  // Assumes an override. The base OnUpdate() clears the flag, so the result is false only when
  // that one ran and no child is left in the update list.
  m_hasOverrideUpdate = true;
  OnUpdate();
  return m_hasOverrideUpdate || !m_updatedChildren.empty();
}

void UIWindowBase::UpdateChildren() {
  // Marked valid beforehand, so that a change during the walk brings another rebuild.
  const bool rebuilding = !std::exchange(m_updateListValid, true);
  if (rebuilding) m_updatedChildren = ChildrenNow();
  for (Ref<UIWindowBase>& child : m_updatedChildren) {
    // A child is dropped only during a rebuild. One that returns false on a later walk stays
    // listed until the next change. A hidden child is dropped too, and its Show(true) marks the
    // lists stale again.
    if (child && !child->Update() && rebuilding) child = nullptr;
  }
  if (rebuilding) std::erase(m_updatedChildren, nullptr);
}

void UIWindowBase::NotifySortingOrderChg() {
  for (const Ref<UIWindowBase>& child : ChildrenNow()) {
    // Hidden children are skipped, since Show() notifies each one when it appears.
    if (child && child->m_visible) child->NotifySortingOrderChg();
  }
  if (IsCreated()) OnSortingOrderChg();
}

void UIWindowBase::Destroy() {
  if (m_destroyed) return;
  m_destroyed = true;
  // Holds a share of the object, because RmvChild() below may release the parent's while this
  // method is still running.
  World::Instance().FreeLater(shared_from_this());
  Scope().End();
  Guarded([this] { OnDestroy(); });
  DestroyAllChild();
  // The parent pointer is cleared before the call, and RmvChild() marks the parent's lists stale
  // if the child was still in its list.
  if (m_parent != nullptr) std::exchange(m_parent, nullptr)->RmvChild(*this);
  ExpireRefs();
  QorUtil::SafeDestroy(std::exchange(m_root, nullptr));
}

void UIWindowBase::DestroyAllChild() {
  // The list is emptied before the walk, so the RmvChild() call from each child finds nothing to
  // erase and cannot disturb the loop.
  for (const auto& child : std::exchange(m_children, {})) child->Destroy();
  MarkListChanged();
}

}  // namespace TzGame
