/*
 * Turns elapsed time into a share from 0 to 1 and poses the rectangle by it. Advance adds time,
 * Share maps it through delay and loop, and Pose applies the effects that are set.
 */
#include "GameBase/ui/UIMotion.h"

#include "Engine/Frame/Clock.h"
#include "Engine/Math/Blend.h"
#include "Engine/Scene/Fields.h"

namespace TzGame {

void UIMotion::Advance(float seconds) {
  // Once finished, the rectangle is no longer written to.
  if (m_loop == MotionLoop::Once && m_posedShare == 1) return;
  m_elapsed += seconds;
  Pose(Share());
}

void UIMotion::ListFields(Fields& fields) {
  fields("seconds", m_seconds);
  fields("delay", m_delaySeconds);
  fields("loop", m_loop);
  fields("turn", m_turn);
  fields("move", m_move);
  fields("scale", m_scale);
  fields("alpha", m_alpha);
  // A copy takes over the pose that was reached, and must know how far that is.
  fields("posedShare", m_posedShare);
}

void UIMotion::OnEnabled() {
  if (m_turn != 0) GetRect().SetPivotWithoutMoving(kMiddle);
  m_elapsed = 0;
  Pose(0);
}

void UIMotion::OnUpdate() { Advance(Clock::Delta()); }

void UIMotion::OnDisabled() {
  if (m_loop == MotionLoop::Once) Pose(1);
}

float UIMotion::Share() const {
  // Also keeps the division below from a zero duration.
  if (m_seconds <= 0) return 1;
  const float passes = std::max(m_elapsed - m_delaySeconds, 0.0f) / m_seconds;
  if (m_loop == MotionLoop::Restart) return std::fmod(passes, 1.0f);
  // Passes of 0.25, 1 and 1.75 give 0.25, 1 and 0.25.
  if (m_loop == MotionLoop::PingPong) return 1 - std::abs(1 - std::fmod(passes, 2.0f));
  return std::min(passes, 1.0f);
}

void UIMotion::Pose(float share) {
  UiRect& rect = GetRect();
  // The move is added as a difference, so shifts by other code survive: from share 0.25 to 0.75, a
  // move of 100 adds 50.
  const float step = share - std::exchange(m_posedShare, share);
  if (m_turn != 0) rect.SetLocalRotation(Quaternion::AngleAxis(-m_turn * share, Vector3::Forward()));
  if (m_move != Vector2()) rect.SetAnchoredPosition(rect.AnchoredPosition() + m_move * step);
  if (m_scale != kUnchanged) rect.SetDrawnScale(Lerp(m_scale.x, m_scale.y, share));
  if (m_alpha != kUnchanged) rect.SetAlpha(Lerp(m_alpha.x, m_alpha.y, share));
}

}  // namespace TzGame
