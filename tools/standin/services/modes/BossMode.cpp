/*
 * Runs chapters in which the stages after the first hold a boss. Stage 0 gets none and is marked
 * to finish by itself; winning it fills the hero's MP and offers the first skills. The two
 * functions at the end look up the map that belongs to a boss and the damage a player has dealt in
 * the current run.
 */
#include "standin/services/modes/BossMode.h"

#include "GameProto/ResDef/LevelMapGroupConfig.h"
#include "QorProtoBase/Find.h"

namespace StandIn {

void BossMode::PrepareStage(Player& player, net::CSLevelNotifyEnterStage& push) const {
  if (push.Stage == 0) {
    push.IsCurrStageAutoFin = 1;
  } else {
    AddBoss(player, push);
  }
}

void BossMode::OnStageWon(Player& player, net::CSLevelFinStageRes&) const {
  ChapterRun& run = player.Kept<ChapterRun>();
  if (run.stage != 0) return;
  // Only kills give MP, and the boss is the only foe.
  run.hero.state.Mp = player.Data().AttrData.MaxMP;
  FirstSkills::Offer(player, m_firstSkills, m_skillCount());
}

int32_t BossMode::MapWithBoss(const Player& player, uint32_t monsterId) {
  using Choice = ResDef::LevelMapGroupConfig;
  const auto maps = Table<Choice>().Where(&Choice::GroupID, player.Kept<ChapterRun>().StageRow().LevelGroupID);
  const auto* found = FindIf(maps, [&](const Choice* map) { return std::cmp_equal(map->BossID, monsterId); });
  // A boss without a map in the stage's group is a fault in the data, not in the request.
  Require(found != nullptr, Refusal::ServerFault);
  return static_cast<int32_t>((*found)->MapID);
}

int64_t DamageInChapter(const Player& player) {
  const std::map<uint64_t, int64_t>& damage = player.Kept<ChapterRun>().damageOf;
  const auto own = damage.find(player.Id());
  // A player who has dealt no damage yet has no entry.
  return own != damage.end() ? own->second : 0;
}

}  // namespace StandIn
