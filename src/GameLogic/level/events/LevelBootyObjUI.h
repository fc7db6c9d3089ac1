// The label that stands for dropped goods in the stage: icon, name and count. It is seen for as long as it lives.
#pragma once

#include <cstdint>
#include <string>

#include "GameLogic/scene/SceneTag.h"
#include "GameProto/ResDef/ColorQuality.h"

namespace BattleCore {
struct LevelDropParam;
}

namespace TzGame {

class LevelBootyObjUI {
 public:
  // An item that no table knows is not shown.
  explicit LevelBootyObjUI(const BattleCore::LevelDropParam& drop);
  ~LevelBootyObjUI();

  void PlaceAt(Vector3 scenePoint);
  // Counts another drop of the same goods, whose own label then needs no name. False for different ones, and once the
  // name is hidden.
  bool CountIn(const BattleCore::LevelDropParam& drop);
  // It lies above all actors, so it fades where it would hide the hero.
  void Fade(float alpha) const;
  // On their way to the hero all goods meet, and their names would cover each other.
  void HideName() { m_nameTag.Destroy(); }

 private:
  void ShowName() const;

  SceneTag m_tag;
  SceneTag m_nameTag;
  Ref<SceneObject> m_effect;
  int32_t m_itemId = 0;
  bool m_isFixEquip = false;
  int32_t m_count = 0;
  std::string m_name;
  ResDef::ColorQuality m_quality{};
};

}  // namespace TzGame
