/*
 * Works out which ordinary chapters are open to a role, and records how far he has come in each.
 * Each chapter and difficulty has one entry in his LevelData, and a PassCount above 0 means
 * cleared. IsUnlocked derives the answer anew from these entries and his level, while UnlockList
 * is a derived copy that RefreshUnlocks rebuilds. RecordProgress does both steps in order; whoever
 * changes PassCount otherwise must refresh the list himself.
 */
#include "standin/services/level/ChapterProgress.h"

#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/LevelDifficultType.h"

namespace StandIn {

using namespace ResDef;

namespace {

constexpr auto kOrdinary = static_cast<int32_t>(ChapterType::CHAPTER_TYPE_NORMAL);
constexpr auto kNormalDifficulty = static_cast<int32_t>(LevelDifficultType::DifficultNormal);

// Being a template, it gives a const pointer for a const role and a writable one for ProgressIn.
// Null means that he has no entry yet.
auto* FindProgress(auto& levelData, const net::ChapterInfo& chapter) {
  auto& entries = levelData.ChapterDataList;
  auto* found = std::find_if(entries.begin(), entries.end(), [&](const net::CSChapterDataEntry& entry) {
    return entry.Chapter.ChapterID == chapter.ChapterID && entry.Chapter.Difficult == chapter.Difficult;
  });
  return found != entries.end() ? found : nullptr;
}

struct ChapterLevel {
  net::ChapterInfo chapter;
  int level = 1;
  STORED(ChapterLevel, chapter, level)
};

const DataFile<std::vector<ChapterLevel>> kChapterLevels("level/chapterLevels");

// A chapter that the data file doesn't name needs no level. If it is named more than once, each of
// its levels must be reached.
bool HasLevelFor(const Player& player, const ChapterConfig& row) {
  return std::ranges::none_of(*kChapterLevels, [&](const ChapterLevel& needed) {
    return needed.chapter.ChapterID == row.ChapterID && needed.chapter.Difficult == row.Difficult &&
           player.Base().Level < needed.level;
  });
}

bool IsDifficultyOpen(const Player& player, LevelDifficultType difficulty) {
  if (difficulty == LevelDifficultType::DifficultNormal) return true;
  const bool isElite = difficulty == LevelDifficultType::DifficultElite;
  // Both gates hang on a chapter of the normal difficulty, so hell doesn't ask for any elite
  // clear.
  const int chapterId = IntParam(isElite ? FuncIdDef::UnlockEliteNormalChapter : FuncIdDef::UnLockHellChapterID);
  return HasCleared(player, {chapterId, kNormalDifficulty});
}

// Follows the table up to the first chapter that he hasn't cleared. With 1 and 2 cleared, the
// answer is 3 if his level suffices, otherwise 2. The result serves as an upper bound on IDs, so
// the rows of a difficulty must stand in ascending order.
int32_t LastOpenChapter(const Player& player, LevelDifficultType difficulty) {
  if (!IsDifficultyOpen(player, difficulty)) return 0;
  int32_t last = 0;
  for (const ChapterConfig& row : Table<ChapterConfig>()) {
    // A locked row is passed over and doesn't end the walk, so the chapter behind it can still
    // open.
    if (row.ChapterType != kOrdinary || row.Difficult != difficulty || row.ChapterID == 0 || row.IsLocked) continue;
    const bool isCleared = HasCleared(player, {row.ChapterID, row.Difficult});
    // A cleared chapter stays open even if his level is below what the data file asks.
    if (isCleared || HasLevelFor(player, row)) last = row.ChapterID;
    if (!isCleared) break;
  }
  return last;
}

}  // namespace

bool IsUnlocked(const Player& player, const ChapterConfig& chapter) {
  if (chapter.ChapterType != kOrdinary) return true;
  const int32_t last = LastOpenChapter(player, static_cast<LevelDifficultType>(chapter.Difficult));
  // IsLocked is tested again because a locked chapter can lie below the last open one: with 3
  // locked, the last may be 4.
  return !chapter.IsLocked && chapter.ChapterID >= 1 && chapter.ChapterID <= last;
}

bool IsAboutToUnlock(const Player& player, const ChapterConfig& chapter) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  // Reads the run rather than the progress, since the PassCount of the chapter just won rises only
  // when its result is recorded.
  return run.IsUnderWay() && run.IsAllCleared() && run.chapter.Difficult == chapter.Difficult &&
         run.chapter.ChapterID + 1 == chapter.ChapterID && HasLevelFor(player, chapter);
}

bool HasCleared(const Player& player, const net::ChapterInfo& chapter) {
  const net::CSChapterDataEntry* progress = FindProgress(player.Data().LevelData, chapter);
  return progress != nullptr && progress->PassCount > 0;
}

int BestStageIn(const Player& player, const net::ChapterInfo& chapter) {
  const net::CSChapterDataEntry* progress = FindProgress(player.Data().LevelData, chapter);
  return progress != nullptr ? progress->MaxPassStage : 0;
}

net::CSChapterDataEntry& ProgressIn(Player& player, const net::ChapterInfo& chapter) {
  net::CSLevelData& levelData = player.Data().LevelData;
  net::CSChapterDataEntry* progress = FindProgress(levelData, chapter);
  return progress != nullptr ? *progress : levelData.ChapterDataList.push_back({.Chapter = chapter});
}

void RecordProgress(Player& player, const net::ChapterInfo& chapter, int clearedCount) {
  net::CSChapterDataEntry& progress = ProgressIn(player, chapter);
  // A worse run never lowers his best.
  progress.MaxPassStage = std::max(progress.MaxPassStage, clearedCount);
  progress.DailyMaxStage = std::max(progress.DailyMaxStage, clearedCount);
  // Of 10 stages, 9 only raise the best stage, while 10 also add a pass. Each further full clear
  // adds another.
  if (clearedCount >= std::ssize(StagesOf(chapter))) ++progress.PassCount;
  // Comes after the pass is counted, because the list is derived from it.
  RefreshUnlocks(player);
}

void RefreshUnlocks(Player& player) {
  using enum LevelDifficultType;
  List<net::CSUnLockChapterInfo>& unlocks = player.Data().LevelData.UnlockList;
  // Removes only the ordinary entries, so those of other chapter types survive and the three added
  // below never pile up.
  EraseIf(unlocks, [](const net::CSUnLockChapterInfo& entry) { return entry.ChapterType == kOrdinary; });
  for (const LevelDifficultType difficulty : {DifficultNormal, DifficultElite, DifficultHell}) {
    unlocks.push_back({kOrdinary, static_cast<int32_t>(difficulty), LastOpenChapter(player, difficulty)});
  }
}

}  // namespace StandIn
