// Base of a component that exists once, on its own child of a root object that outlives all scenes.
#pragma once

#include "Engine/Scene/Component.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

namespace UBehhaviourRoot {

// The object "__instset_root", made on first use.
SceneObject& GetRootGo();
// The component on the root's child "_TzGame.<type>"; both are made when that child is missing.
Component* FindOrCreate(const ComponentType& type);

}  // namespace UBehhaviourRoot

// T states its own kTypeName.
template <class T>
class BBehaviourSingleton : public Component {
 public:
  // Made on first use while the game is playing. Null outside play, and for good once it has been destroyed.
  static Ref<T> TryInstance() {
    static_assert(T::kTypeName != Component::kTypeName, "a behaviour singleton is known by its kTypeName");
    if (!sHaveInstanced) {
      sInstance = static_cast<T*>(UBehhaviourRoot::FindOrCreate(TypeOf<T>()));
      sHaveInstanced = HasInstance();
    }
    return sInstance;
  }
  // Throws GameError where TryInstance gives null.
  static T& Instance() { return *TryInstance(); }
  static bool HasInstance() { return sInstance.Get() != nullptr; }

 private:
  static inline bool sHaveInstanced = false;
  static inline Ref<T> sInstance;
};

}  // namespace TzGame
