/*
 * Runs the monsters of a guard blitz level: it turns level data into placements, spawns them wave
 * by wave and scores kills. Init must succeed first. After that CheckAllkill moves the waves on,
 * the spawn methods put the monsters out, and OnActorkill looks up what a victim was worth in its
 * own wave, which may be an earlier one than the latest.
 */
#include "BattleCore/levels/waves/LevelGuardBlitzMonsterMgr.h"

#include <algorithm>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "QorFixLib/Physics2D/PhyWorld.h"

namespace BattleCore {
namespace {

// Casts a ray from the monster along TSVector::back, against the end position's layer alone. The
// monster's radius is added to the reach, so a large one arrives while its centre is still further
// off.
bool CheckIsInMonsterEndPosCollider(const ActorEntity* monster) {
  if (!alive(monster)) return false;
  const FP reach =
      monster->ConfigData.m_walkRadius + ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::GuardBlitzEndPosDist);
  PhyHitInfo hit;
  return monster->Context().world->Raycast(monster->Position(), TSVector::back, reach,
                                           ActorEntityLayer::GetMonsterEndPosColliderLayerMask(), hit);
}

}  // namespace

bool LevelGuardBlitzMonsterMgr::Init(const std::vector<LevelGuardBlitzMonsterData>& monsters) {
  std::vector<Placement> placements;
  for (const LevelGuardBlitzMonsterData& entry : monsters) {
    // An entry without monsters must not become a placement, because CheckSpawnMonster takes the
    // first monster unchecked.
    if (entry.m_monsterDatas.empty()) continue;
    placements.push_back({.monsters = entry.m_monsterDatas,
                          .count = static_cast<int32_t>(entry.m_monsterDatas.size()),
                          .interval = entry.m_spawnMonNumSamePosTime,
                          .refreshTime = entry.m_refreshTime});
  }
  if (!SetPlacements(std::move(placements))) return false;
  m_ownLogic.SendVisualEvent(EntityVisualEvent::LEVEL_GUARD_BLITZ_SCORE_CHANGE, 0, VisualDelivery::Queued);
  return true;
}

// More than a query: when a wave is cleared and others remain, it spawns the next and answers
// false. True means that the last wave is cleared too.
bool LevelGuardBlitzMonsterMgr::CheckAllkill() {
  if (!IsWaveCleared()) return false;
  if (m_waveIndex >= WaveCount()) return true;
  SpawnMonsterByWave();
  return false;
}

bool LevelGuardBlitzMonsterMgr::CheckGoIntoEndPos() const {
  return std::any_of(m_monsters.begin(), m_monsters.end(), CheckIsInMonsterEndPosCollider);
}

void LevelGuardBlitzMonsterMgr::CheckSpawnMonster(const Placement& placement, size_t index) {
  SpawnMonster(placement.monsters.front());
  // The first monster is already out, so of a count of 4 three remain to be released.
  if (placement.count > 1) StartReleasing(placement, index, /*alreadyOut=*/1);
}

void LevelGuardBlitzMonsterMgr::SpawnMonster(const MonsterData& monster) {
  const MonsterCfg* cfg = MonsterCfgMgr::Instance().GetMonsterCfg(monster.m_Id);
  // An unknown monster id is skipped silently, and the rest of the wave still spawns.
  if (!cfg) return;
  MonsterCreateParam param;
  param.m_monsterID = monster.m_Id;
  param.m_wave = monster.m_Wave;
  const ActorEntityCreateData createData =
      ActorEntityCreateData::CreateMonsterCreateData(param, ActorEntitySide::SideDef);
  ActorEntity* actor = CreateMonster(createData, *cfg, monster.m_Position);
  if (!actor) return;
  actor->BuffMgr->AddBuffs(cfg->BornBuffID);
  AddEntranceBuffs(*actor);
}

// A pet scores for its owner, a shadow for itself.
void LevelGuardBlitzMonsterMgr::OnActorkill(ActorEntity* killer, ActorEntity* victim) {
  using namespace ActorEntityHelper;
  // Kills by anyone but a player, pet or shadow score nothing, and neither does the death of a
  // player.
  if (IsPlayerActor(victim) || !(IsPlayerActor(killer) || IsPetActor(killer) || IsShadowPlayerActor(killer))) return;
  const int32_t waveNumber = WaveOf(*victim);
  if (waveNumber > WaveCount()) return;

  const GuardBlitzConfigMgr& tables = GuardBlitzConfigMgr::Instance();
  const uint32_t monsterId = victim->CreateData.m_monsterID;
  const GuardBlitzMonsterConfig* wave = tables.GetGuardBlitzMonsterCfg(waveNumber, Context().GuardBlitzDifficult());
  // The monster must belong to the victim's wave to have an entry; others, such as any added
  // during the fight, are worth 0.
  const auto* entry = WaveHas(waveNumber, monsterId)
                          ? tables.GetGuardBlitzMonsterLibraryCfg(wave ? wave->MonsterLibraryID : 0, monsterId)
                          : nullptr;
  // Missing rows fall back separately: without an entry the score is 0, and without a wave row the
  // rate is 1.
  AddKillScore(IsPetActor(killer) ? killer->GetOwnerEntity() : killer, entry ? entry->KillScore : 0,
               wave ? wave->KillScoreRate : FP::One);
}

}  // namespace BattleCore
