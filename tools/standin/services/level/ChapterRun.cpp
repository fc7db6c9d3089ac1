/*
 * Finds the table rows behind a chapter run, and gathers the players who fight in it. A run keeps
 * only the chapter's key and a stage index, and its rows are looked up at each call. The index is
 * a position in the list from StagesOf, so the order of that list decides which stage is meant.
 */
#include "standin/services/level/ChapterRun.h"

namespace StandIn {

using namespace ResDef;

namespace {

// A computer's role has forgotten the chapter when the server was started anew; the stage's push still has it.
void Remind(Player& mate, const ChapterRun& run) {
  for (const net::CSActorBattleData& hero : run.open.push.PlayerData) {
    if (hero.PlayerData.BaseData.RoleID != mate.Id()) continue;
    // Replaces the whole run. The hero's level, skills and state are those in the push, and fields
    // not named here go back to their defaults.
    mate.Kept<ChapterRun>() = {.chapter = run.chapter,
                               .team = run.team,
                               .stage = run.stage,
                               .clearedCount = run.clearedCount,
                               .hero = {.level = hero.ActorLevel,
                                        .exp = hero.ActorExp,
                                        .reliveCount = hero.ReliveCnt,
                                        .skills = {hero.PlayerData.SkillList.begin(), hero.PlayerData.SkillList.end()},
                                        .state = hero.PlayerData.ActorRunData},
                               .open = {.push = run.open.push}};
  }
}

}  // namespace

std::vector<Player> FightersOf(const Player& player) {
  const ChapterRun& run = player.Kept<ChapterRun>();
  // An empty team means that he plays alone.
  if (run.team.empty()) return {player};
  std::vector<Player> fighters;
  for (const uint64_t roleId : run.team) {
    Player& fighter = fighters.emplace_back(player.Other(roleId));
    // Only a computer's role without a run is restored; a run under way would lose its newer
    // state.
    if (IsComputer(fighter) && !std::as_const(fighter).Kept<ChapterRun>().IsUnderWay()) Remind(fighter, run);
  }
  return fighters;
}

const ChapterConfig& ChapterRow(const net::ChapterInfo& chapter) {
  return Require(Table<ChapterConfig>().Find(chapter.ChapterID, chapter.Difficult), "没有这个章节");
}

std::vector<const LevelBaseConfig*> StagesOf(const net::ChapterInfo& chapter) {
  std::vector<const LevelBaseConfig*> stages =
      Table<LevelBaseConfig>().Where(&LevelBaseConfig::ChapterID, chapter.ChapterID);
  // The lookup goes by chapter ID alone and so brings the stages of every difficulty; the others
  // are dropped here. A chapter without stages gives an empty list.
  std::erase_if(stages, [&](const LevelBaseConfig* stage) { return stage->Difficult != chapter.Difficult; });
  return stages;
}

const ChapterConfig& ChapterRun::Row() const { return ChapterRow(chapter); }

std::vector<const LevelBaseConfig*> ChapterRun::Stages() const { return StagesOf(chapter); }

const LevelBaseConfig& ChapterRun::StageRow() const {
  const std::vector<const LevelBaseConfig*> stages = Stages();
  // Guards the index below: with 10 stages, 9 is the last that passes.
  Require(stage >= 0 && stage < std::ssize(stages), "没有这一关");
  return *stages[stage];
}

}  // namespace StandIn
