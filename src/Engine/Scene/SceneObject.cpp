/*
 * Builds, switches, searches and takes down the tree of scene objects. An object owns its
 * components, while its place in the tree is a plain pointer in its parent's children or in one of
 * World's lists of roots. Activation and destruction each take two passes, because callbacks may
 * change the tree: MarkActivation sets the state before components hear of it, and ShutdownTree
 * makes the last calls while handles still hold, before BuryTree ends them and gives the memory to
 * World.
 */
#include "Engine/Scene/SceneObject.h"

#include <algorithm>

#include "Engine/Frame/DelayedCalls.h"
#include "Engine/Frame/Log.h"
#include "Engine/Scene/CastByClass.h"
#include "Engine/Scene/World.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"

namespace Engine {
namespace {

int g_lastInstanceId = 0;

// Visits the object and its descendants depth first, until the visit answers true.
template <class Visit>
bool Walk(const SceneObject& object, Search search, const Visit& visit) {
  // The object at the top is visited even if it is inactive; the search mode only decides about
  // those below.
  if (visit(object)) return true;
  return std::ranges::any_of(object.Children(), [&](const SceneObject* child) {
    return (child->IsActive() || search == Search::IncludeInactive) && Walk(*child, search, visit);
  });
}

// Callbacks may add and remove components, so they are made over a list of handles.
std::vector<Ref<Component>> ComponentsOf(const SceneObject& object) {
  // Components added during the callbacks are not in this list; Add has made their first calls
  // itself.
  std::vector<Ref<Component>> components;
  for (const auto& component : object.Components()) components.emplace_back(component.get());
  return components;
}

}  // namespace

SceneObject::SceneObject(std::string_view name, const ComponentType& transformType)
    : m_name(name), m_instanceId(++g_lastInstanceId) {
  // The transform comes before all else, since Link already calls it.
  Attach(transformType);
}

SceneObject& SceneObject::Create(std::string_view name, SceneObject* parent, const ComponentType& transformType) {
  SceneObject& object = *new SceneObject(name, transformType);
  object.Link(parent);
  // Only now can components be created, so they find the parent in place. If Link has buried the
  // object, this does nothing.
  object.FollowActivation();
  return object;
}

SceneObject& SceneObject::CreateTemplate(std::string_view name, const ComponentType& transformType) {
  SceneObject& object = *new SceneObject(name, transformType);
  // Set before Link, since Siblings chooses the list of roots by it. It also keeps the tree
  // inactive, so its components get no calls.
  object.m_isTemplateRoot = true;
  object.Link(nullptr);
  return object;
}

void SceneObject::Destroy(SceneObject* object) {
  if (object == nullptr || object->m_destroyed) return;
  object->ShutdownTree();
  if (!object->Life().IsAlive()) return;  // a callback has destroyed an ancestor
  // Must come before BuryTree, which clears m_parent, and with it the way to the list that holds
  // the object.
  object->Unlink();
  object->BuryTree();
}

void SceneObject::Destroy(Component* component) {
  if (component == nullptr || component->IsDestroyed()) return;
  SceneObject& object = component->Object();
  if (component == &object.GetTransform()) throw GameError("a transform goes only with its object");
  component->Shutdown();
  component->ExpireRefs();
  // Looked up only after Shutdown, whose callbacks may have added or removed components.
  const auto owner = std::ranges::find(object.m_components, component, &std::unique_ptr<Component>::get);
  World::Instance().FreeLater(std::move(*owner));
  object.m_components.erase(owner);
  object.GetTransform().OnPartsChanged();
}

void SceneObject::DestroyAfter(SceneObject* object, double gameSeconds) {
  if (object != nullptr) DelayedCalls::Add(*object, gameSeconds, [object] { Destroy(object); });
}

void SceneObject::DestroyChildren() {
  // Over a copy, since each Destroy takes the child out of m_children.
  for (SceneObject* child : std::vector(m_children)) Destroy(child);
}

void SceneObject::ShutdownTree() {
  // Set first: from here on a callback can't destroy or move this object, and what it makes below
  // it is shut down at once by Link.
  m_destroyed = true;
  for (const Ref<Component>& component : ComponentsOf(*this)) {
    if (component) component->Shutdown();
  }
  // A callback may rescue a child by giving it another parent. A child whose own callback has brought us here is
  // visited again, so that the rest of its tree is shut down before it is buried with us.
  for (SceneObject* child : std::vector(m_children)) {
    if (child->m_parent == this) child->ShutdownTree();
  }
}

void SceneObject::BuryTree() {
  ExpireRefs();
  m_activeInHierarchy = false;
  m_parent = nullptr;
  for (const auto& component : m_components) component->ExpireRefs();
  for (SceneObject* child : std::exchange(m_children, {})) child->BuryTree();
  // Up to here the object has belonged to nobody but itself, so this must happen once for each
  // object.
  World::Instance().FreeLater(std::unique_ptr<SceneObject>(this));
}

std::string SceneObject::Path() const { return m_parent ? m_parent->Path() + "/" + m_name : m_name; }

void SceneObject::SetActive(bool active) {
  if (m_active == active) return;
  m_active = active;
  if (m_parent) m_parent->GetTransform().OnPartsChanged();
  FollowActivation();
}

// The whole tree has its new state before the first component hears of it.
void SceneObject::FollowActivation() {
  std::vector<Ref<Component>> concerned;
  MarkActivation(concerned);
  for (const Ref<Component>& component : concerned) {
    // Each component reads the state anew, so if an earlier callback has switched the object back,
    // it has nothing to do.
    if (component) component->FollowActivation();
  }
}

void SceneObject::MarkActivation(std::vector<Ref<Component>>& concerned) {
  const bool active = m_active && !m_destroyed && (m_parent ? m_parent->m_activeInHierarchy : !m_isTemplateRoot);
  // Nothing below can have changed either, so the branch is left out. Switching on a child of an
  // inactive parent ends here; its turn comes with the parent's.
  if (active == m_activeInHierarchy) return;
  m_activeInHierarchy = active;
  for (const auto& component : m_components) concerned.emplace_back(component.get());
  for (SceneObject* child : m_children) child->MarkActivation(concerned);
}

void SceneObject::SetParent(SceneObject* parent, Keep keep) {
  // A template root given no parent has the same parent as before, but still has to move to the
  // scene's roots.
  if (m_destroyed || (parent == m_parent && !m_isTemplateRoot)) return;
  // Refuses a parent that is this object, lies below it, or has a destroyed object above it.
  // Nothing has been changed yet when this throws.
  for (const SceneObject* above = parent; above != nullptr; above = above->m_parent) {
    if (above == this || above->m_destroyed) throw GameError(Format("{0} can't go below {1}", m_name, parent->Path()));
  }

  // Taken before Unlink, as these values depend on the old parents.
  Transform& transform = GetTransform();
  const Vector3 position = keep == Keep::World ? transform.Position() : Vector3();
  const Quaternion rotation = transform.Rotation();
  const Vector3 scale = transform.WorldScale();
  Unlink();
  // Between the two: Unlink needs the old flag to find the list the object is in, Link the new one
  // to choose where it goes.
  m_isTemplateRoot = false;
  Link(parent);
  if (keep == Keep::World) {
    transform.SetPosition(position);
    transform.SetRotation(rotation);
    transform.SetLocalScale(parent ? Unscaled(scale, parent->GetTransform().WorldScale()) : scale);
  }
  FollowActivation();
}

std::vector<SceneObject*>& SceneObject::Siblings() const {
  if (m_parent != nullptr) return m_parent->m_children;
  return m_isTemplateRoot ? World::Instance().templateRoots : World::Instance().sceneRoots;
}

void SceneObject::Link(SceneObject* parent) {
  if (parent != nullptr && parent->m_destroyed) {
    // What is made below an object that has just been destroyed shares its fate.
    ShutdownTree();
    // It was never put in a list, so there is nothing to unlink.
    BuryTree();
    return;
  }
  m_parent = parent;
  Siblings().push_back(this);
  GetTransform().OnParentChanged();
  if (m_parent) m_parent->GetTransform().OnPartsChanged();
}

void SceneObject::Unlink() {
  // Siblings goes by m_parent, so this comes before m_parent is cleared.
  std::erase(Siblings(), this);
  if (SceneObject* parent = std::exchange(m_parent, nullptr)) parent->GetTransform().OnPartsChanged();
}

void SceneObject::SetSiblingIndex(size_t index) {
  std::vector<SceneObject*>& siblings = Siblings();
  // A buried object is in no list and is not put back into one.
  if (std::erase(siblings, this) == 0) return;
  // The index counts without the object itself: in A, B, C, moving A to 1 gives B, A, C. One past
  // the end means last.
  siblings.insert(siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size())), this);
  if (m_parent) m_parent->GetTransform().OnPartsChanged();
}

