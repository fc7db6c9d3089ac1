/*
 * Remembers the id of the newest wait and measures real time from the moment the window became
 * visible. The spinner's element starts hidden and appears after 1 second; after 10 the window
 * closes itself, unless it waits for a relay battle.
 */
#include "GameLogic/ui/waiting/WaitingUI.h"

#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

constexpr float kInvisibleSeconds = 1;
constexpr float kTimeOutSeconds = 10;
constexpr float kSpinDegrees = -720;
constexpr float kSpinSeconds = 0.6f;
constexpr float kPulseAlpha = 0.4f;
constexpr float kPulseSeconds = 0.4f;

}  // namespace

void WaitingUI::ShowWaitUI(uint32_t waitId, const std::string& tip) {
  m_waitId = waitId;
  m_labelTip.text(tip.empty() ? m_defaultTip : tip);
}

bool WaitingUI::FinWaitUI(uint32_t waitId) {
  // While 1000002 is outstanding, 1000008 is refused, and either 1000002 or 0 ends the wait.
  if (waitId != WaitIds::kAny && waitId != m_waitId) return false;
  m_waitId = WaitIds::kAny;
  return true;
}

void WaitingUI::BindMemberProperty() {
  m_goUIElem.show(false);
  // Kept because ShowWaitUI overwrites the label, and a later wait without a tip needs this text
  // again.
  m_defaultTip = m_labelTip.text();
}

void WaitingUI::OnVisible() {
  m_shownTime = GameTime::unscaledTime;
  // Becoming visible again would otherwise add a second spin and pulse to the first.
  Tweens::CancelAll(Scope());
  Tweens::Value(Scope(), 0, kSpinDegrees, {.seconds = kSpinSeconds, .loop = TweenLoop::Restart, .unscaled = true},
                [this](float degrees) {
                  m_spriteRotIcon->GetTransform().SetLocalRotation(Quaternion::AngleAxis(degrees, Vector3::Forward()));
                });
  Tweens::Value(Scope(), 1, kPulseAlpha, {.seconds = kPulseSeconds, .loop = TweenLoop::PingPong, .unscaled = true},
                [this](float alpha) { m_rectIcon.alpha(alpha); });
}

void WaitingUI::OnUpdate() {
  const float elapsed = GameTime::unscaledTime - m_shownTime;
  if (elapsed > kInvisibleSeconds) m_goUIElem.show(true);
  if (elapsed > kTimeOutSeconds && m_waitId != WaitIds::kRelayBattle) Close();
}

}  // namespace TzGame
