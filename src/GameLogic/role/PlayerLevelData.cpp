/*
 * Holds chapter progress in one group for each pair of chapter type and difficulty. The groups are
 * created once by the constructor, and later calls only reset or fill them, so pointers from the
 * getters stay usable while the object lives and is not moved or assigned. InitData resets first,
 * then applies unlocks, then counters.
 */
#include "GameLogic/role/PlayerLevelData.h"

#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/net/CSChapterDataEntry.h"
#include "GameProto/net/CSLevelData.h"
#include "GameProto/net/CSUnLockChapterInfo.h"

namespace TzGame {
namespace {

using ResDef::ChapterType;
using ResDef::LevelDifficultType;

constexpr ChapterType kFirstType = ChapterType::CHAPTER_TYPE_NORMAL;
// The constructor and GetChapterGroupInfo both treat the types as one unbroken range. A type added
// after this one gets no group and is taken for normal until this bound moves.
constexpr ChapterType kLastType = ChapterType::CHAPTER_TYPE_XIANYUAN;
constexpr LevelDifficultType kDifficulties[] = {LevelDifficultType::DifficultNormal, LevelDifficultType::DifficultElite,
                                                LevelDifficultType::DifficultHell};

}  // namespace

PlayerLevelData::PlayerLevelData() {
  for (int type = static_cast<int>(kFirstType); type <= static_cast<int>(kLastType); ++type) {
    for (const LevelDifficultType difficult : kDifficulties) {
      m_groups.emplace_back(difficult, static_cast<ChapterType>(type));
    }
  }
}

void PlayerLevelData::InitData(const net::CSLevelData& levelData) {
  // Must come first: the loops below write only the chapters that the message names, so old
  // counters would otherwise survive in the rest.
  ResetData();
  for (const net::CSUnLockChapterInfo& unlock : levelData.UnlockList) {
    ChapterGroupInfo* group = GetChapterGroupInfo(static_cast<LevelDifficultType>(unlock.Difficult),
                                                  static_cast<ChapterType>(unlock.ChapterType));
    if (group != nullptr) group->UnlockChapterID = unlock.ChapterID;
  }
  for (const net::CSChapterDataEntry& entry : levelData.ChapterDataList) {
    ChapterInfo* chapter =
        GetChapterInfo(static_cast<LevelDifficultType>(entry.Chapter.Difficult), entry.Chapter.ChapterID);
    if (chapter == nullptr) continue;
    chapter->MaxPassStage = entry.MaxPassStage;
    chapter->BattleCount = entry.BattleCount;
    chapter->PassCount = entry.PassCount;
    chapter->DailyBattleCount = entry.DailyBattleCount;
    chapter->DailyMaxStage = entry.DailyMaxStage;
    chapter->RedoubleCnt = entry.RedoubleCnt;
  }
  LeadStudentBootyCount = levelData.LeadStudentBootyCount;
}

void PlayerLevelData::ResetData() {
  for (ChapterGroupInfo& group : m_groups) group.ResetData();
}

ChapterGroupInfo* PlayerLevelData::GetChapterGroupInfo(LevelDifficultType difficult, ChapterType type) {
  // Applies to unlock records as well, so one with a type outside the range lands in the normal
  // group of its difficulty.
  if (type < kFirstType || type > kLastType) type = ChapterType::CHAPTER_TYPE_NORMAL;
  for (ChapterGroupInfo& group : m_groups) {
    if (group.Type == type && group.DifficultType == difficult) return &group;
  }
  return nullptr;
}

ChapterInfo* PlayerLevelData::GetChapterInfo(LevelDifficultType difficult, int chapterId) {
  // Progress entries carry no chapter type, so it is looked up from the chapter id and difficulty
  // to find the right group.
  const ChapterType type = LevelCfgMgr::Instance().GetChapterType(chapterId, difficult);
  ChapterGroupInfo* group = GetChapterGroupInfo(difficult, type);
  return group != nullptr ? group->GetChapterInfo(chapterId) : nullptr;
}

}  // namespace TzGame
