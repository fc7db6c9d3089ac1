/*
 * Plays a stage on a grid map, from its set-up to its clean-up. OnInit subscribes to the creation
 * and death of actors; OnStart loads the map, passes its monsters and obstacles to their managers,
 * and then creates the players with their shadows, pets and boss buffs. Each update asks the
 * monster manager whether everything is killed, while a player's death leads either to a question
 * to the host or to a revival by timer.
 */
#include "BattleCore/levels/NormalLevelLogic.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "BattleCore/levels/BattleLevel.h"
#include "GameProto/BattleCore/MapConfig.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

constexpr FP kAutoReliveSeconds = 2;

}  // namespace

bool NormalLevelLogic::OnInit() {
  // Creations go straight to the monster manager, but deaths come to this class first, which keeps
  // those of players and passes the others on.
  Context().actorMgr->OnActorCreate += Bind<&LevelMonsterMgr::OnActorCreate>(&m_monsterMgr);
  Context().actorMgr->OnActorDieAction += Bind<&NormalLevelLogic::OnActorDie>(this);
  return true;
}

bool NormalLevelLogic::OnStart() {
  // GetLevelMonsterDatas reads m_mapCfg and m_levelData, so it may run only after LoadMap has
  // succeeded; the short-circuit sees to that.
  if (!LoadMap() || !m_monsterMgr.Init(GetLevelMonsterDatas())) return false;
  m_itemMgr.Init(m_levelData.m_Obstacles);

  const std::vector<PlayerCreateParam>& roles = m_startParam->m_playerCreateParam;
  for (size_t i = 0; i < roles.size(); ++i) {
    PlayerEntity* player = CreatePlayer(roles[i], ActorEntitySide::SideAtk, GetBornPos(i, roles.size()));
    // A player who can't be created is skipped, and the others still get the places that belong to
    // their index in the full list.
    if (!player) continue;
    CreateShadow(*player);
    CreatePets(*player);
    AddBossFightBuffs(*player);
    AppearIfFirstStage(*player);
  }
  return true;
}

std::vector<LevelMonsterData> NormalLevelLogic::GetLevelMonsterDatas() const {
  std::vector<LevelMonsterData> placements;
  for (const MonsterData& monster : m_levelData.m_Monsters) {
    placements.push_back({.m_monsterData = monster, .m_refreshTime = m_mapCfg->RefreshTime});
  }
  return placements;
}

// In the middle of the map in a first stage, and in the first row, where the last gate led to, in a later one.
TSVector NormalLevelLogic::GetBornPos(size_t idx, size_t playerCnt) const {
  const TSVector2 size = m_info.GetMapSize();
  // On a map 11 wide the middle column is Ceiling(5.5) = 6. A single player stands there; of two,
  // the first takes column 5 and the second column 7.
  const FP row = m_startParam->m_progress == 0 ? FP::Ceiling(size.y / 2) : FP::One;
  FP column = FP::Ceiling(size.x / 2);
  if (playerCnt > 1) column += idx == 0 ? -1 : 1;
  return m_info.ConvGridPosToMapPos({column, row});
}

void NormalLevelLogic::AddBossFightBuffs(PlayerEntity& player) {
  const BattleContext& context = Context();
  if (!context.m_worldBossParam && !context.m_customBossParam && !context.m_wuxingBossParam) return;

  // A parameter of 0 counts as missing: it is logged, and the fight goes on without that buff.
  if (const int32_t buffId = ParamConfigMgr::Instance().GetIntParam(FuncIdDef::WorldBossAddPlayerBuff)) {
    player.BuffMgr->AddBuff(buffId, nullptr);
  } else {
    BLogger::Error("invalid worldboss add player buff");
  }
  if (context.m_wuxingBossParam) player.BuffMgr->AddBuffs(context.m_wuxingBossParam->BuffList);
}

void NormalLevelLogic::OnUpdate() {
  // While no player is alive, a cleared map doesn't finish the stage. The test is made anew in
  // every update, so a revival can still lead to the win.
  if (Context().IsBattleFinish || !AnyPlayerAlive()) return;
  if (m_startParam->m_isAutoFinish || m_monsterMgr.CheckAllkill()) FinishUnlessDropsArePending();
}

void NormalLevelLogic::OnActorDie(ActorEntity* actor) {
  if (!ActorEntityHelper::IsPlayerActor(actor)) return m_monsterMgr.OnActorDie(actor);

  LogPlayerDeath();
  if (actor->Data->AutoReliveCnt < 1) {
    // The host asks the player, and answers with a relive command.
    return SendVisualEvent(EntityVisualEvent::LEVEL_SHOW_RELIVE, actor, VisualDelivery::Merged);
  }
  FTimerMgr& timers = *Context().timerMgr;
  // The handle has room for one timer. If the old one weren't destroyed, it would still fire, and
  // OnDestroy could no longer reach it.
  timers.DestroyTimer(m_autoReliveTimer);
  m_autoReliveTimer =
      timers.CreateOnceTimer("auto relive timer", kAutoReliveSeconds, [this, actor] { AutoRelive(actor); });
}

void NormalLevelLogic::AutoRelive(ActorEntity* player) {
  RelivePlayer(player, ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::SkillReliveRecoveryHpPercent), 0);
  // The count goes down only when the timer fires, so a revival that is cancelled before then
  // costs nothing.
  --player->Data->AutoReliveCnt;
  SendVisualEvent(EntityVisualEvent::LEVEL_MAIN_ENTITY_DECREASE_AUTORELIVE, player, VisualDelivery::Merged);
}

void NormalLevelLogic::OnAfterBattleWin() {
  SendVisualEvent(EntityVisualEvent::LEVEL_ALL_KILLED, VisualDelivery::Merged);
}

void NormalLevelLogic::OpenGate() { Context().battleLevel->OpenGate(); }

void NormalLevelLogic::OnDestroy() {
  m_monsterMgr.DestroyAll();
  m_itemMgr.DestroyAll();
  // The timer's callback holds this object's address and must not fire after the level is gone.
  Context().timerMgr->DestroyTimer(m_autoReliveTimer);
}

}  // namespace BattleCore
