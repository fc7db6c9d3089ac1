/*
 * Runs a battle of players against each other and keeps a record of kills, deaths and assists for
 * each role. A death updates the record and sets a timer, which leads to RelivePlayer; there the
 * streak of deaths may bring a helping buff, and a lost level costs its skill. A kill updates the
 * killer and his helpers and then checks the kill limit. Experience changes scatter lost points as
 * items and decide whether a new level brings an offer or an earlier choice.
 */
#include "BattleCore/levels/modes/BattlePvpLevelLogic.h"

#include <algorithm>
#include <cstdlib>

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"

namespace BattleCore {
namespace {

constexpr int32_t kWidestExpRing = 4;

// Ring by ring, and within a ring by column and then by row.
std::vector<TSVector2> CellsAround(const TSVector2& center) {
  std::vector<TSVector2> cells;
  for (int32_t ring = 1; ring <= kWidestExpRing; ++ring) {
    for (int32_t dx = -ring; dx <= ring; ++dx) {
      for (int32_t dy = -ring; dy <= ring; ++dy) {
        // Only the rim of each square passes, so no cell comes twice and the centre is left out.
        // Ring 1 gives 8 cells and ring 2 gives 16; all four rings together give 80.
        if (std::max(std::abs(dx), std::abs(dy)) == ring) cells.push_back(center + TSVector2(dx, dy));
      }
    }
  }
  return cells;
}

}  // namespace

bool BattlePvpLevelLogic::OnInit() {
  // The records' container must exist before OnStart, which adds to it without a check.
  GetBattleLogicData().m_battlePvpLevelData.emplace();
  return ModeLevelLogic::OnInit();
}

bool BattlePvpLevelLogic::OnStart() {
  if (!StartMode(CollectItemWaveType::PvpWaveType)) return false;
  const std::vector<PlayerCreateParam>& roles = m_startParam->m_playerCreateParam;
  for (int32_t idx = 0; idx < std::ssize(roles); ++idx) {
    // Side and born position both follow the index: the first role gets SidePvp1 and position 1,
    // the second the next side and position 2. A role whose player can't be created still uses up
    // its index.
    const auto side = static_cast<ActorEntitySide>(static_cast<int32_t>(ActorEntitySide::SidePvp1) + idx);
    PlayerEntity* player = CreatePlayer(roles[idx], side, BornPos(idx + 1));
    if (!player) continue;
    AppearIfFirstStage(*player);
    const uint64_t roleId = roles[idx].roleId;
    // A role id that already has a record keeps it, so the list holds one record for each role.
    if (!InfoOf(roleId)) GetBattleLogicData().m_battlePvpLevelData->PlayerBattleInfos.emplace_back().RoleId = roleId;
    CheckFirstSkill(*player);
  }
  return true;
}

void BattlePvpLevelLogic::OnUpdate() {
  if (!Context().IsBattleFinish) UpdateItemsAndTimeLimit();
}

void BattlePvpLevelLogic::OnDestroy() {
  ModeLevelLogic::OnDestroy();
  // A revival still pending must not fire into a level that has been torn down, as its callback
  // holds this object and the player.
  for (const auto& [roleId, timer] : m_autoReliveTimers) Context().timerMgr->DestroyTimer(timer);
}

BattlePvpPlayerInfo* BattlePvpLevelLogic::InfoOf(uint64_t roleId) { return GetBattleLogicData().FindPvpInfo(roleId); }

BattlePvpPlayerInfo* BattlePvpLevelLogic::InfoOfPlayer(const ActorEntity* actor) {
  return ActorEntityHelper::IsPlayerActor(actor) ? InfoOf(actor->CreateData.RoleId()) : nullptr;
}

void BattlePvpLevelLogic::ShowRecord(const BattlePvpPlayerInfo& info) {
  SendVisualEvent(EntityVisualEvent::PVP_BATTLE_PLAYER_KDDATE_CHANGE, &info, VisualDelivery::Queued);
}

TSVector BattlePvpLevelLogic::BornPos(int32_t posId) const {
  const PvpBornPosConfig* place = PvpConfigMgr::Instance().GetPvpBornPosCfg(posId);
  // A position without a row falls back to the default grid cell.
  return m_info.ConvGridPosToMapPos(place ? TSVector2(place->PosX, place->PosY) : TSVector2());
}

void BattlePvpLevelLogic::OnPlayerDie(ActorEntity& player) {
  if (BattlePvpPlayerInfo* info = InfoOfPlayer(&player)) {
    ++info->BattleRecore.DiedCnt;
    ++info->BattleRecore.KeepDieCnt;
    // Only the streak is lost; KillCnt, which decides the battle, stays.
    info->BattleRecore.KeepKillCnt = 0;
    ShowRecord(*info);
  }
  m_levelExpCalc.PvpActorDie(&player);
  ModeLevelLogic::OnPlayerDie(player);

  const FP delay = PvpConfigMgr::Instance().GetFloatParam(PvpFuncID::PvpReliveTime) +
                   ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::ReliveUIDelayShow);
  FTimer& timer = m_autoReliveTimers[player.CreateData.RoleId()];
  // A player may be revived before his timer fires, and then die again. With a delay of 10
  // seconds, a death at 0, a revival at 3 and a death at 8, the old timer would raise him at 10
  // instead of 18.
  Context().timerMgr->DestroyTimer(timer);
  timer = Context().timerMgr->CreateOnceTimer("auto relive timer", delay,
                                              [this, &player] { RelivePlayer(&player, FP::One, kReliveAtBornPos); });
}

