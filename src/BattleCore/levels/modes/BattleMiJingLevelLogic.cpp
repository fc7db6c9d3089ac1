/*
 * Runs a mode in which one player fights waves that start after a count-down. OnStart prepares the
 * map and the wave plan, brings in the first role, and then starts the timer that releases the
 * monsters. Each update checks the time limit first and then whether the waves are cleared.
 * Experience changes are copied to a run record and announced as score.
 */
#include "BattleCore/levels/modes/BattleMiJingLevelLogic.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/MiJingConfigMgr.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/BattleLevel.h"
#include "BattleCore/levels/modes/SpawnPlans.h"

namespace BattleCore {

bool BattleMiJingLevelLogic::OnInit() {
  Context().actorMgr->OnActorCreate += Bind<&MonsterWaves::OnActorCreate>(&m_monsterMgr);
  return ModeLevelLogic::OnInit();
}

bool BattleMiJingLevelLogic::OnStart() {
  if (!StartMode(CollectItemWaveType::MiJingWaveType)) return false;
  const auto plan = PlanMiJingWaves(Context());
  // The plan is needed even for a run that finishes by itself; without one the start fails.
  if (!plan || !m_monsterMgr.Init(*plan)) return false;
  const std::vector<PlayerCreateParam>& roles = m_startParam->m_playerCreateParam;
  if (!roles.empty() && !BringIn(roles.front())) return false;

  const int32_t prepareSeconds = MiJingConfigMgr::Instance().GetIntParam(MiJingFuncID::MiJingPrepareTime);
  SendVisualEvent(EntityVisualEvent::LEVEL_SHOW_BEGIN_COUNT_DOWN, prepareSeconds, VisualDelivery::Merged);
  // The timer takes the same number of seconds as the count-down shown, so the monsters come when
  // it ends.
  m_freshTimer =
      Context().timerMgr->CreateOnceTimer("MiJing Start timer", prepareSeconds, [this] { m_monsterMgr.StartSpawn(); });
  return true;
}

bool BattleMiJingLevelLogic::BringIn(const PlayerCreateParam& role) {
  const TSVector bornPos =
      PlaceOfFirst(MiJingConfigMgr::Instance().GetBornPosConfigList(MiJingBornPosType::PlayerPosType));
  PlayerEntity* player = CreatePlayer(role, ActorEntitySide::SideAtk, bornPos);
  if (!player) return false;
  CreateShadow(*player);
  AppearIfFirstStage(*player);
  // This creates the record that OnExpChange writes to without a check, so it must come before any
  // experience is gained.
  GetBattleLogicData().m_battleMiJingLevelData.emplace();
  CheckFirstSkill(*player);
  return true;
}

void BattleMiJingLevelLogic::OnUpdate() {
  if (Context().IsBattleFinish) return;
  UpdateItemsAndTimeLimit();
  if (!AnyPlayerAlive()) return;
  if (m_startParam->m_isAutoFinish || m_monsterMgr.CheckAllkill()) FinishUnlessDropsArePending();
}

void BattleMiJingLevelLogic::OnExpChange(ActorEntity* /*actor*/, const ExpParam& param) {
  BattleMiJingPlayerInfo& run = *GetBattleLogicData().m_battleMiJingLevelData;
  run.Level = param.newLv;
  run.Exp = param.newExp;
  AnnounceScore(EntityVisualEvent::LEVEL_MIJING_SCORE_CHANGE, param);
}

void BattleMiJingLevelLogic::OpenGate() { Context().battleLevel->OpenGate(); }

void BattleMiJingLevelLogic::OnDestroy() {
  ModeLevelLogic::OnDestroy();
  m_monsterMgr.DestroyAll();
  // The timer's callback holds this object, so a level that ends during the count-down must not
  // leave it running.
  Context().timerMgr->DestroyTimer(m_freshTimer);
}

}  // namespace BattleCore
