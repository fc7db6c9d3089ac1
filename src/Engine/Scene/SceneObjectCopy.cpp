// Copying takes three passes, so that a handle may point to any place in the tree: shape, fields, waking.
#include <algorithm>

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/SceneObject.h"
#include "QorProtoBase/ScopeExit.h"

namespace Engine {

SceneObject& SceneObject::Copy(SceneObject* parent) const {
  SceneObject& copy = CopyAsleep(parent);
  copy.FollowActivation();
  return copy;
}

// The world placement is set after the copy has its parent, because both setters convert through
// it, and before FollowActivation, so that waking components find the copy already in place.
SceneObject& SceneObject::Copy(SceneObject* parent, Vector3 worldPosition, Quaternion worldRotation) const {
  SceneObject& copy = CopyAsleep(parent);
  copy.GetTransform().SetPosition(worldPosition);
  copy.GetTransform().SetRotation(worldRotation);
  copy.FollowActivation();
  return copy;
}

SceneObject& SceneObject::CopyAsTemplate() const {
  SceneObject& copy = CopyAsleep(nullptr);
  copy.Unlink();
  copy.m_isTemplateRoot = true;
  copy.Link(nullptr);
  return copy;
}

SceneObject& SceneObject::CopyAsleep(SceneObject* parent) const {
  SceneObject* copy = nullptr;
  {
    // Clears the marks in the original tree even if a pass throws. A mark left behind would make
    // CounterpartInCopy answer with this old copy later on.
    const ScopeExit forget([this] { ForgetCopy(); });
    copy = &CopyShape();
    CopyFields();
  }
  // Linked only after the original has been walked, so a copy placed below its own original is not
  // copied in turn.
  copy->Link(parent);
  return *copy;
}

SceneObject& SceneObject::CopyShape() const {
  SceneObject& copy = *new SceneObject(m_name, GetTransform().Type());
  m_copyInProgress = &copy;
  copy.m_tag = m_tag;
  copy.m_layer = m_layer;
  copy.m_active = m_active;
  copy.m_components.reserve(m_components.size());
  // The constructor has already made the transform at index 0. The order must stay the same, since
  // CopyFields pairs components by index.
  for (size_t i = 1; i < m_components.size(); ++i) {
    copy.Attach(m_components[i]->Type()).m_enabled = m_components[i]->m_enabled;
  }
  copy.m_children.reserve(m_children.size());
  for (const SceneObject* child : m_children) copy.m_children.emplace_back(&child->CopyShape())->m_parent = &copy;
  return copy;
}

void SceneObject::CopyFields() const {
  for (size_t i = 0; i < m_components.size(); ++i) m_copyInProgress->m_components[i]->CopyFrom(*m_components[i]);
  for (const SceneObject* child : m_children) child->CopyFields();
}

void SceneObject::ForgetCopy() const {
  m_copyInProgress = nullptr;
  for (const SceneObject* child : m_children) child->ForgetCopy();
}

// An object outside the tree being copied has no mark and is returned itself, so a handle to it
// still points there.
SceneObject* CounterpartInCopy(SceneObject* original) {
  return original && original->m_copyInProgress ? original->m_copyInProgress : original;
}

// Pairs by place: index 2 of the original's object gives index 2 of that object's counterpart.
Component* CounterpartInCopy(Component* original) {
  if (original == nullptr) return nullptr;
  const auto& components = original->Object().Components();
  const auto place = std::ranges::find(components, original, &std::unique_ptr<Component>::get);
  return CounterpartInCopy(&original->Object())->Components()[place - components.begin()].get();
}

}  // namespace Engine