SceneObject* SceneObject::Find(std::string_view path) const {
  const size_t slash = path.find('/');
  for (SceneObject* child : m_children) {
    if (child->m_name != path.substr(0, slash)) continue;
    SceneObject* found = slash == path.npos ? child : child->Find(path.substr(slash + 1));
    // Of several children with the same name, the first that has the rest of the path is taken.
    // Inactive ones count too.
    if (found != nullptr) return found;
  }
  return nullptr;
}

SceneObject* SceneObject::FindBelow(std::string_view name) const {
  for (SceneObject* child : m_children) {
    // Goes to the bottom of one child before it looks at the next, so a deep match can come before
    // a direct child.
    if (SceneObject* found = child->m_name == name ? child : child->FindBelow(name)) return found;
  }
  return nullptr;
}

SceneObject* SceneObject::FindInScene(std::string_view name) {
  const SceneObject* found = nullptr;
  const auto isNamed = [&](const SceneObject& object) { return object.m_name == name && (found = &object); };
  for (const SceneObject* root : World::Instance().sceneRoots) {
    // Walk does not ask whether its first object is active, so the root is checked here.
    if (root->m_active && Walk(*root, Search::ActiveOnly, isNamed)) break;
  }
  return const_cast<SceneObject*>(found);
}

void SceneObject::Deliver(std::string_view objectName, std::string_view method, std::string_view text) {
  const SceneObject* object = FindInScene(objectName);
  if (object == nullptr) return;
  for (const Ref<Component>& component : ComponentsOf(*object)) {
    if (component) Guarded([&] { component->OnMessage(method, text); });
  }
}

