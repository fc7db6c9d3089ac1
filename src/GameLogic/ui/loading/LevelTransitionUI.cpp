/*
 * Drives the alpha of the cover with two tweens: Init raises it and then runs the stored action,
 * and OnLevelLoaded lowers it and then closes the window. Both use the opacity and time that
 * OnCreate reads from the parameters.
 */
#include "GameLogic/ui/loading/LevelTransitionUI.h"

#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"

namespace TzGame {
namespace {

constexpr float kFadeOutSlowdown = 1.5f;

}

void LevelTransitionUI::Init(const Delegate<void()>& load) {
  if (load) m_loadAction = load;
  // A fade-out left running would close the window during the new load.
  Tweens::Cancel(m_tweenOut);
  Tweens::Cancel(m_tweenIn);
  m_tweenIn = Fade(0, m_coveredAlpha, m_fadeInSeconds, [this] { m_loadAction(); });
}

void LevelTransitionUI::OnLevelLoaded() {
  Tweens::Cancel(m_tweenOut);
  // A fade-in of 0.4 seconds gives a fade-out of 0.6.
  m_tweenOut = Fade(m_coveredAlpha, 0, m_fadeInSeconds * kFadeOutSlowdown, Bind<&UIWindow::Close>(this));
}

void LevelTransitionUI::OnCreate() {
  m_coveredAlpha = Param(ResDef::FuncIdDef::LevelTransitionAlpha);
  m_fadeInSeconds = Param(ResDef::FuncIdDef::LevelTransitionSpeed);
}

// In real time: a window may stop the game while the cover still lies over it.
TweenId LevelTransitionUI::Fade(float from, float to, float seconds, const Delegate<void()>& onEnd) {
  UpdateImageAlpha(from);
  return Tweens::Value(Scope(), from, to, {.seconds = seconds, .unscaled = true, .onEnd = onEnd},
                       Bind<&LevelTransitionUI::UpdateImageAlpha>(this));
}

}  // namespace TzGame
