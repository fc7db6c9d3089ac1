/*
 * Merges level gains into one span until StartProgress shows it; the window's close event ends the
 * step.
 */
#include "GameLogic/mainui/unlock/UnlockLevelProgress.h"

#include "Engine/Ui/Pointer.h"
#include "GameLogic/events/ILevelUpUI.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

void UnlockLevelProgress::Init() {
  GameEvent::AddListener(ILevelUpUI::AnnounceLevelsSince, Bind<&UnlockLevelProgress::OnGain>(this));
  GameEvent::AddListener(ILevelUpUI::OnLevelUpUIClose, [this] { EndProgress(); });
}

// Two requests that were sent together tell of the same level.
void UnlockLevelProgress::OnGain(uint32_t oldLevel) {
  // After 10 to 12 is noted, a second request since 10 is raised to 12 and dropped. A later gain
  // to 13 widens an unshown span to 10 to 13, or starts 12 to 13 if the first was shown.
  oldLevel = std::max(oldLevel, m_state.newLevel);
  if (!CurrentRole() || CurrentRole()->Level() <= oldLevel) return;
  m_state = {m_state.oldLevel.value_or(oldLevel), CurrentRole()->Level()};
  RequestReCheck();
}

void UnlockLevelProgress::StartProgress() {
  const std::optional<uint32_t> oldLevel = std::exchange(m_state.oldLevel, std::nullopt);
  if (!oldLevel) return EndProgress();
  ILevelUpUI::ShowLevelUpUI(*oldLevel, m_state.newLevel);
  Engine::Pointer::LetBeSeen(Engine::Pointer::Place::WholeScreen);  // he may be tapping on
}

}  // namespace TzGame
