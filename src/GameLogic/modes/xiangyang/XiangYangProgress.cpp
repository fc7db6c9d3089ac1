/*
 * Finds the chapter of the XiangYang mode and looks up the role's progress in it at normal
 * difficulty, or null without a chapter or role.
 */
#include "GameLogic/modes/xiangyang/XiangYangProgress.h"

#include "GameLogic/level/stage/LevelCfgMgr.h"
#include "GameLogic/role/CurrentRole.h"

namespace TzGame {

const ChapterInfo* XiangYangProgress() {
  const auto* chapter = LevelCfgMgr::Instance().GetModeChapter(ResDef::ChapterType::CHAPTER_TYPE_XY);
  if (chapter == nullptr || !CurrentRole()) return nullptr;
  return CurrentRole()->GetChapterInfo(chapter->ChapterID, ResDef::LevelDifficultType::DifficultNormal);
}

}  // namespace TzGame
