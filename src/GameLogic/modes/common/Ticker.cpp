#include "GameLogic/modes/common/Ticker.h"

#include "Engine/Frame/Tween.h"

namespace TzGame {
namespace {

constexpr float kUnitsPerSecond = 150;

}  // namespace

// The messages of one answer come in one go, and the newest of them may be the first to run.
void Ticker::AddMessage(const std::string& message) {
  m_messages.push_back(message);
  if (m_messages.size() > 1) return;
  Scope().After(0, [this] {
    m_shown = m_order == Order::OldestFirst ? m_messages.size() - 1 : 0;
    ShowNext();
  });
}

void Ticker::ShowLastingText(const std::string& text) {
  if (m_messages.empty()) m_textTip.text(text);
}

void Ticker::ShowNext() {
  if (m_order == Order::OldestFirst) {
    m_shown = m_shown + 1 < m_messages.size() ? m_shown + 1 : 0;
  } else {
    m_shown = m_shown > 0 ? m_shown - 1 : m_messages.size() - 1;
  }
  if (!m_textTip || !m_goWay) return;
  m_textTip.text(m_messages[m_shown]);
  const float way = m_goWay.rect()->Width();
  const float length = m_textTip->PreferredWidth();
  Tweens::Value(*m_textTip.object(), way, -length,
                {.seconds = (way + length) / kUnitsPerSecond, .onEnd = {&Scope(), [this] { ShowNext(); }}},
                [text = m_textTip](float x) { text.rect()->SetAnchoredPosition({x, 0}); });
}

}  // namespace TzGame
