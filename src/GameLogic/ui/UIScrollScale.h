// Works out a scale for each child of a carousel from its distance to the middle; the owner applies it.
#pragma once

#include "Engine/Ui/ScrollView.h"
#include "GameBase/EngineNames.h"

namespace TzGame {

class UIScrollScale {
 public:
  // A child has the border scale from `borderRange` on, which must be above 0.
  void Init(ScrollView* view, float centerScale, float borderScale, float borderRange);
  void SetCallback(const Delegate<void(SceneObject& child, float scale)>& callback) { m_callback = callback; }
  // Its owner calls it every frame.
  void Update();

 private:
  Ref<ScrollView> m_view;
  float m_centerScale = 1;
  float m_borderScale = 1;
  float m_borderRange = 1;
  Delegate<void(SceneObject&, float)> m_callback;
};

}  // namespace TzGame