void BattlePvpLevelLogic::OnActorKill(ActorEntity* killer, ActorEntity* /*victim*/, const ActorList& assistList) {
  // The kill is counted before the limit is checked below, so with a limit of 10 the tenth kill
  // ends the battle at once.
  if (BattlePvpPlayerInfo* info = InfoOfPlayer(killer)) CountKill(*killer, *info);
  if (ActorEntityHelper::IsPlayerActor(killer)) CountAssists(*killer, assistList);

  const std::optional<BattlePvpLevelData>& data = GetBattleLogicData().m_battlePvpLevelData;
  if (!data) return;
  const int32_t maxKillCnt = PvpConfigMgr::Instance().GetIntParam(PvpFuncID::PvpBattleMaxKill);
  for (const BattlePvpPlayerInfo& info : data->PlayerBattleInfos) {
    if (info.BattleRecore.KillCnt >= maxKillCnt) Context().IsBattleFinish = true;
  }
}

void BattlePvpLevelLogic::CountKill(ActorEntity& killer, BattlePvpPlayerInfo& info) {
  PvpPlayerBattleRecore& record = info.BattleRecore;
  ++record.KillCnt;
  ++record.KeepKillCnt;
  record.KeepDieCnt = 0;
  record.LastKillTime = Context().time;
  ShowRecord(info);
  // A kill ends the streak of deaths, and with it the helping buff. An id of 0 means that he has
  // none.
  if (info.KeepDieBuffId != 0) killer.BuffMgr->RmvBuff(info.KeepDieBuffId);
  info.KeepDieBuffId = 0;
}

void BattlePvpLevelLogic::CountAssists(const ActorEntity& killer, const ActorList& assistList) {
  for (const ActorEntity* helper : assistList) {
    // Actors that share the killer's role id earn no assist, so a role gets none for its own kill.
    // Helpers are looked up by role id alone and need not be player actors.
    if (!alive(helper) || helper->CreateData.RoleId() == killer.CreateData.RoleId()) continue;
    if (BattlePvpPlayerInfo* info = InfoOf(helper->CreateData.RoleId())) {
      ++info->BattleRecore.AssistKillCnt;
      ShowRecord(*info);
    }
  }
}

// The last born position is never drawn, as on the server, unless it is the only one.
void BattlePvpLevelLogic::RelivePlayer(ActorEntity* entity, FP hpPercent, uint8_t cmdReliveType) {
  // This also makes a late timer harmless: if the player has already been revived by other means,
  // nothing happens.
  if (Context().IsBattleFinish || !alive(entity) || !entity->IsDied()) return;
  if (cmdReliveType == kReliveAtBornPos) {
    const int32_t posId = Context().random.Next(1, PvpConfigMgr::Instance().GetPvpBornPosCfgCnt());
    // The new place is set before he is revived, and he keeps the direction he faced.
    entity->transform.SetInitPos(BornPos(posId), TSVector(entity->Forward()));
  }
  Revive(*entity, hpPercent);
  if (BattlePvpPlayerInfo* info = InfoOfPlayer(entity)) ApplyDeathEffects(*entity, *info);
  SendVisualEvent(EntityVisualEvent::LEVEL_PLAYER_ENTITY_RELIVE, entity, VisualDelivery::Queued);
}

