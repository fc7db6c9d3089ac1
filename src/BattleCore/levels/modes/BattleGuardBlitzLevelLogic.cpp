/*
 * Runs a mode in which one player holds off planned waves of monsters. OnInit hooks the wave
 * manager to actor creation, and OnStart loads the map, the waves and the first role. OnUpdate
 * then ends the battle on time, on cleared waves, or when a monster reaches the end position.
 * Experience gains go into a run record that BringIn creates.
 */
#include "BattleCore/levels/modes/BattleGuardBlitzLevelLogic.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/GuardBlitzConfigMgr.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/modes/SpawnPlans.h"

namespace BattleCore {

bool BattleGuardBlitzLevelLogic::OnInit() {
  Context().actorMgr->OnActorCreate += Bind<&MonsterWaves::OnActorCreate>(&m_monsterMgr);
  return ModeLevelLogic::OnInit();
}

bool BattleGuardBlitzLevelLogic::OnStart() {
  if (!StartMode(CollectItemWaveType::GuardBlitzWaveType)) return false;
  // A run that finishes by itself needs no wave plan, and OnUpdate counts it as cleared without
  // asking the wave manager.
  if (!m_startParam->m_isAutoFinish) {
    const auto plan = PlanGuardBlitzWaves(Context());
    if (!plan || !m_monsterMgr.Init(*plan)) return false;
  }
  const std::vector<PlayerCreateParam>& roles = m_startParam->m_playerCreateParam;
  return roles.empty() || BringIn(roles.front());
}

bool BattleGuardBlitzLevelLogic::BringIn(const PlayerCreateParam& role) {
  const auto places =
      GuardBlitzConfigMgr::Instance().GetBornPosConfigList(GuardBlitzBornPosType::GuardBlitzPlayerPosType);
  PlayerEntity* player = CreatePlayer(role, ActorEntitySide::SideAtk, PlaceOfFirst(places));
  if (!player) return false;
  CreateShadow(*player);
  CreatePets(*player);
  AppearIfFirstStage(*player);
  // The run record has to exist before experience changes arrive, since OnExpChange dereferences
  // it unchecked.
  GetBattleLogicData().m_battlGuardBlitzLevelData.emplace();
  CheckFirstSkill(*player);
  return true;
}

void BattleGuardBlitzLevelLogic::OnUpdate() {
  if (Context().IsBattleFinish) return;
  UpdateItemsAndTimeLimit();
  // With no player alive the time limit still counts, but neither cleared waves nor a monster at
  // the end position is looked at.
  if (!AnyPlayerAlive()) return;
  const bool isCleared = m_startParam->m_isAutoFinish || m_monsterMgr.CheckAllkill();
  if (isCleared && !FinishUnlessDropsArePending()) return;

  if (m_monsterMgr.CheckGoIntoEndPos()) {
    SendVisualEvent(EntityVisualEvent::LEVEL_MONSTER_GOTO_END_POS, VisualDelivery::Merged);
    Context().IsBattleFinish = true;
  }
}

void BattleGuardBlitzLevelLogic::OnExpChange(ActorEntity* /*actor*/, const ExpParam& param) {
  BattleGuardBlitzPlayerInfo& run = *GetBattleLogicData().m_battlGuardBlitzLevelData;
  run.Level = param.newLv;
  run.Exp = param.newExp;
  AnnounceScore(EntityVisualEvent::LEVEL_GUARD_BLITZ_SCORE_CHANGE, param);
}

void BattleGuardBlitzLevelLogic::OnDestroy() {
  ModeLevelLogic::OnDestroy();
  m_monsterMgr.DestroyAll();
}

}  // namespace BattleCore
