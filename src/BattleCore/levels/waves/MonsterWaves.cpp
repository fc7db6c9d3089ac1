/*
 * Keeps the numbered waves, the list of living monsters and the timers that bring more of them.
 * SpawnMonsterByWave moves m_waveIndex on and lets BeginWave decide when SpawnMonsters runs; that
 * hands each placement to the derived class and starts the timer for the next wave. A derived
 * class either spawns at once or calls StartReleasing, whose loop timer comes back through
 * SpawnMonster. The actor callbacks keep m_monsters current, and IsWaveCleared reads it.
 */
#include "BattleCore/levels/waves/MonsterWaves.h"

#include <algorithm>

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SkillRepeatMgr.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "BattleCore/levels/LevelLogicInfo.h"
#include "BattleCore/levels/rewards/LevelExpCalc.h"
#include "GameProto/BattleCore/MonsterCfg.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {
namespace {

constexpr uint32_t kEntranceBuffIds[] = {90001, 90002};

}  // namespace

BattleContext& MonsterWaves::Context() const { return m_ownLogic.Context(); }

bool MonsterWaves::SetPlacements(std::vector<Placement> placements) {
  // Has to come before m_waves is cleared, since running releases point to placements in it. The
  // call is virtual, so a derived class's timers stop as well.
  DestroyAll();
  m_waveIndex = 0;
  m_haveSpawned = true;
  m_waves.clear();

  std::map<int32_t, std::vector<Placement>> byNumber;
  // The map sorts the waves by number, while placements of one wave keep their given order; the
  // first of them sets the refresh time.
  for (Placement& placement : placements) byNumber[placement.monsters.front().m_Wave].push_back(std::move(placement));
  for (auto& [number, wave] : byNumber) {
    // Numbers 1, 2, 4 fail at 4, because two waves are stored and 3 is expected. The two stay
    // stored, so the caller must heed the result. No placements at all count as success.
    if (number != WaveCount() + 1) {
      BLogger::Error("monster waves must be numbered from 1 without gaps, but wave {0} follows {1}", number,
                     WaveCount());
      return false;
    }
    m_waves.push_back(std::move(wave));
  }
  return true;
}

void MonsterWaves::DestroyAll() {
  m_monsters.clear();
  Context().timerMgr->DestroyTimer(m_freshTimer);
  for (const auto& [index, release] : m_releases) Context().timerMgr->DestroyTimer(release.timer);
}

void MonsterWaves::OnActorCreate(ActorEntity* actor) {
  if (actor->ActorType() == ActorEntityType::eMonster) m_monsters.push_back(actor);
}

void MonsterWaves::OnActorDie(ActorEntity* actor) { std::erase(m_monsters, actor); }

// Monsters that a placement has yet to release don't count.
bool MonsterWaves::IsWaveCleared() const {
  return m_haveSpawned && std::none_of(m_monsters.begin(), m_monsters.end(), alive);
}

void MonsterWaves::SpawnMonsterByWave() {
  // Each call counts, even past the end, so code that indexes m_waves by this number has to check
  // the range first.
  if (++m_waveIndex > WaveCount()) return;
  m_haveSpawned = false;
  BeginWave();
}

void MonsterWaves::SpawnMonsters() {
  // Set before any monster is made. Between SpawnMonsterByWave and this point the wave cannot
  // count as cleared.
  m_haveSpawned = true;
  const std::vector<Placement>& wave = m_waves[m_waveIndex - 1];
  for (size_t i = 0; i < wave.size(); ++i) CheckSpawnMonster(wave[i], i);
  // After the spawning, so that monsters placed at once are there when the skills go off.
  // SetPlacements does not reset the flag, so this happens once in the object's life.
  if (!m_hasSendStartBattleEvent) TriggerStartBattle();
  CheckNextWave();
}

void MonsterWaves::TriggerStartBattle() {
  m_hasSendStartBattleEvent = true;
  int32_t triggerSkillCount = 0;
  const ActorList& players = Context().actorMgr->GetPlayerEntityList();
  for (size_t i = 0; i < players.size(); ++i) {
    if (players[i]->Caster) players[i]->Caster->RepeatTriggerMgr().TriggerStartBattle(triggerSkillCount);
  }
}

