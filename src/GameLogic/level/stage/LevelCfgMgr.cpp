#include "GameLogic/level/stage/LevelCfgMgr.h"

namespace TzGame {

using ResDef::ChapterConfig;
using ResDef::LevelDifficultType;

std::vector<const ChapterConfig*> LevelCfgMgr::GetDiffcultAllChapterCfgs(LevelDifficultType difficult) const {
  std::vector<const ChapterConfig*> chapters;
  for (const ChapterConfig& chapter : GetAllChapterConfig()) {
    if (chapter.Difficult == difficult) chapters.push_back(&chapter);
  }
  return chapters;
}

const ChapterConfig* LevelCfgMgr::GetChapterCfg(int chapterId, LevelDifficultType difficult) const {
  return m_dictChapterCfg.TryGetValue(ResBinUtil::Make64Key(chapterId, static_cast<uint32_t>(difficult)));
}

ResDef::ChapterType LevelCfgMgr::GetChapterType(int chapterId, LevelDifficultType difficult) const {
  const ChapterConfig* chapter = GetChapterCfg(chapterId, difficult);
  if (chapter == nullptr) return ResDef::ChapterType::CHAPTER_TYPE_NORMAL;
  return static_cast<ResDef::ChapterType>(chapter->ChapterType);
}

}  // namespace TzGame
