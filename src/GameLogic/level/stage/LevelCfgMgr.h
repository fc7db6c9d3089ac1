// The client's view of the chapter table.
#pragma once

#include <vector>

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

class LevelCfgMgr : public Singleton<LevelCfgMgr> {
 public:
  // In table order.
  std::span<const ResDef::ChapterConfig> GetAllChapterConfig() const { return m_dictChapterCfg.RawList(); }
  std::vector<const ResDef::ChapterConfig*> GetDiffcultAllChapterCfgs(ResDef::LevelDifficultType difficult) const;

  // A miss is logged.
  const ResDef::ChapterConfig* GetChapterCfg(int chapterId, ResDef::LevelDifficultType difficult) const;
  // A chapter that the table lacks counts as a normal one.
  ResDef::ChapterType GetChapterType(int chapterId, ResDef::LevelDifficultType difficult) const;

 private:
  ResDictionary<uint64_t, ResDef::ChapterConfig> m_dictChapterCfg{
      KeyOfTwo(&ResDef::ChapterConfig::ChapterID, &ResDef::ChapterConfig::Difficult)};
};

}  // namespace TzGame
