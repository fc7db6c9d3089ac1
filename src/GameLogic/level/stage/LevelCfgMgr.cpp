#include "GameLogic/level/stage/LevelCfgMgr.h"

#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

using ResDef::ChapterConfig;
using ResDef::LevelDifficultType;

static const auto& ChapterTable() {
  static const auto& table =
      *new ResDictionary<uint64_t, ChapterConfig>(KeyOfTwo(&ChapterConfig::ChapterID, &ChapterConfig::Difficult));
  return table;
}

std::span<const ChapterConfig> LevelCfgMgr::GetAllChapterConfig() const { return ChapterTable().RawList(); }

LevelCfgMgr::Chapters LevelCfgMgr::GetDiffcultAllChapterCfgs(LevelDifficultType difficult,
                                                             std::optional<ResDef::ChapterType> type) const {
  Chapters chapters;
  for (const ChapterConfig& chapter : GetAllChapterConfig()) {
    if (chapter.Difficult == difficult && (!type || chapter.ChapterType == *type)) chapters.push_back(&chapter);
  }
  return chapters;
}

const ChapterConfig* LevelCfgMgr::GetChapterCfg(int chapterId, LevelDifficultType difficult) const {
  return ChapterTable().TryGetValue(ResBinUtil::Make64Key(chapterId, static_cast<uint32_t>(difficult)));
}

ResDef::ChapterType LevelCfgMgr::GetChapterType(int chapterId, LevelDifficultType difficult) const {
  const ChapterConfig* chapter = GetChapterCfg(chapterId, difficult);
  return chapter ? static_cast<ResDef::ChapterType>(chapter->ChapterType) : ResDef::ChapterType::CHAPTER_TYPE_NORMAL;
}

}  // namespace TzGame
