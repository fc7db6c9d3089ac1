/*
 * Fills a group with one fresh record per chapter of its difficulty, read from the chapter table,
 * and can later zero those records in place.
 */
#include "GameLogic/level/stage/ChapterGroupInfo.h"

#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameProto/ResDef/ChapterConfig.h"

namespace TzGame {

ChapterGroupInfo::ChapterGroupInfo(ResDef::LevelDifficultType difficult, ResDef::ChapterType type)
    : DifficultType(difficult), Type(type) {
  for (const ResDef::ChapterConfig* chapter : LevelCfgMgr::Instance().GetDiffcultAllChapterCfgs(difficult)) {
    AllChapterInfos.Set(chapter->ChapterID, {difficult, chapter->ChapterID});
  }
}

void ChapterGroupInfo::ResetData() {
  // Reset keeps each record's difficulty and chapter ID, so the record still matches its map key.
  for (auto& [chapterId, chapter] : AllChapterInfos) chapter.Reset();
}

}  // namespace TzGame
