/*
 * Turns the finger that holds the stick into a steering direction and draws knob and arrow to
 * match; the input axes step in when there is no finger or it has hardly moved. Pointer events
 * record only which finger holds the stick and where it came down. Its present place is looked up
 * among the touches at every use, for drawing as for the direction, so neither needs the other to
 * have run first. The hold ends in BreakMove alone, which also restores the rest look and stops
 * the hero.
 */
#include "GameLogic/battle/input/TouchMove.h"

#include <cmath>
#include <numbers>

#include "Engine/Frame/Input.h"
#include "Engine/Ui/EventTrigger.h"
#include "Engine/Ui/Pointer.h"
#include "GameLogic/app/DLogger.h"
#include "GameLogic/battle/flow/BattleCoreSys.h"
#include "GameLogic/events/IBattleLogic.h"

namespace TzGame {
namespace {

constexpr float kKnobRadius = 50;
// Each axis has its own, so that a slightly crooked drag still leads straight.
constexpr float kDeadZone = 10;
constexpr float kLeastAxisValue = 0.01f;

Vector2 KnobAt(Vector2 offset) { return offset.Length() > kKnobRadius ? offset.Normalized() * kKnobRadius : offset; }

// While an input field has the focus the axes are ignored, so that typing does not walk the hero.
std::optional<Vector2> KeyDirection() {
  const Vector2 axes = Engine::Input::Axes();
  const bool isPushed = std::abs(axes.x) > kLeastAxisValue || std::abs(axes.y) > kLeastAxisValue;
  return isPushed && Engine::InputField::Focused() == nullptr ? std::optional(axes) : std::nullopt;
}

}  // namespace

void TouchMove::OnCreate() {
  m_restPosition = m_goBase.rect()->AnchoredPosition();
  m_restAlpha = m_goBase.rect()->Alpha();
  auto& trigger = m_root->GetOrAdd<Engine::EventTrigger>();
  trigger.Add(Engine::PointerAction::Down, Bind<&TouchMove::OnPointDown>(this));
  trigger.Add(Engine::PointerAction::Up, Bind<&TouchMove::OnPointUp>(this));
  AddUIEvent(IBattleLogic::BreakTouchMove, [this] { BreakMove(); });
  InPutSys::Instance().SetMoveCtrlUI(this);
}

void TouchMove::OnDestroy() {
  // Another control may have been set in the meantime, and that one must stay.
  if (InPutSys::Instance().MoveCtrlUI() == this) InPutSys::Instance().SetMoveCtrlUI(nullptr);
}

std::optional<Vector2> TouchMove::FingerPosition() const {
  for (const Engine::Touch& touch : Engine::Input::Touches()) {
    if (touch.fingerId == m_fingerId) return touch.position;
  }
  return std::nullopt;
}

void TouchMove::TakeRestingFinger() {
  const auto isFree = [this](Vector2 place) {
    return Engine::Pointer::TapReceiver(Engine::Pointer::HitTest(place)) == m_root.Get();
  };
  for (const Engine::Touch& touch : Engine::Input::Touches()) {
    if (!m_fingerId && isFree(touch.position)) Engine::Pointer::HandOver(touch.fingerId, *m_root);
  }
  // With no finger taken, the search goes on in each update until the battle has counted its first
  // frame and the stick's own centre can be tapped; after that it is not repeated.
  m_hasStarted =
      m_fingerId || (BattleCoreSys::Instance().GetFrameID() > 0 && isFree(m_goBase.rect()->CenterOnScreen()));
}

void TouchMove::OnPointDown(const Engine::PointerEvent& event) {
  // A second finger is ignored while the first one holds.
  if (m_fingerId && m_fingerId != event.pointerId) return;
  m_fingerId = event.pointerId;
  m_centre = transform()->ScreenToLocal(event.position);
  m_goBase.rect()->SetLocalPosition({m_centre.x, m_centre.y, 0});
  m_goBase.alpha(1);
  IBattleLogic::StartTouchMove();
}

void TouchMove::OnPointUp(const Engine::PointerEvent& event) {
  if (m_fingerId == event.pointerId) BreakMove();
}

void TouchMove::BreakMove() {
  m_fingerId.reset();
  m_goBase.rect()->SetAnchoredPosition(m_restPosition);
  m_goBase.alpha(m_restAlpha);
  m_goKnob.rect()->SetAnchoredPosition({});
  m_goArrow.show(false);
  InPutSys::HeroStopManualMove();
}

void TouchMove::OnUpdate() {
  if (!m_hasStarted) TakeRestingFinger();
  if (!m_fingerId) return;
  const std::optional<Vector2> finger = FingerPosition();
  if (!finger) {
    DLogger::Error("invalid fingerId[{0}]", *m_fingerId);
    return BreakMove();
  }
  const Vector2 offset = OffsetOf(*finger);
  m_goKnob.rect()->SetAnchoredPosition(KnobAt(offset));
  m_goArrow.show(true);
  // Straight up gives 0, an offset of (-20, 0) gives 90 and (20, 0) gives -90.
  const float degreesFromUp = std::atan2(-offset.x, offset.y) * 180 / std::numbers::pi_v<float>;
  m_goArrow.rect()->SetLocalRotation(Quaternion::AngleAxis(degreesFromUp, Vector3::Forward()));
}

std::optional<Vector2> TouchMove::TryGetMoveDir() const {
  const std::optional<Vector2> finger = FingerPosition();
  if (!finger) return KeyDirection();
  const Vector2 offset = OffsetOf(*finger);
  const Vector2 knob = KnobAt(offset);
  // The dead zone is measured on the raw offset, not on the shortened knob: (200, 20) becomes a
  // knob of about (49.8, 5) and keeps both axes, while (200, 9) keeps only x.
  const Vector2 direction{std::abs(offset.x) >= kDeadZone ? knob.x : 0, std::abs(offset.y) >= kDeadZone ? knob.y : 0};
  return direction == Vector2() ? KeyDirection() : direction;
}

}  // namespace TzGame
