// A node of the scene's tree, with its components. The tree owns it; others keep a Ref<SceneObject>.
#pragma once

#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Scene/Transform.h"

namespace Engine {

// What stays the same when an object gets another parent.
enum class Keep { Local, World };
enum class Search { ActiveOnly, IncludeInactive };

class SceneObject final : public RefTarget, public ObjectMemory {
 public:
  // An active object, last among its parent's children or at the top of the scene.
  static SceneObject& Create(std::string_view name, SceneObject* parent = nullptr,
                             const ComponentType& transformType = TypeOf<Transform>());
  // The root of a template: outside the scene, so that its components never wake. It can be read and copied.
  static SceneObject& CreateTemplate(std::string_view name, const ComponentType& transformType = TypeOf<Transform>());
  // The whole tree with its components, their authored fields and its local placement. It wakes once it is complete.
  SceneObject& Copy(SceneObject* parent = nullptr) const;
  SceneObject& Copy(SceneObject* parent, Vector3 worldPosition, Quaternion worldRotation) const;
  // A copy that stays outside the scene, as the root of another template.
  SceneObject& CopyAsTemplate() const;

  // Handles read as null when these return; the memory stays until the end of the frame. Null, or twice, is harmless.
  static void Destroy(SceneObject* object);
  static void Destroy(Component* component);
  static void DestroyAfter(SceneObject* object, double gameSeconds);
  void DestroyChildren();
  bool IsDestroyed() const { return m_destroyed; }

  const std::string& Name() const { return m_name; }
  void SetName(std::string_view name) { m_name = name; }
  // "Root/Child/Name", for messages.
  std::string Path() const;
  int InstanceId() const { return m_instanceId; }
  int Layer() const { return m_layer; }
  void SetLayer(int layer) { m_layer = layer; }
  const std::string& Tag() const { return m_tag; }
  void SetTag(std::string_view tag) { m_tag = tag; }
  // Counts for an object without a parent.
  void KeepAcrossScenes() { m_keptAcrossScenes = true; }
  bool IsKeptAcrossScenes() const { return m_keptAcrossScenes; }

  bool IsActive() const { return m_active; }
  bool IsActiveInHierarchy() const { return m_activeInHierarchy; }
  // Components learn of it before this returns.
  void SetActive(bool active);

  Transform& GetTransform() const { return static_cast<Transform&>(*m_components.front()); }
  SceneObject* Parent() const { return m_parent; }
  // It becomes the last child. A destroyed parent, or one below the object itself, is refused with a GameError.
  void SetParent(SceneObject* parent, Keep keep = Keep::Local);
  // Changes as soon as a child comes or goes: copy it, or walk by index, if that may happen.
  const std::vector<SceneObject*>& Children() const { return m_children; }
  // An index past the end makes it the last.
  void SetSiblingIndex(size_t index);

  // "a/b/c" below this object, inactive ones included; null on a miss.
  SceneObject* Find(std::string_view path) const;
  // The first of that name below this object, depth first.
  SceneObject* FindBelow(std::string_view name) const;
  // The first active one of that name in the scene.
  static SceneObject* FindInScene(std::string_view name);
  // Gives the message to every component of the object of that name; without such an object it is dropped.
  static void Deliver(std::string_view objectName, std::string_view method, std::string_view text);

  // The transform comes first.
  const std::vector<std::unique_ptr<Component>>& Components() const { return m_components; }
  Component& Add(const ComponentType& type);
  // Look-ups find derived classes too, and give null on a miss.
  Component* Get(const ComponentType& type) const;
  // Itself first, then its descendants depth first.
  Component* GetBelow(const ComponentType& type, Search search = Search::ActiveOnly) const;
  std::vector<Component*> GetAllBelow(const ComponentType& type, Search search = Search::ActiveOnly) const;
  // Itself first, then its nearest ancestor.
  Component* GetAbove(const ComponentType& type) const;

  template <class T>
  T& Add() {
    return static_cast<T&>(Add(TypeOf<T>()));
  }
  template <class T>
  T* Get() const {
    return static_cast<T*>(Get(TypeOf<T>()));
  }
  template <class T>
  T& GetOrAdd() {
    T* component = Get<T>();
    return component ? *component : Add<T>();
  }
  template <class T>
  T* GetBelow(Search search = Search::ActiveOnly) const {
    return static_cast<T*>(GetBelow(TypeOf<T>(), search));
  }
  template <class T>
  std::vector<T*> GetAllBelow(Search search = Search::ActiveOnly) const {
    std::vector<T*> all;
    for (Component* component : GetAllBelow(TypeOf<T>(), search)) all.push_back(static_cast<T*>(component));
    return all;
  }
  template <class T>
  T* GetAbove() const {
    return static_cast<T*>(GetAbove(TypeOf<T>()));
  }

 private:
  friend SceneObject* CounterpartInCopy(SceneObject* original);

  SceneObject(std::string_view name, const ComponentType& transformType);

  Component& Attach(const ComponentType& type);
  std::vector<SceneObject*>& Siblings() const;
  void Link(SceneObject* parent);
  void Unlink();
  void FollowActivation();
  void MarkActivation(std::vector<Ref<Component>>& concerned);
  void ShutdownTree();
  void BuryTree();

  SceneObject& CopyAsleep(SceneObject* parent) const;
  SceneObject& CopyShape() const;
  void CopyFields() const;
  void ForgetCopy() const;

  std::string m_name;
  std::string m_tag;
  int m_instanceId;
  int m_layer = 0;
  bool m_active = true;
  bool m_activeInHierarchy = false;
  bool m_isTemplateRoot = false;
  bool m_keptAcrossScenes = false;
  bool m_destroyed = false;
  SceneObject* m_parent = nullptr;
  std::vector<SceneObject*> m_children;
  std::vector<std::unique_ptr<Component>> m_components;
  mutable SceneObject* m_copyInProgress = nullptr;
};

}  // namespace Engine
