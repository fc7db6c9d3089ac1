/*
 * Finds or makes the components of the behaviour singletons, each on a child of one root object
 * that scene changes leave alone.
 */
#include "GameBase/BBehaviourSingleton.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame::UBehhaviourRoot {

SceneObject& GetRootGo() {
  static Ref<SceneObject> root;
  // The reference reads as null once the root is destroyed; a new one is then made.
  if (!root) {
    root = SceneObject::Create("__instset_root");
    root->KeepAcrossScenes();
  }
  return *root;
}

Component* FindOrCreate(const ComponentType& type) {
  if (!Clock::IsPlaying()) return nullptr;
  const std::string name = "_TzGame." + std::string(type.name);
  if (const SceneObject* child = GetRootGo().Find(name)) return child->Get(type);
  return &SceneObject::Create(name, &GetRootGo()).Add(type);
}

}  // namespace TzGame::UBehhaviourRoot
