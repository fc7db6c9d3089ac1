/*
 * Runs a stage's waves on top of MonsterWaves, under two sets of rules chosen by the logic's type.
 * CheckAllkill, called once a tick, StartSpawn or the base's refresh timer starts a wave; the base
 * then calls back into BeginWave, CheckSpawnMonster and SpawnMonster, and ends with ReportWave.
 * The base's m_waveIndex decides which table row, tip and rule applies. In the secret realm
 * monsters also take rates from their wave's row, a boss sets off m_bossFury, and kills become
 * experience. Init has to succeed before the first wave is started.
 */
#include "BattleCore/levels/waves/LevelMonsterMgr.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/MiJingConfigMgr.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelLogicInfo.h"

namespace BattleCore {
namespace {

// The wave number travels with the monster, so that WaveOf still finds the right wave when it is
// killed after the next one has begun. Without a table row for the wave the rates keep their
// defaults.
ActorEntityCreateData MiJingCreateData(const MonsterData& monster) {
  MonsterCreateParam param;
  param.m_monsterID = monster.m_Id;
  param.m_wave = monster.m_Wave;
  if (const MiJingMonsterConfig* wave = MiJingConfigMgr::Instance().GetMiJingMonsterCfg(monster.m_Wave)) {
    param.m_atkAddRate = wave->AtkRate;
    param.m_damageReduceRate = wave->DamageReduce;
    param.m_fiveDamageRate = wave->FiveEleAtkRate;
    param.m_hpAddRate = wave->HpRate;
  }
  return ActorEntityCreateData::CreateMonsterCreateData(param, ActorEntitySide::SideDef);
}

}  // namespace

bool LevelMonsterMgr::IsMiJing() const { return m_ownLogic.LogicType() == LevelLogicType::MiJingLevelType; }

bool LevelMonsterMgr::IsMiJingBossWave() const {
  return IsMiJing() && MiJingConfigMgr::Instance().CheckIsBoss(m_waveIndex);
}

bool LevelMonsterMgr::Init(const std::vector<LevelMonsterData>& monsters) {
  std::vector<Placement> placements;
  for (const LevelMonsterData& entry : monsters) {
    placements.push_back({.monsters = {entry.m_monsterData},
                          .count = entry.m_spawnSamePosMonNum,
                          .interval = entry.m_spawnMonNumSamePosTime,
                          .refreshTime = entry.m_refreshTime});
  }
  if (!SetPlacements(std::move(placements))) return false;
  // Refused waves send nothing. The parameter holds only defaults here; the real numbers come from
  // ReportWave once a wave spawns.
  m_ownLogic.SendVisualEvent(EntityVisualEvent::LEVEL_SHOW_MONSTER_WAVE, LevelMonsterWaveParam{},
                             VisualDelivery::Merged);
  return true;
}

// SetPlacements calls this too, so a second Init also ends a wait for the players and a running
// fury.
void LevelMonsterMgr::DestroyAll() {
  MonsterWaves::DestroyAll();
  Context().timerMgr->DestroyTimer(m_CheckPosTimer);
  m_bossFury.Stop();
}

// In the secret realm only a boss's death brings the next wave early.
bool LevelMonsterMgr::CheckAllkill() {
  if (!IsWaveCleared()) return false;
  // Comes before the secret realm's rule, so that the last wave ends the stage with or without a
  // boss. The index may exceed the count: of 3 waves, the refresh timer of the third moves it to
  // 4.
  if (m_waveIndex >= WaveCount()) return true;
  if (IsMiJing() && !IsMiJingBossWave()) return false;
  // The dead boss's timers would otherwise run on into the next wave.
  m_bossFury.Stop();
  SpawnMonsterByWave();
  return false;
}

void LevelMonsterMgr::StartSpawn() {
  if (m_CheckPosTimer.IsNull()) return SpawnMonsterByWave();
  // The waiting wave already has its number. SpawnMonsterByWave would count again and pass over
  // wave 1, so only the monsters are brought in.
  Context().timerMgr->DestroyTimer(m_CheckPosTimer);
  SpawnMonsters();
}

// The first of an ordinary stage's several waves waits until a player has walked in.
void LevelMonsterMgr::BeginWave() {
  if (IsMiJing() || m_waveIndex != 1 || WaveCount() < 2) return SpawnMonsters();
  // Until SpawnMonsters runs, m_haveSpawned stays false, so CheckAllkill does not take the empty
  // stage for a cleared wave. The time to the second wave does not run yet either.
  m_CheckPosTimer = Context().timerMgr->CreateLoopFrameTimer("Check Spawn Monster", [this] { CheckPlayerPos(); });
}

void LevelMonsterMgr::CheckPlayerPos() {
  const LevelLogicInfo& grid = *m_ownLogic.GetLogicInfo();
  // On a map of 30 rows the line is row 10: a player in row 10 still waits, one in row 11 starts
  // the wave. The return below matters, as a second player beyond the line would bring monsters
  // again in the same pass.
  const FP startingRow = grid.GetMapSize().y / 3;
  for (const ActorEntity* player : Context().actorMgr->GetPlayerEntityList()) {
    if (grid.ConvMapPosToGridPos(player->Position()).y > startingRow) return StartSpawn();
  }
}

// A boss comes once and at once, whatever his placement's count.
void LevelMonsterMgr::CheckSpawnMonster(const Placement& placement, size_t index) {
  if (placement.count > 1) {
    if (!IsMiJingBossWave()) return StartReleasing(placement, index, /*alreadyOut=*/0);
    // An earlier wave may still be releasing under this index. StartReleasing would have replaced
    // its timer; on this path it has to be stopped by hand.
    StopReleasing(index);
  }
  SpawnMonster(placement.monsters.front());
}

void LevelMonsterMgr::SpawnMonster(const MonsterData& monster) {
  const MonsterCfg* cfg = MonsterCfgMgr::Instance().GetMonsterCfg(monster.m_Id);
  const XianYuanStartParam* challenge = Context().m_xianYuanStartParam;
  // The challenge's monster takes the place of whichever was placed, at the same position. The
  // placed ID still needs a row of its own, or nothing spawns.
  if (cfg && challenge && !IsMiJing()) cfg = MonsterCfgMgr::Instance().GetMonsterCfg(challenge->MonsterID);
  if (!cfg) return;

  const ActorEntityCreateData createData =
      IsMiJing() ? MiJingCreateData(monster)
                 : ActorEntityCreateData::CreateMonsterCreateData(cfg->MonsterID, ActorEntitySide::SideDef);
  ActorEntity* actor = CreateMonster(createData, *cfg, monster.m_Position);
  if (!actor) return;

  if (IsMiJing()) AnnounceMiJingMonster(actor, cfg->MonsterID);
  AddEntranceBuffs(*actor);
  if (const CustomBossParam* boss = Context().m_customBossParam) actor->BuffMgr->AddBuffs(boss->BuffList);
}

void LevelMonsterMgr::AnnounceMiJingMonster(ActorEntity* monster, uint32_t monsterId) {
  const MiJingConfigMgr& tables = MiJingConfigMgr::Instance();
  if (IsMiJingBossWave()) {
    // Every boss wave needs a row in this table, and the fury refers to that row until it breaks
    // out.
    m_bossFury.Start(monster, *tables.GetMiJingMonsterCfg(m_waveIndex));
    SendMiJingTip(m_ownLogic, MiJingTipsType::ShowBossTipsType);
  }
  if (tables.CheckIsElite(m_waveIndex, monsterId)) SendMiJingTip(m_ownLogic, MiJingTipsType::ShowEliteTipsType);
}

void LevelMonsterMgr::ReportWave(FP refreshTime) {
  // The last wave reports zero because nothing follows it, although its refresh timer is started
  // like the others.
  const LevelMonsterWaveParam wave{.waveCount = WaveCount(),
                                   .curWave = m_waveIndex,
                                   .refreshTime = m_waveIndex < WaveCount() ? refreshTime : FP::Zero,
                                   .isBoss = IsMiJingBossWave()};
  m_ownLogic.SendVisualEvent(EntityVisualEvent::LEVEL_SHOW_MONSTER_WAVE, wave, VisualDelivery::Merged);
  if (auto& run = m_ownLogic.GetBattleLogicData().m_battleMiJingLevelData) run->MaxWave = m_waveIndex;
}

void LevelMonsterMgr::OnActorCreate(ActorEntity* actor) {
  // The base changes m_monsters first, so that the number reported already includes the newcomer.
  MonsterWaves::OnActorCreate(actor);
  ReportRemainingMonsters();
}

void LevelMonsterMgr::OnActorDie(ActorEntity* actor) {
  MonsterWaves::OnActorDie(actor);
  ReportRemainingMonsters();
}

void LevelMonsterMgr::ReportRemainingMonsters() {
  if (!IsMiJing()) return;
  m_ownLogic.SendVisualEvent(EntityVisualEvent::LEVEL_MIJING_REMAIN_MONSTER_CNT,
                             static_cast<int32_t>(m_monsters.size()), VisualDelivery::Queued);
}

void LevelMonsterMgr::OnActorkill(ActorEntity* killer, ActorEntity* victim) {
  using namespace ActorEntityHelper;
  if (!IsMiJing() || IsPlayerActor(victim) || !(IsPlayerActor(killer) || IsShadowPlayerActor(killer))) return;
  const int32_t waveNumber = WaveOf(*victim);
  // A monster without a wave of its own counts for the present one, which can be past the end,
  // such as 4 of 3. Then there is no wave to score by.
  if (waveNumber > WaveCount()) return;

  const MiJingConfigMgr& tables = MiJingConfigMgr::Instance();
  const uint32_t monsterId = victim->CreateData.m_monsterID;
  const MiJingMonsterConfig* wave = tables.GetMiJingMonsterCfg(waveNumber);
  // A monster that the wave did not place scores 0, even if the library lists its ID. Without a
  // row for the wave the rate is one.
  const auto* entry = WaveHas(waveNumber, monsterId)
                          ? tables.GetMiJingMonsterLibraryCfg(wave ? wave->MonsterLibraryID : 0, monsterId)
                          : nullptr;
  AddKillScore(killer->GetOwnerEntity(), entry ? entry->KillScore : 0, wave ? wave->KillScoreRate : FP::One);
}

}  // namespace BattleCore
