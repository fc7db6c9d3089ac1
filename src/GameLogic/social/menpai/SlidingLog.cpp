#include "GameLogic/social/menpai/SlidingLog.h"

#include "Engine/Ui/EventTrigger.h"
#include "Engine/Ui/Layout.h"

namespace TzGame {

void SlidingLog::OnCreate() {
  const auto hold = [this](const PointerEvent&) { Tweens::Cancel(m_slide); };
  m_root->GetOrAdd<EventTrigger>().Add(PointerAction::Down, {this, hold});
}

void SlidingLog::Fill(const std::vector<std::string>& lines) {
  constexpr float kSlideSeconds = 0.2f;
  m_lines.fill(*this, m_vlayLines, lines, &MenPaiMainUIMsgItem::SetText);
  ScrollView* view = m_root->Get<ScrollView>();
  if (view == nullptr || !m_vlayLines) return;
  Layout::Rebuild(*m_vlayLines.rect());
  const float range = view->ScrollRange(Axis::Vertical);
  if (range <= 0) return;
  view->StopMovement();
  Tweens::Cancel(m_slide);
  m_slide = Tweens::Value(Scope(), view->Scrolled(Axis::Vertical), range, {.seconds = kSlideSeconds},
                          [view = Ref(view)](float scrolled) { view->SetScrolled(Axis::Vertical, scrolled); });
}

}  // namespace TzGame
