// The label that stands for dropped goods in the stage: icon, name and count. It is seen for as long as it lives.
#pragma once

#include "GameLogic/scene/SceneTag.h"

namespace BattleCore {
struct LevelDropParam;
}

namespace TzGame {

class LevelBootyObjUI {
 public:
  // An item that no table knows is not shown.
  explicit LevelBootyObjUI(const BattleCore::LevelDropParam& drop);
  ~LevelBootyObjUI();

  void PlaceAt(Vector3 scenePoint) const { m_tag.PlaceAt(scenePoint); }

 private:
  SceneTag m_tag;
  Ref<SceneObject> m_effect;
};

}  // namespace TzGame