Component& SceneObject::Attach(const ComponentType& type) {
  std::unique_ptr<Component> component = type.create();
  // Thrown before the list is touched, so a class that can't be made leaves the object unchanged.
  if (!component) throw GameError(Format("a {0} can't be added to {1}", type.name, m_name));
  component->m_object = this;
  component->m_type = &type;
  return *m_components.emplace_back(std::move(component));
}

Component& SceneObject::Add(const ComponentType& type) {
  Component& component = Attach(type);
  GetTransform().OnPartsChanged();
  // On a destroyed object the component is shut down before OnCreated could run, so it gets no
  // calls at all. The list still owns it, so the reference returned can be used.
  if (m_destroyed) {
    component.Shutdown();
    component.ExpireRefs();
  }
  component.FollowActivation();
  return component;
}

Component* SceneObject::Get(const ComponentType& type) const {
  for (const auto& component : m_components) {
    // In the order they were added, so the first match wins. Classes derived from the wanted one
    // match as well.
    if (IsOfClass(*component, type)) return component.get();
  }
  return nullptr;
}

Component* SceneObject::GetBelow(const ComponentType& type, Search search) const {
  Component* found = nullptr;
  Walk(*this, search, [&](const SceneObject& object) { return (found = object.Get(type)) != nullptr; });
  return found;
}

std::vector<Component*> SceneObject::GetAllBelow(const ComponentType& type, Search search) const {
  std::vector<Component*> all;
  Walk(*this, search, [&](const SceneObject& object) {
    for (const auto& component : object.m_components) {
      if (IsOfClass(*component, type)) all.push_back(component.get());
    }
    // Never true, so that Walk goes on to the end.
    return false;
  });
  return all;
}

Component* SceneObject::GetAbove(const ComponentType& type) const {
  // Begins with the object itself, and takes inactive ones as well.
  for (const SceneObject* object = this; object != nullptr; object = object->m_parent) {
    if (Component* component = object->Get(type)) return component;
  }
  return nullptr;
}

}  // namespace Engine
