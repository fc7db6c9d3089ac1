/*
 * Eases a scroll view that has nearly stopped on to the nearest whole row, a step in each late
 * update. It leaves the view alone while a finger drags it and at or beyond its ends.
 */
#include "Engine/Ui/RowStops.h"

#include <algorithm>
#include <cmath>

#include "Engine/Frame/Clock.h"
#include "Engine/Scene/Fields.h"
#include "Engine/Ui/ScrollView.h"

namespace Engine {
namespace {

constexpr float kSpeedCaught = 150;
constexpr float kCatchingSeconds = 0.08f;
constexpr float kCaughtDistance = 0.5f;

}  // namespace

void RowStops::ListFields(Fields& fields) { fields("rowHeight", m_rowHeight); }

void RowStops::OnLateUpdate() {
  auto* scroll = Object().Get<ScrollView>();
  if (!scroll) return;
  const float end = scroll->ScrollRange(Axis::Vertical);
  const float scrolled = scroll->Scrolled(Axis::Vertical);

  const float moved = std::abs(scrolled - m_scrolledBefore);
  const float seconds = Clock::UnscaledDelta();
  m_scrolledBefore = scrolled;
  // Beyond its ends the list springs back by itself.
  if (scroll->IsDragged() || moved > kSpeedCaught * seconds || scrolled <= 0 || scrolled >= end) return;
  // At 260 with rows of 100 this is 40, towards 300; were the end at 280, it would be 20.
  const float away = std::min(std::round(scrolled / m_rowHeight) * m_rowHeight, end) - scrolled;
  if (away == 0) return;
  scroll->StopMovement();
  // The share follows the time passed, not the number of frames. The last half unit is taken at
  // once, since shares alone would only come ever nearer.
  const float share = std::abs(away) < kCaughtDistance ? 1 : 1 - std::exp(-seconds / kCatchingSeconds);
  scroll->SetScrolled(Axis::Vertical, scrolled + away * share);
  // Otherwise the pull itself would count as movement in the next frame and could break off the
  // catching.
  m_scrolledBefore = scroll->Scrolled(Axis::Vertical);
}

}  // namespace Engine