void MonsterWaves::CheckNextWave() {
  const FP refreshTime = m_waves[m_waveIndex - 1].front().refreshTime;
  FTimerMgr& timers = *Context().timerMgr;
  timers.DestroyTimer(m_freshTimer);
  m_freshTimer = timers.CreateOnceTimer("Refresh Monster", refreshTime, [this, wave = m_waveIndex] {
    // Does nothing if the stage has moved on: a timer set in wave 2 finds 3 and leaves it alone.
    if (wave >= m_waveIndex) SpawnMonsterByWave();
  });
  ReportWave(refreshTime);
}

void MonsterWaves::StartReleasing(const Placement& placement, size_t index, int32_t alreadyOut) {
  StopReleasing(index);
  // A map's entries stay where they are when others are added, so the callback may hold on to this
  // reference.
  Release& release = m_releases[index];
  release.placement = &placement;
  release.outCount = alreadyOut;
  release.timer = Context().timerMgr->CreateLoopTimer("spawnSamePosMonster timer", placement.interval,
                                                      [this, &release] { ReleaseNext(release); });
}

void MonsterWaves::StopReleasing(size_t index) { Context().timerMgr->DestroyTimer(m_releases[index].timer); }

void MonsterWaves::ReleaseNext(Release& release) {
  // With a count of 3, an interval of 2 seconds and none out yet, monsters come at 2, 4 and 6
  // seconds, and the call at 8 ends the timer.
  if (release.outCount >= release.placement->count) return Context().timerMgr->DestroyTimer(release.timer);
  const std::vector<MonsterData>& monsters = release.placement->monsters;
  // Two monsters and a count of 5 give A, B, A, B, A. The count goes up before the spawn, so a
  // monster that fails to appear is not tried again.
  SpawnMonster(monsters[release.outCount++ % monsters.size()]);
}

ActorEntity* MonsterWaves::CreateMonster(const ActorEntityCreateData& createData, const MonsterCfg& cfg,
                                         const TSVector2& gridPos) {
  ActorEntity* monster = Context().actorMgr->CreateActorEntity(createData);
  if (!monster) return nullptr;
  monster->transform.SetScale(cfg.ModelScale);
  monster->transform.SetInitPos(m_ownLogic.GetLogicInfo()->ConvGridPosToMapPos(gridPos), TSVector::back);

  const ActorList& attackers = Context().actorMgr->GetAllActorsBySide(ActorEntitySide::SideAtk);
  // Takes the first attacker in the list that can be selected, not the nearest. If there is none,
  // no target is set.
  const auto target = std::find_if(attackers.begin(), attackers.end(), ActorEntityHelper::CanBeSelectAsTarget);
  if (target != attackers.end()) monster->SetTarget(*target);
  return monster;
}

void MonsterWaves::AddEntranceBuffs(ActorEntity& monster) const {
  // Goes by the stage's total, so the first of several waves gets the buffs too.
  if (WaveCount() > 1) monster.BuffMgr->AddBuffs(kEntranceBuffIds);
}

int32_t MonsterWaves::WaveOf(const ActorEntity& monster) const {
  return monster.CreateData.m_monsterParam ? monster.CreateData.m_monsterParam->m_wave : m_waveIndex;
}

bool MonsterWaves::WaveHas(int32_t wave, uint32_t monsterId) const {
  if (wave < 1 || wave > WaveCount()) return false;
  const std::vector<Placement>& placements = m_waves[wave - 1];
  return std::any_of(placements.begin(), placements.end(), [&](const Placement& placement) {
    return FindIn(placement.monsters, &MonsterData::m_Id, monsterId) != nullptr;
  });
}

void MonsterWaves::AddKillScore(ActorEntity* scorer, int32_t score, FP rate) {
  LevelExpCalc* experience = m_ownLogic.GetExpCalc();
  // Multiplied before it is made whole: a score of 10 at rate 1.5 gives 15. A scorer who is no
  // longer alive gets nothing.
  if (experience && alive(scorer)) experience->AddExp(scorer, (score * rate).AsInt());
}

}  // namespace BattleCore
