/*
 * Answers questions about chapters, stages, maps and in-battle levels straight from the config
 * tables and keeps no state of its own. Lists come from filtering a table on one column, with a
 * second condition applied by erasing from the result. They hold pointers to rows, and a lookup of
 * a single row can give null, which callers have to check.
 */
#include "GameLogic/level/stage/LevelCfgMgr.h"

#include "GameLogic/app/LocalizationManager.h"
#include "GameProto/ResDef/LevelRows.h"
#include "GameProto/ResDef/XyRankBootyConfig.h"
#include "GameProto/Table.h"
#include "QorProtoBase/Format.h"

namespace TzGame {

using ResDef::BattleLvUpConfig;
using ResDef::ChapterConfig;
using ResDef::ChapterType;
using ResDef::LevelBaseConfig;
using ResDef::LevelDifficultType;
using ResDef::LevelMapGroupConfig;

std::span<const ChapterConfig> LevelCfgMgr::GetAllChapterConfig() const { return Table<ChapterConfig>().All(); }

LevelCfgMgr::Chapters LevelCfgMgr::GetDiffcultAllChapterCfgs(LevelDifficultType difficult,
                                                             std::optional<ChapterType> type) const {
  Chapters chapters = Table<ChapterConfig>().Where(&ChapterConfig::Difficult, difficult);
  // Without a type the chapters of every type stay, and ChapterGroupInfo builds its records from
  // that full list.
  if (type) std::erase_if(chapters, [&](const ChapterConfig* chapter) { return chapter->ChapterType != *type; });
  return chapters;
}

LevelCfgMgr::Chapters LevelCfgMgr::GetAllSaoDangChapter() const {
  return Table<ChapterConfig>().Where(&ChapterConfig::IsCanSaoDang, 1);
}

const ChapterConfig* LevelCfgMgr::GetModeChapter(ChapterType type) const {
  const Chapters chapters = Table<ChapterConfig>().Where(&ChapterConfig::ChapterType, type);
  // With several chapters of the type, the earliest row of the table wins.
  return chapters.empty() ? nullptr : chapters.front();
}

bool LevelCfgMgr::IsModeChapter(int chapterId, ChapterType type) const {
  const ChapterConfig* chapter = GetModeChapter(type);
  // Compares the ID only, not the difficulty, and is false when the type has no chapter.
  return chapter && chapter->ChapterID == chapterId;
}

ChapterType LevelCfgMgr::GetChapterType(int chapterId, LevelDifficultType difficult) const {
  // GetChapterCfg logs a missing row even though the answer then falls back to the normal type.
  const ChapterConfig* chapter = GetChapterCfg(chapterId, difficult);
  return chapter ? static_cast<ChapterType>(chapter->ChapterType) : ChapterType::CHAPTER_TYPE_NORMAL;
}

std::string LevelCfgMgr::GetNumberedName(const ChapterConfig& chapter) {
  return Format(LocalizationManager::Pattern("{0}.{1}", "{0}. {1}"), chapter.ChapterID, chapter.Name);
}

int LevelCfgMgr::CountedStages(const ChapterConfig& chapter) {
  // With a StageCount of 10, a XiangYang chapter counts 9 stages and a chapter of another type
  // counts 10.
  return chapter.StageCount - (chapter.ChapterType == ChapterType::CHAPTER_TYPE_XY ? 1 : 0);
}

std::string_view LevelCfgMgr::GetChapterDifficultBkgName(LevelDifficultType difficult) {
  if (difficult == LevelDifficultType::DifficultHell) return "sy_img_red";
  return difficult == LevelDifficultType::DifficultElite ? "sy_img_elite" : "";
}

std::vector<const LevelBaseConfig*> LevelCfgMgr::GetLevelCfgs(int chapterId, LevelDifficultType difficult) const {
  auto stages = Table<LevelBaseConfig>().Where(&LevelBaseConfig::ChapterID, chapterId);
  // A chapter is keyed by ID and difficulty together, so the ID alone could mix the stages of
  // several difficulties.
  std::erase_if(stages, [&](const LevelBaseConfig* stage) { return stage->Difficult != difficult; });
  return stages;
}

const ChapterConfig* LevelCfgMgr::GetChapterCfg(int chapterId, LevelDifficultType difficult) const {
  return Table<ChapterConfig>().Get(chapterId, difficult);
}

const ResDef::MapConfig* LevelCfgMgr::GetMapCfg(uint32_t mapId) const { return Table<ResDef::MapConfig>().Get(mapId); }

const BattleLvUpConfig* LevelCfgMgr::GetBattleLvUpConfig(int level) const {
  return Table<BattleLvUpConfig>().Get(level);
}

const BattleLvUpConfig* LevelCfgMgr::GetMaxBattleLvUpConfig() const {
  // The row count serves as the highest level, which holds while levels run from 1 without a gap:
  // 20 rows make level 20 the last.
  return Table<BattleLvUpConfig>().Find(static_cast<int>(Table<BattleLvUpConfig>().All().size()));
}

// True for a level without a row: with rows for 1 to 20, level 20 gives false and 21 gives true.
bool LevelCfgMgr::IsMaxInsideLv(int level) const { return Table<BattleLvUpConfig>().Find(level) == nullptr; }

std::span<const ResDef::XyRankBootyConfig> LevelCfgMgr::GetAllXyRankBootyCfg() const {
  return Table<ResDef::XyRankBootyConfig>().All();
}

}  // namespace TzGame
