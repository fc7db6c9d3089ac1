/*
 * A timer takes 1 off the count each second of game time and is stopped once nothing is left: 2.5
 * goes on to 1.5, 0.5 and 0.
 */
#include "GameLogic/battle/hud/WaveCountdown.h"

#include "GameLogic/app/Tr.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

void WaveCountdown::Start(UIScope& scope, const Engine::TextHandle& label, float seconds) {
  Stop();
  m_label = label;
  m_timer = scope.Every(1, [this] { ShowSeconds(m_seconds - 1); }, TimeBase::Game);
  // Comes after the timer is made, so that a start with 0 or less stops it at once.
  ShowSeconds(seconds);
}

void WaveCountdown::ShowSeconds(float seconds) {
  m_seconds = std::max(seconds, 0.0f);
  // The clamp above turns any step below zero into exactly 0, which is why comparing a float for
  // equality works.
  if (m_seconds == 0) Stop();
  m_label.text(GeneralText(m_seconds) + Tr(TextDefine::ID_LABEL_COMM_SECOND));
}

}  // namespace TzGame
