/*
 * Loads a map's layout into the grid, brings in players with their shadows and pets, and applies
 * the server's values after a stage. A subclass calls LoadMap for the grid, then CreatePlayer,
 * whose stored birth position CreateShadow and CreatePets use. The context's IsBattleFinish flag
 * joins the two halves: FinishUnlessDropsArePending sets it, and the Sync methods do nothing until
 * it is set.
 */
#include "BattleCore/levels/GridLevelLogic.h"

#include <algorithm>

#include "BattleCore/combat/actors/ActorBootyCmpt.h"
#include "BattleCore/combat/actors/CompanionEntity.h"
#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityLayer.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FProfiler.h"
#include "BattleCore/kernel/config/BattleLevelConfigMgr.h"
#include "BattleCore/kernel/config/LevelCfgMgr.h"
#include "QorFixLib/Physics2D/PhyWorld.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

constexpr FP kPetScatter = 2;

// A player without a booty component has nothing pending, so he doesn't hold up the end.
bool HasDropsPending(const ActorEntity* player) {
  const ActorBootyCmpt* booty = player->GetBootyMgr();
  return booty && !booty->NoRecoveryItem();
}

}  // namespace

// On failure m_levelData keeps its old content, but m_mapCfg may already point to the new row.
bool GridLevelLogic::LoadMap() {
  m_mapCfg = LevelCfgMgr::Instance().GetMapCfg(m_mapID);
  if (!m_mapCfg) {
    BLogger::EditorFatal("找不到关卡地图配置表:{0}", m_mapID);
    return false;
  }

  FProfiler::BeginTraceTime("GetLevelData");
  const std::unique_ptr<LevelData> layout = BattleLevelConfigMgr::Instance().LoadLevelData(m_mapCfg->LevelCfgPath);
  FProfiler::EndTraceTime();
  if (!layout || !m_info.Init(*m_mapCfg, *layout)) {
    BLogger::EditorFatal("读取地图{0}分布数据{1}失败", m_mapID, m_mapCfg->LevelCfgPath);
    return false;
  }
  // The grid has to be initialised before this move, which takes the lists out of the layout.
  m_levelData = std::move(*layout);
  return true;
}

PlayerEntity* GridLevelLogic::CreatePlayer(const PlayerCreateParam& role, ActorEntitySide side,
                                           const TSVector& bornPos) {
  ActorEntityCreateData createData = ActorEntityCreateData::CreatePlayerCreateData(role, side);
  createData.SetBornPos(bornPos, TSVector::forward);
  // The cast gives null both for a failed creation and for an actor of another kind, so one check
  // covers both.
  auto* player = dynamic_cast<PlayerEntity*>(Context().actorMgr->CreateActorEntity(createData, /*isStartActor=*/true));
  if (alive(player)) return player;
  BLogger::Error("create actor failed");
  return nullptr;
}

// A failure is logged and the player goes on without a shadow.
void GridLevelLogic::CreateShadow(PlayerEntity& player) {
  if (!player.Role().ShadowData.IsWear) return;
  ActorEntityCreateData createData = ActorEntityCreateData::CreateShadowPlayerCreateData(player.Role(), player.Side);
  createData.SetBornPos(player.CreateData.m_bornPos, player.CreateData.m_bornForward);
  if (auto* shadow = dynamic_cast<CompanionEntity*>(Context().actorMgr->CreateActorEntity(createData))) {
    shadow->SetOwnerEntity(player);
  } else {
    BLogger::Error("create shadowPlayer failed");
  }
}

// A pet that can't be created is skipped, and the rest still come in.
void GridLevelLogic::CreatePets(PlayerEntity& player) {
  for (const PetCreateParam& param : player.Role().m_petList) {
    const ActorEntityCreateData createData = ActorEntityCreateData::CreatePetCreateData(param, player.Side);
    if (auto* pet = dynamic_cast<CompanionEntity*>(Context().actorMgr->CreateActorEntity(createData))) {
      pet->SetPosition(PetPlace(*pet, player.CreateData.m_bornPos));
      pet->SetOwnerEntity(player);
    } else {
      BLogger::Error("create actor pet failed {0}", param.m_petID);
    }
  }
  // Runs once after the loop, when each pet that was made has its owner, and also when the list is
  // empty.
  player.RefreshPetSkill();
}

