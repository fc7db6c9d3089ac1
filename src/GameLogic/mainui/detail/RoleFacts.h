// What the own card and another player's say alike of a role.
#pragma once

#include <optional>
#include <string>

#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"

namespace TzGame::RoleFacts {

inline constexpr auto kStoryDifficulty = ResDef::LevelDifficultType::DifficultNormal;

// How far the story has been played: the chapter's name, and "3/10".
struct Progress {
  std::string chapter;
  std::string stages;
};

// Nothing for a chapter that the table lacks.
std::optional<Progress> ProgressIn(int chapterId, int passedStages);

// The role is a PlayerData or an OtherPlayerData.
template <class Role>
std::optional<Progress> ProgressOf(const Role& role) {
  const int chapterId = role.GetCurUnlockChapterID(kStoryDifficulty, ResDef::ChapterType::CHAPTER_TYPE_NORMAL);
  return ProgressIn(chapterId, role.GetMaxPassStage(kStoryDifficulty, chapterId));
}

// Each has words for a role that has none.
std::string DivisionName(int divisionId);
std::string SectName(uint32_t sectId);

}  // namespace TzGame::RoleFacts
