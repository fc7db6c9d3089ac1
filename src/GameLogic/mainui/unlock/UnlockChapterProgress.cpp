/*
 * Compares the newest unlocked chapter of each difficulty with the one noted before. A change to
 * an unlocked chapter marks the difficulty as pending and asks the queue for a run. StartProgress
 * then opens the window with the noted chapter, and the window's close event ends the step.
 */
#include "GameLogic/mainui/unlock/UnlockChapterProgress.h"

#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ICommUI.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/mainui/unlock/UnlockNewChapterUI.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/ui/UISys.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

void UnlockChapterProgress::Init() {
  GameEvent::AddListener(IActorLogicEvent::OnMainPlayerLevelDataChange, [this] { OnLevelDataChange(); });
  GameEvent::AddListener(ILevelUI::OnUnlockNewChapterUIClose, [this] { EndProgress(); });
}

void UnlockChapterProgress::OnLevelDataChange() {
  using enum ResDef::LevelDifficultType;
  for (const auto difficult : {DifficultNormal, DifficultElite, DifficultHell}) Observe(difficult);
  if (m_state.pending) RequestReCheck();
}

// What is seen first after the login is only noted.
void UnlockChapterProgress::Observe(ResDef::LevelDifficultType difficult) {
  const int chapterId = ActorHelper::GetCurUnlockChapterID(difficult, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  // The first sight inserts the id itself, so the comparison below finds no change.
  int& lastId = m_state.lastMaxUnlockChapterId.try_emplace(difficult, chapterId).first->second;
  // A further chapter of the pending difficulty only moves the id: from 4 to 5 and then 6 before
  // the window opens, 6 is shown.
  if (chapterId != lastId && (!m_state.pending || difficult < *m_state.pending)) {
    const auto* chapter = Table<ResDef::ChapterConfig>().Find(chapterId, difficult);
    // Leaves the noted id at the last chapter that exists.
    if (chapter == nullptr) return;  // the last one has been cleared
    if (chapter->IsLocked != 1) m_state.pending = difficult;
  }
  lastId = chapterId;
}

void UnlockChapterProgress::StartProgress() {
  // Cleared before the window opens, so an unlock that comes meanwhile can be noted anew.
  const std::optional<ResDef::LevelDifficultType> difficult = std::exchange(m_state.pending, std::nullopt);
  UnlockNewChapterUI* window = difficult ? UISys::Mgr().ShowWindow<UnlockNewChapterUI>() : nullptr;
  if (window == nullptr) return EndProgress();
  window->InitUI(m_state.lastMaxUnlockChapterId[*difficult], *difficult);
  ICommUI::ShowUnlockChapterUI(true);
}

}  // namespace TzGame
