/*
 * Shows the old number and the gain together, runs the number to its new value within a second,
 * then clears the gain and makes the node swell once. A further ShowFight restarts the count but
 * leaves the closing timer as it was.
 */
#include "GameLogic/ui/tips/FightChangeUI.h"

#include "GameLogic/app/QorMath.h"
#include "QorProtoBase/Format.h"

namespace TzGame {
namespace {

constexpr float kOpenSeconds = 2;
constexpr float kCountSeconds = 1;
constexpr float kPopSeconds = 0.1f;
constexpr float kPopScale = 1.2f;

}  // namespace

void FightChangeUI::ShowFight(float oldFight, float newFight) {
  UpdateFight(oldFight);
  m_textAdd.text(Format("+{0}", QorMath::FloorToInt(newFight - oldFight)));
  if (GameTimer::IsNull(m_closeTimer)) {
    m_closeTimer = Scope().After(kOpenSeconds, Bind<&UIWindow::Close>(this));
  }
  // Two counts running together would overwrite each other's number.
  Tweens::Cancel(m_countTween);
  m_countTween =
      Tweens::Value(Scope(), oldFight, newFight,
                    {.seconds = kCountSeconds, .unscaled = true, .onEnd = Bind<&FightChangeUI::PopNumber>(this)},
                    Bind<&FightChangeUI::UpdateFight>(this));
}

void FightChangeUI::UpdateFight(float fight) { m_textCur.number(QorMath::FloorToInt(fight)); }

void FightChangeUI::PopNumber() {
  m_textAdd.text("");
  Tweens::Cancel(m_popTween);
  // Two passes of 0.1 seconds, up to 1.2 and back to 1, so the node ends at its normal scale.
  m_popTween = Tweens::Value(Scope(), 1, kPopScale,
                             {.seconds = kPopSeconds, .loop = TweenLoop::PingPong, .passes = 2, .unscaled = true},
                             [this](float scale) { m_goNode->GetTransform().SetLocalScale(Vector3::One() * scale); });
}

}  // namespace TzGame
