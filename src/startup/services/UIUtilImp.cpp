/*
 * Puts colour gradients on interface elements and passes click-sound handlers on to the button
 * widget. An element's gradient lives in a component that is added on first use and then reused.
 */
#include "startup/services/UIUtilImp.h"

#include "Engine/Scene/SceneObject.h"
#include "Engine/Ui/GradientEffect.h"
#include "GameBase/ui/UIButtonSound.h"

namespace TzGame {

void UIUtilImp::SetGradientColor(UiRect* rectTran, const GradientColors& gradient) {
  if (rectTran == nullptr) return;
  GradientEffect& effect = rectTran->Object().GetOrAdd<GradientEffect>();
  // A reused effect may have been switched off by DisableGradientColor, so it is switched on each
  // time.
  effect.SetEnabled(true);
  effect.colorTop = gradient.colorTop;
  effect.colorBottom = gradient.colorBottom;
  effect.colorLeft = gradient.colorLeft;
  effect.colorRight = gradient.colorRight;
  effect.splitText = gradient.splitTextGradient;
  effect.offsetVertical = gradient.gradientOffsetVertical;
  effect.offsetHorizontal = gradient.gradientOffsetHorizontal;
  // Comes last, so that the rebuild sees the complete set of new values.
  effect.Rebuild();
}

void UIUtilImp::DisableGradientColor(UiRect* rectTran) {
  // Get is used and not GetOrAdd, so an element that never had a gradient does not gain an effect
  // here.
  GradientEffect* effect = rectTran ? rectTran->Object().Get<GradientEffect>() : nullptr;
  if (effect) effect->SetEnabled(false);
}

void UIUtilImp::RegEngineUIClickSound(std::function<void(int)> onClick) {
  if (onClick) UIButtonSound::AddPlaySoundAction(std::move(onClick));
}

}  // namespace TzGame
