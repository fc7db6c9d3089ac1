#include "GameLogic/ui/tips/TipUI.h"

#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

constexpr float kShowSeconds = 1.0f;
constexpr float kGapSeconds = 0.2f;

}  // namespace

void TipUI::ShowNewTip(const std::string& tip) {
  if (std::ranges::find(m_waitTip, tip) != m_waitTip.end()) return;
  m_waitTip.push_back(tip);
  RefreshTip();
}

void TipUI::RefreshTip() {
  if (m_status == Status::Init) {
    if (m_waitTip.empty()) return;
    m_textTip.text(m_waitTip.front());
    m_waitTip.pop_front();
    return SetStatus(Status::Show);
  }

  const bool showing = m_status == Status::Show;
  if (GameTime::unscaledTime <= m_statusTime + (showing ? kShowSeconds : kGapSeconds)) return;
  if (m_waitTip.empty()) return Close();
  m_textTip.text("");
  SetStatus(showing ? Status::Cool : Status::Init);
}

void TipUI::SetStatus(Status status) {
  m_status = status;
  m_statusTime = GameTime::unscaledTime;
  m_goStrip.show(status == Status::Show);
}

}  // namespace TzGame
