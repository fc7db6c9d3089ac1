// The client's view of chapters, stages and maps. Lists are in table order.
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/Singleton.h"

namespace ResDef {
struct BattleLvUpConfig;
struct LevelBaseConfig;
struct LevelMapGroupConfig;
struct MapConfig;
struct ReliveCostConfig;
struct XyRankBootyConfig;
}  // namespace ResDef

namespace TzGame {

class LevelCfgMgr : public Singleton<LevelCfgMgr> {
 public:
  using Chapters = std::vector<const ResDef::ChapterConfig*>;

  std::span<const ResDef::ChapterConfig> GetAllChapterConfig() const;
  Chapters GetDiffcultAllChapterCfgs(ResDef::LevelDifficultType difficult,
                                     std::optional<ResDef::ChapterType> type = {}) const;
  Chapters GetAllSaoDangChapter() const;
  // The chapter in which a mode is played: the first of its type. Null when there is none.
  const ResDef::ChapterConfig* GetModeChapter(ResDef::ChapterType type) const;
  bool IsModeChapter(int chapterId, ResDef::ChapterType type) const;
  // A chapter that the table lacks counts as a normal one.
  ResDef::ChapterType GetChapterType(int chapterId, ResDef::LevelDifficultType difficult) const;
  // "5.千灯古寺", "5. Lantern Temple".
  static std::string GetNumberedName(const ResDef::ChapterConfig& chapter);
  // Without the first stage of XiangYang, on which the hero only gathers himself.
  static int CountedStages(const ResDef::ChapterConfig& chapter);
  static std::string_view GetChapterDifficultBkgName(ResDef::LevelDifficultType difficult);

  // Empty for an unknown chapter.
  std::vector<const ResDef::LevelBaseConfig*> GetLevelCfgs(int chapterId, ResDef::LevelDifficultType difficult) const;

  // These log a miss.
  const ResDef::ChapterConfig* GetChapterCfg(int chapterId, ResDef::LevelDifficultType difficult) const;
  const ResDef::MapConfig* GetMapCfg(uint32_t mapId) const;
  const ResDef::BattleLvUpConfig* GetBattleLvUpConfig(int level) const;

  // The last of the hero's levels within a chapter. Null when they have a gap.
  const ResDef::BattleLvUpConfig* GetMaxBattleLvUpConfig() const;
  bool IsMaxInsideLv(int level) const;

  std::span<const ResDef::XyRankBootyConfig> GetAllXyRankBootyCfg() const;
};

}  // namespace TzGame
