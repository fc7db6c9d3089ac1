/*
 * Slides a widget to its place in shrinking steps, one per frame, and can make its object pop up
 * in scale. SetValue stores the start, the goal and the report; StartAnimation then runs the slide
 * as a routine, which ends on arrival. The routines hold references and test them again after
 * waiting, because the widget or its object can be destroyed meanwhile.
 */
#include "GameLogic/ui/common/CommonUIAnimationItem.h"

#include "Engine/Math/Blend.h"
#include "GameLogic/app/RoutineMgr.h"

namespace TzGame {
namespace {

// Each frame covers a share of the rest of the way, and that share sinks from the first towards the last.
constexpr float kFirstShare = 0.5f;
constexpr float kLastShare = 0.1f;
constexpr float kShareDecay = 0.1f;
constexpr float kRestAtReport = 0.12f;
constexpr float kArrivedDistance = 0.5f;

constexpr float kPopDelaySeconds = 0.015f;
constexpr float kPopScale = 1.2f;
constexpr float kGrowSeconds = 0.2f;
constexpr float kSettleSeconds = 0.08f;

}  // namespace

void CommonUIAnimationItem::SetValue(Vector3 origin, Vector3 end, EntryRank rank, const Delegate<void(int)>& report,
                                     int number) {
  if (m_root) m_root->GetTransform().SetLocalPosition(origin);
  m_origin = origin;
  m_end = end;
  m_rank = rank;
  m_report = report;
  m_number = number;
}

void CommonUIAnimationItem::StartAnimation() {
  // A start during a running slide is ignored, so two routines never move the same entry.
  if (!m_slide.IsRunning()) m_slide = RoutineMgr::Instance().StartGlobalRoutine("PlayAniomation", Slide(this));
}

void CommonUIAnimationItem::PlayScaleAnimation() {
  if (m_root) RoutineMgr::Instance().StartGlobalRoutine("StartScaleAnimation", Pop(m_root));
}

Routine CommonUIAnimationItem::Slide(Ref<CommonUIAnimationItem> entry) {
  float share = kFirstShare;
  while (entry && entry->m_root) {
    // The first step covers 0.46 of the rest, the second 0.424, and so on towards 0.1.
    share = Lerp(share, kLastShare, kShareDecay);
    if (entry->MoveOn(share)) break;
    co_await NextFrame();
  }
}

Routine CommonUIAnimationItem::Pop(Ref<SceneObject> object) {
  co_await Seconds(kPopDelaySeconds);
  if (!object) co_return;
  object->GetTransform().SetLocalScale({});
  const TweenId growing =
      Tweens::Scale(object->GetTransform(), Vector3::One() * kPopScale, {.seconds = kGrowSeconds, .onEnd = {}});
  co_await Seconds(kGrowSeconds);
  // Ends the growth for certain, so that it can't set the scale against the settling tween.
  Tweens::Cancel(growing);
  if (object) Tweens::Scale(object->GetTransform(), Vector3::One(), {.seconds = kSettleSeconds, .onEnd = {}});
}

bool CommonUIAnimationItem::MoveOn(float shareOfRest) {
  Transform& place = m_root->GetTransform();
  place.SetLocalPosition(Lerp(place.LocalPosition(), m_end, shareOfRest));
  const float rest = (m_end - place.LocalPosition()).Length();
  const bool hasArrived = rest < kArrivedDistance;
  if (hasArrived) place.SetLocalPosition(m_end);
  // On a way of 680 this holds from a rest below 81.6.
  const bool isNearlyThere = rest < kRestAtReport * (m_end - m_origin).Length();
  // The delegate is taken out before the call, so the frames that follow an early report don't
  // repeat it.
  if (hasArrived || (isNearlyThere && m_rank == EntryRank::NotLast)) std::exchange(m_report, {})(m_number);
  return hasArrived;
}

}  // namespace TzGame