// Somewhere around its owner, and on his side of every wall.
TSVector GridLevelLogic::PetPlace(const ActorEntity& pet, const TSVector& ownerPos) {
  const TSVector offset = FromGround(Context().random.RandomInsideCircle(kPetScatter), 0);
  const FP distance = offset.magnitude();
  // An offset of almost no length has no usable direction, and PetDirection would divide by that
  // length.
  if (distance <= FP::EN4) return ownerPos + offset;

  // An override may turn the direction, which moves the cast and the place at the wall, but not
  // the place used when nothing is hit.
  const TSVector direction = PetDirection(offset);
  FP wallDistance;
  if (!Context().world->CircleCastQuick(ownerPos, pet.ConfigData.RuntimeCapusRadius, direction, wallDistance, distance,
                                        ActorEntityLayer::GetAllSceneColliderLayerMask())) {
    return ownerPos + offset;
  }
  BLogger::Info("sphere or line cast hit wall ");
  return ownerPos + direction * wallDistance;
}

void GridLevelLogic::AppearIfFirstStage(PlayerEntity& player) {
  // Later stages skip the entrance.
  if (m_startParam->m_progress == 0)
    ActorEntityEventHelper::SendStateEvent(&player, ActorStateEvent::Actor_EnterAppear);
}

void GridLevelLogic::LogPlayerDeath() const {
  BLogger::Info("player is died, Frame[{0}]", Context().battle->CurrFrameId());
}

// With an empty player list all_of is true, so this returns false: no players counts as nobody
// alive.
bool GridLevelLogic::AnyPlayerAlive() const {
  const ActorList& players = Context().actorMgr->GetPlayerEntityList();
  return !std::all_of(players.begin(), players.end(), ActorEntityHelper::IsDied);
}

// False means that the battle goes on and the caller has to ask again. It doesn't check whether
// anybody lives; that is AnyPlayerAlive's question.
bool GridLevelLogic::FinishUnlessDropsArePending() {
  const ActorList& players = Context().actorMgr->GetPlayerEntityList();
  if (std::any_of(players.begin(), players.end(), HasDropsPending)) return false;
  BLogger::Info("player is alive, end the battle, CurrFrame:{0}", Context().battle->CurrFrameId());
  Context().IsBattleFinish = true;
  return true;
}

// What changes a running battle must come as a frame command, or the server's replay would go another way.
PlayerEntity* GridLevelLogic::PlayerToSync(uint64_t roleID) const {
  if (Context().IsBattleFinish) return Context().actorMgr->FindPlayerEntityByRoleId(roleID);
  BLogger::EditorFatal("只能在关卡结束后调用");
  return nullptr;
}

void GridLevelLogic::SyncPlayerEntityData(uint64_t roleID, int32_t hp, int32_t reliveNum, int32_t noDeathCount,
                                          int32_t shield) {
  PlayerEntity* player = PlayerToSync(roleID);
  if (!player) return;
  ActorData& data = *player->Data;
  // The server sends the total, while DirectAddHp takes a change: from 100 HP to a synced 80 it
  // gets -20.
  if (hp != data.HP()) ActorEntityHelper::DirectAddHp(player, hp - data.HP());
  data.AutoReliveCnt = reliveNum;
  data.SetNoDeathCount(noDeathCount);
  data.SetShield(shield);
  // Comes after the writes, so that values derived from the base data are worked out from the new
  // ones.
  data.MarkBaseImpactDirty();
  BLogger::Info("HP[{0}] AutoRelive[{1}] NoDeathCount[{2}] Shield[{3}]", hp, reliveNum, noDeathCount, shield);
}

void GridLevelLogic::SyncPlayerEntityAttr(uint64_t roleID, const ActorAttrData& attrData) {
  PlayerEntity* player = PlayerToSync(roleID);
  if (!player) return;
  player->Data->m_baseData.Set(attrData);
  player->Data->MarkBaseImpactDirty();
}

void GridLevelLogic::SyncPlayerSkill(uint64_t roleID, uint32_t skillID) {
  if (PlayerEntity* player = PlayerToSync(roleID)) LearnSyncedSkill(*player, skillID);
}

// The hook for a mode that treats a synced skill differently; the check for a finished battle has
// already been made.
void GridLevelLogic::LearnSyncedSkill(PlayerEntity& player, uint32_t skillID) { player.LearnSkill(skillID); }

}  // namespace BattleCore
