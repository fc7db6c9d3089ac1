/*
 * Replaces the lines and scrolls to their end with a single tween, kept in m_slide. A new Fill or
 * a touch cancels it, so two slides never pull at the view together.
 */
#include "GameLogic/social/menpai/SlidingLog.h"

#include <algorithm>
#include <cmath>

#include "Engine/Ui/EventTrigger.h"

namespace TzGame {

void SlidingLog::OnCreate() {
  const auto hold = [this](const PointerEvent&) { Tweens::Cancel(m_slide); };
  m_root->GetOrAdd<EventTrigger>().Add(PointerAction::Down, {this, hold});
}

void SlidingLog::Fill(const std::vector<std::string>& lines) {
  constexpr float kSlideSeconds = 0.2f;
  m_lines.fill(*this, m_vlayLines, lines, &MenPaiMainUIMsgItem::SetText);
  const Ref<ScrollView> view = m_root->Get<ScrollView>();
  Tweens::Cancel(m_slide);
  // The lines get their heights with the frame's layout, after which the first step comes.
  const float start = view->Scrolled(Axis::Vertical);
  m_slide = Tweens::Value(Scope(), 0, 1, {.seconds = kSlideSeconds}, [view, start](float share) {
    const float end = view->ScrollRange(Axis::Vertical);
    view->StopMovement();
    // The end is read anew at each step. The smaller value keeps the start within a log that has
    // become shorter; from 100 to 300, half the way is 200.
    view->SetScrolled(Axis::Vertical, std::lerp(std::min(start, end), end, share));
  });
}

}  // namespace TzGame
