/*
 * Runs one tween between two alphas and writes each value into the text's colour. OnStart fetches
 * the text and its colour first, since the tween is bound to the text's object.
 */
#include "GameBase/ui/UIBreathingLight.h"

#include "Engine/Scene/Fields.h"

namespace TzGame {

void UIBreathingLight::ShowBreathingLightEffect() {
  if (m_loopTweenId || !m_qorText) return;
  m_loopTweenId =
      Tweens::Value(m_qorText->Object(), m_startAlpha, m_endAlpha, {.seconds = m_animTime, .loop = TweenLoop::PingPong},
                    Bind<&UIBreathingLight::OnUpdateValue>(this));
}

void UIBreathingLight::OnUpdateValue(float alpha) {
  // Built from the stored colour, so a colour set elsewhere after OnStart is overwritten.
  if (m_qorText) m_qorText->SetColor(m_oldColor.WithAlpha(alpha));
}

void UIBreathingLight::Destroy() {
  // The id stays set, which blocks a later start.
  if (m_loopTweenId) Tweens::Cancel(*m_loopTweenId);
}

void UIBreathingLight::ListFields(Fields& fields) {
  fields("m_startAlpha", m_startAlpha);
  fields("m_endAlpha", m_endAlpha);
  fields("m_animTime", m_animTime);
}

void UIBreathingLight::OnStart() {
  m_qorText = Object().Get<Text>();
  if (m_qorText) m_oldColor = m_qorText->GetColor();
  ShowBreathingLightEffect();
}

}  // namespace TzGame
