/*
 * Holds the selected chapter and its difficulty for the role that is logged in. The first change
 * of level data picks a starting chapter and sends it to the server; later ones leave the
 * selection alone. After that, ChangeSelectChpater stores each real change and raises
 * OnSelectChapter. Logging out resets the state, so the next role gets a first pick of its own.
 */
#include "GameLogic/level/select/SelectChapterDataMgr.h"

#include "GameLogic/app/save/SaveRecords.h"
#include "GameLogic/events/IActorLogicEvent.h"
#include "GameLogic/events/ILevelUI.h"
#include "GameLogic/mainui/home/GuideSys.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/social/team/TeamNetMsgMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

using ResDef::LevelDifficultType;

// The chapter that he last entered, as far as it is open to him; else the newest normal one.
std::pair<int, LevelDifficultType> FirstSelection() {
  const auto newest = [](LevelDifficultType difficult) {
    return ActorHelper::GetCurUnlockChapterID(difficult, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  };
  const auto exists = [](int chapterId, LevelDifficultType difficult) {
    // A guide chapter counts as absent, so a saved one is passed over.
    return !GuideSys::Instance().CheckIsGuideChapter(chapterId) &&
           Table<ResDef::ChapterConfig>().Find(chapterId, difficult) != nullptr;
  };
  const auto& saved = ClientSaveData::Instance().GetSaveData<ActorSaveData>();
  const auto lastDifficult = static_cast<LevelDifficultType>(saved.LastSelectDifficult);
  // The save may name a chapter beyond this role's progress: 12 saved with 9 unlocked gives 9.
  const int lastId = std::min(saved.LastSelectChapterID, newest(lastDifficult));
  if (exists(lastId, lastDifficult)) return {lastId, lastDifficult};

  constexpr auto kNormal = LevelDifficultType::DifficultNormal;
  // Chapter 1 is the last resort and is returned without a test.
  return {exists(newest(kNormal), kNormal) ? newest(kNormal) : 1, kNormal};
}

}  // namespace

void SelectChapterDataMgr::Init() {
  GameEvent::AddListener(IActorLogicEvent::OnMainPlayerLevelDataChange, [this] { InitData(); });
}

void SelectChapterDataMgr::InitData() {
  if (m_state.hasFirstSelection) return;
  const auto [chapterId, difficult] = FirstSelection();
  // The flag is set together with the pick, so later level data can't overwrite what the player
  // has chosen since.
  m_state = {.hasFirstSelection = true, .chapterId = chapterId, .difficult = difficult};
  TeamNetMsgMgr::Instance().TeamChangeSelectChapterReq(chapterId, difficult);
}

void SelectChapterDataMgr::ChangeSelectChpater(int chapterId, LevelDifficultType difficult) {
  // An answer that only repeats the current selection, such as the first pick, raises no event.
  if (chapterId == m_state.chapterId && difficult == m_state.difficult) return;
  m_state.chapterId = chapterId;
  m_state.difficult = difficult;
  ILevelUI::OnSelectChapter(chapterId, difficult);
}

const ResDef::ChapterConfig* SelectChapterDataMgr::SelectedChapter() const {
  return Table<ResDef::ChapterConfig>().Get(m_state.chapterId, m_state.difficult);
}

}  // namespace TzGame
