// A role's chapter progress, for every chapter type and difficulty.
#pragma once

#include <vector>

#include "GameLogic/level/stage/ChapterGroupInfo.h"

namespace net {
struct CSLevelData;
}

namespace TzGame {

class PlayerLevelData {
 public:
  PlayerLevelData();

  // Replaces all counters; unlocked chapters that the record does not name stay. Unknown chapters are skipped.
  void InitData(const net::CSLevelData& levelData);
  void ResetData();

  // Null for an unknown difficulty; an unknown type counts as the normal one.
  ChapterGroupInfo* GetChapterGroupInfo(ResDef::LevelDifficultType difficult, ResDef::ChapterType type);
  // Null for a chapter that the table lacks.
  ChapterInfo* GetChapterInfo(ResDef::LevelDifficultType difficult, int chapterId);

  int LeadStudentBootyCount = 0;

 private:
  std::vector<ChapterGroupInfo> m_groups;
};

}  // namespace TzGame