// A streak of deaths earns a helping buff; a lost level takes its skill along.
void BattlePvpLevelLogic::ApplyDeathEffects(ActorEntity& player, BattlePvpPlayerInfo& info) {
  // KeepDieCnt still holds the streak, as a revival doesn't reset it. If no row comes back for the
  // count, an earlier helping buff stays on.
  if (const PvpDieBuffConfig* help = PvpConfigMgr::Instance().GetPvpDieBuffCfg(info.BattleRecore.KeepDieCnt)) {
    // The old buff goes before the new one is added, because the record remembers just one id.
    if (info.KeepDieBuffId != 0) player.BuffMgr->RmvBuff(info.KeepDieBuffId);
    player.BuffMgr->AddBuff(help->buffID, &player, {.stackNum = help->buffStackNum});
    info.KeepDieBuffId = help->buffID;
  }
  if (m_loseLvMark.erase(info.RoleId) == 0) return;
  // Level has already been lowered by OnExpChange, so the lost skill belongs to the level above:
  // after a fall from 5 to 4, the choice for 5 is forgotten.
  if (const PlayerLvUpSkillRecore* lost = info.GetLvUpRecore(info.Level + 1)) player.ForgetLibrarySkill(lost->SkillID);
}

void BattlePvpLevelLogic::OnExpChange(ActorEntity* actor, const ExpParam& param) {
  if (param.loseExpVal > 0) ScatterExp(actor->Position(), param.loseExpVal);
  // The role must have a record by now; the result is not checked.
  BattlePvpPlayerInfo& info = *InfoOf(param.roleId);
  info.Level = param.newLv;
  info.Exp = param.newExp;
  SendVisualEvent(EntityVisualEvent::LEVEL_PLAYER_LV_EXP_CHANGE, param, VisualDelivery::Queued);

  // The skill is not taken here. The mark waits for the next revival, where ApplyDeathEffects uses
  // it up.
  if (param.newLv < param.oldLv) m_loseLvMark.insert(param.roleId);
  if (param.newLv <= param.oldLv) return;
  // A level won back brings no second offer: whoever chose a skill for level 5, fell to 4 and
  // reaches 5 again gets the same skill back.
  const PlayerLvUpSkillRecore* chosenBefore = info.GetLvUpRecore(param.newLv);
  if (!chosenBefore) return OfferLevelUpSkill(param.roleId);
  if (PlayerEntity* player = Context().actorMgr->FindPlayerEntityByRoleId(param.roleId)) {
    LearnSyncedSkill(*player, chosenBefore->SkillID);
  }
}

// One item for each point, as far as there are free cells nearby.
void BattlePvpLevelLogic::ScatterExp(const TSVector& position, int32_t count) {
  const int32_t itemId = PvpConfigMgr::Instance().GetIntParam(PvpFuncID::PvpExpItemID);
  for (const TSVector2& cell : CellsAround(m_info.ConvMapPosToGridPos(position))) {
    if (!m_info.IsValidGridPos(cell) || !HasNoItem(cell)) continue;
    m_collectItemMgr.CreateCollectItemEntity(itemId, cell);
    // The count must be above 0 on entry, which OnExpChange ensures; starting from 0, it would
    // pass below and fill every free cell in reach.
    if (--count == 0) return;
  }
}

// Choices are numbered from 1 and looked up by level, which agrees only for a player who was offered one at the start.
void BattlePvpLevelLogic::OnRandomSkillChosen(uint64_t roleId, int32_t skillId) {
  BattlePvpPlayerInfo* info = InfoOf(roleId);
  if (!info) return;
  // With two choices recorded, the next is stored for level 3.
  const auto learnLevel = static_cast<int32_t>(info->LvUpSkillRecoreList.size()) + 1;
  info->LvUpSkillRecoreList.push_back({.SkillID = skillId, .LearnLevel = learnLevel});
}

}  // namespace BattleCore
