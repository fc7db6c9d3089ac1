/*
 * Draws a button from two independent states, open and current. Each setter stores its own state
 * and calls ShowName, which needs both. OnCreate must run before them, since it takes the open
 * sprite and the resting place from the untouched icon.
 */
#include "GameLogic/mainui/home/HomeButton.h"

namespace TzGame {
namespace {

constexpr float kRestingScale = 0.67f;
constexpr float kCurrentScale = 0.83f;
constexpr float kRestingAlpha = 0.8f;
constexpr Vector3 kLift{0, 11, 0};

}  // namespace

void HomeButton::OnCreate() {
  m_openSprite = m_imgIcon->GetSprite();
  m_restingPlace = m_imgIcon.object()->GetTransform().LocalPosition();
}

void HomeButton::SetOpen(bool isOpen) {
  isOpen ? m_imgIcon->SetSprite(m_openSprite) : m_imgIcon.sprite("sy_img_lock");
  m_textName.alpha(isOpen ? 1 : kRestingAlpha);
  m_isOpen = isOpen;
  ShowName();
}

void HomeButton::SetCurrent(bool isCurrent) {
  SceneObject& icon = *m_imgIcon.object();
  const TweenOptions growth = {.seconds = kGrowSeconds, .unscaled = true};
  // Ends a growth still under way, so that a quick change of page does not leave two tweens
  // pulling at one icon.
  Tweens::CancelAll(icon);
  // Measured from the resting place, not the present one, so repeated calls do not add up: a
  // resting y of 5 gives 16 each time.
  Tweens::Move(icon.GetTransform(), isCurrent ? m_restingPlace + kLift : m_restingPlace, growth);
  Tweens::Scale(icon.GetTransform(), Vector3::One() * (isCurrent ? kCurrentScale : kRestingScale), growth);
  m_imgIcon.alpha(isCurrent ? 1 : kRestingAlpha);
  m_isCurrent = isCurrent;
  ShowName();
}

void HomeButton::ShowName() { m_textName.show(m_isCurrent || !m_isOpen); }

}  // namespace TzGame
