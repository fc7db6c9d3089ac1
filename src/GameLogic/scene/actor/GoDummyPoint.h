// Finds the named points of a model at which weapons, wings and effects are attached, and remembers them.
#pragma once

#include <map>
#include <string_view>

#include "BattleCore/combat/display/DummyPoint.h"
#include "Engine/Scene/SceneObject.h"

namespace TzGame {

class GoDummyPoint {
 public:
  // Forgets all that was found or missed; due whenever the tree below the root changes.
  void Refresh(Engine::SceneObject* root);

  // Null on a miss, and for a name that is no dummy point's.
  Engine::Transform* GetDummyPoint(BattleCore::DummyPoint dummy);
  Engine::Transform* GetDummyPoint(std::string_view name);

 private:
  Ref<Engine::SceneObject> m_root;
  std::map<BattleCore::DummyPoint, Ref<Engine::Transform>> m_dummyCacheMap;
};

}  // namespace TzGame
