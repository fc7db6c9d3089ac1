// The place of one effect in a cell that is filled again and again: a new effect replaces the one before.
#pragma once

#include "GameLogic/ui/effects/UIEffectWidget.h"

namespace TzGame {

// The effect ends with its owner.
class EffectSlot {
 public:
  // Keeps the effect that is there if it is the same. None, or an id without a row, leaves the slot empty.
  void Show(UIWindowBase& owner, SceneObject* node, CommonEffectID effectId, int sortOrder = 1);
  // For an effect that a table names by its template.
  void ShowPath(UIWindowBase& owner, SceneObject* node, const std::string& path, int sortOrder = 1);
  void Clear();
  void ClipTo(ScrollView* scrollView);

  // Null while it is empty.
  SceneObject* Object() const { return m_effect; }

 private:
  bool Prepare(UIWindowBase& owner, SceneObject* node);

  Ref<UIEffectWidget> m_host;
  Ref<SceneObject> m_effect;
  CommonEffectID m_effectId = CommonEffectID::None;
  std::string m_path;
};

}  // namespace TzGame
