/*
 * A small state machine stepped on each update: Init shows the front tip, Show lasts 1 second, and
 * Cool hides the strip for 0.2 seconds before Init takes the next. Unscaled time keeps it going
 * while the game is paused.
 */
#include "GameLogic/ui/tips/TipUI.h"

#include <cmath>

#include "GameLogic/app/GameTime.h"

namespace TzGame {
namespace {

constexpr float kShowSeconds = 1.0f;
constexpr float kGapSeconds = 0.2f;
constexpr float kWidestLine = 600;

}  // namespace

void TipUI::ShowNewTip(const std::string& tip) {
  if (std::ranges::find(m_waitTip, tip) != m_waitTip.end()) return;
  m_waitTip.push_back(tip);
  // Lets an idle strip show the tip now and not at the next update.
  RefreshTip();
}

void TipUI::RefreshTip() {
  if (m_status == Status::Init) {
    if (m_waitTip.empty()) return;
    ShowText(m_waitTip.front());
    m_waitTip.pop_front();
    return SetStatus(Status::Show);
  }

  const bool showing = m_status == Status::Show;
  if (GameTime::unscaledTime <= m_statusTime + (showing ? kShowSeconds : kGapSeconds)) return;
  // Cool is entered only with a tip waiting, so this closes straight from Show, without the gap.
  if (m_waitTip.empty()) return Close();
  m_textTip.text("");
  SetStatus(showing ? Status::Cool : Status::Init);
}

// The strip is as wide as a short tip; a long one takes several lines.
void TipUI::ShowText(const std::string& tip) {
  m_textTip.text(tip);
  // A preferred width of 250.3 gives 251, and one of 900 gives 600.
  m_textTip.rect()->SetExtent(Axis::Horizontal, std::min(std::ceil(m_textTip->PreferredWidth()), kWidestLine));
}

void TipUI::SetStatus(Status status) {
  m_status = status;
  m_statusTime = GameTime::unscaledTime;
  m_goStrip.show(status == Status::Show);
}

}  // namespace TzGame
