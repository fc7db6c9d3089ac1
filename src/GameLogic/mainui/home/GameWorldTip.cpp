/*
 * Works through a queue of passes: AddMessage appends them, StartPass sets up the front one, and
 * OnUpdate moves it and drops it at the end of its way. The front entry stays queued while it
 * scrolls, so an empty queue means idle and closes the window. Positions come from elapsed real
 * time, not from counted frames.
 */
#include "GameLogic/mainui/home/GameWorldTip.h"

#include "Engine/Frame/Clock.h"
#include "GameBase/util/DStringUtil.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/common/BroadcastText.h"
#include "GameProto/net/CSBroadcastNotifyRes.h"

namespace TzGame {
namespace {

constexpr float kUnitsPerSecond = 150;
constexpr size_t kPassesPerMessage = 2;

}  // namespace

void GameWorldTip::AddMessage(const net::CSBroadcastNotifyRes& msg) {
  // Must be read before the insert. A message that arrives during a pass then waits its turn and
  // does not restart the running text.
  const bool isIdle = m_passes.empty();
  m_passes.insert(m_passes.end(), kPassesPerMessage, DStringUtil::OnOneLine(TextOfBroadcast(msg)));
  if (isIdle) StartPass();
}

void GameWorldTip::StartPass() {
  m_textTip.text(m_passes.front());
  // A text 300 wide in a window of 600 has a way of 900: x runs from 450 to -450, in 6 seconds.
  m_wayLength = m_textTip->PreferredWidth() + m_tfWindow.rect()->Width();
  m_passStartTime = Clock::Real();
  MoveText(m_wayLength / 2);
}

void GameWorldTip::OnUpdate() {
  if (m_passes.empty()) return Close();
  const auto& place = BattleSys::Instance().IsInBattle() ? m_tfInBattle : m_tfAtHome;
  m_goPanel.rect()->SetAnchoredPosition(place.rect()->AnchoredPosition());
  const float travelled = static_cast<float>(Clock::Real() - m_passStartTime) * kUnitsPerSecond;
  if (travelled <= m_wayLength) return MoveText(m_wayLength / 2 - travelled);
  m_passes.pop_front();
  if (!m_passes.empty()) StartPass();
}

void GameWorldTip::MoveText(float x) {
  UiRect& text = *m_textTip.rect();
  text.SetAnchoredPosition({x, text.AnchoredPosition().y});
}

}  // namespace TzGame
