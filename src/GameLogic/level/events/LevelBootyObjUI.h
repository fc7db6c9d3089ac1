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
  // So many rows higher than usual, above those of its neighbours.
  void LiftName(int rows) const;
  // It lies above all actors, so it fades where it would hide the hero.
  void Fade(float alpha) const { m_tag.Node().alpha(alpha); }
  // On their way to the hero all goods meet, and their names would cover each other.
  void HideName() const;

 private:
  SceneTag m_tag;
  Ref<SceneObject> m_effect;
};

}  // namespace TzGame
