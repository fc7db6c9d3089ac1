// A role's progress in the chapters of one type and difficulty.
#pragma once

#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/OrderedMap.h"

namespace TzGame {

struct ChapterInfo {
  ResDef::LevelDifficultType DifficultType{};
  int ChapterID = 0;
  int MaxPassStage = 0;
  int BattleCount = 0;
  int PassCount = 0;
  int DailyBattleCount = 0;
  int DailyMaxStage = 0;
  int RedoubleCnt = 0;  // the doubling level of a hell chapter

  void Reset() { *this = {DifficultType, ChapterID}; }
};

struct ChapterGroupInfo {
  // Makes a record for every chapter of that difficulty, whatever the chapter's own type.
  ChapterGroupInfo(ResDef::LevelDifficultType difficult, ResDef::ChapterType type);

  // Zeroes the counters; the unlocked chapter stays.
  void ResetData();
  ChapterInfo* GetChapterInfo(int chapterId) { return AllChapterInfos.Find(chapterId); }

  ResDef::LevelDifficultType DifficultType;
  ResDef::ChapterType Type;
  int UnlockChapterID = 0;
  OrderedMap<int, ChapterInfo> AllChapterInfos;
};

}  // namespace TzGame
