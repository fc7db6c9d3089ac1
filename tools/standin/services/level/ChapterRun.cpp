#include "standin/services/level/ChapterRun.h"

namespace StandIn {

using namespace ResDef;

const ChapterConfig& ChapterRow(const net::ChapterInfo& chapter) {
  return Require(Table<ChapterConfig>().Find(chapter.ChapterID, chapter.Difficult), "没有这个章节");
}

std::vector<const LevelBaseConfig*> StagesOf(const net::ChapterInfo& chapter) {
  std::vector<const LevelBaseConfig*> stages =
      Table<LevelBaseConfig>().Where(&LevelBaseConfig::ChapterID, chapter.ChapterID);
  std::erase_if(stages, [&](const LevelBaseConfig* stage) { return stage->Difficult != chapter.Difficult; });
  return stages;
}

const ChapterConfig& ChapterRun::Row() const { return ChapterRow(chapter); }

std::vector<const LevelBaseConfig*> ChapterRun::Stages() const { return StagesOf(chapter); }

const LevelBaseConfig& ChapterRun::StageRow() const {
  const std::vector<const LevelBaseConfig*> stages = Stages();
  Require(stage >= 0 && stage < std::ssize(stages), "没有这一关");
  return *stages[stage];
}

}  // namespace StandIn
