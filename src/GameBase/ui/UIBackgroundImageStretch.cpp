/*
 * Scales both axes by the larger aspect over the smaller, so the factor is never below 1.
 */
#include "GameBase/ui/UIBackgroundImageStretch.h"

#include "Engine/Scene/Fields.h"
#include "Engine/Scene/Transform.h"
#include "Engine/Ui/Screen.h"

namespace TzGame {

void UIBackgroundImageStretch::DoImageStretch(float standardAspect) {
  const float aspect = Screen::Size().x / Screen::Size().y;
  if (aspect == standardAspect) return;
  // A 0.5625 standard on a 0.45 screen gives 0.5625 / 0.45 = 1.25.
  const float scale = standardAspect > aspect ? standardAspect / aspect : aspect / standardAspect;
  GetTransform().SetLocalScale({scale, scale, 1});
}

void UIBackgroundImageStretchEx::ListFields(Fields& fields) { fields("m_defaultAspect", m_defaultAspect); }

}  // namespace TzGame
