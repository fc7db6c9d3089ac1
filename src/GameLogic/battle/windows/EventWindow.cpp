/*
 * Gives choice windows a common start: it breaks off the touch movement, cuts the offer to its
 * count and lets the body grow into place.
 */
#include "GameLogic/battle/windows/EventWindow.h"

#include <algorithm>

#include "GameLogic/events/IBattleLogic.h"

namespace TzGame {

void EventWindow::RegisterEvent() { IBattleLogic::BreakTouchMove(); }

std::span<const int32_t> EventWindow::OfferedSkills(int count, std::span<const int32_t> skillList) {
  // A count of 5 over 3 ids gives 3, a negative one none; first() past the end is undefined.
  return skillList.first(std::clamp<std::ptrdiff_t>(count, 0, std::ssize(skillList)));
}

void EventWindow::ScaleIn(SceneObject* body) {
  constexpr float kStartScale = 0.4f;
  if (body == nullptr) return;
  body->GetTransform().SetLocalScale(Vector3::One() * kStartScale);
  // Unscaled, to run while the game is paused.
  Tweens::Scale(body->GetTransform(), Vector3::One(), {.seconds = 0.2f, .ease = Ease::Out, .unscaled = true});
}

}  // namespace TzGame
