/*
 * Holds what the level modes share: loading the map, items and pickups, the time limit, passing on
 * deaths, and learning skills. A mode calls StartMode from its OnStart and UpdateItemsAndTimeLimit
 * from its OnUpdate, and fills in hooks such as OnPlayerDie, OnExpChange and OnRandomSkillChosen.
 * Pickup counts and equipped arts live in the battle's logic data, found by role id. Skill offers
 * go out as visual events, and the answer comes back through SelectClientRandomSkill.
 */
#include "BattleCore/levels/modes/ModeLevelLogic.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/PvpConfigMgr.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "GameProto/BattleCore/LevelBaseConfig.h"
#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {
namespace {

// At the level to which the role has trained it, or else at the first.
std::optional<ZhaoShiEntry> FindZhaoShi(const PlayerCreateParam& role, int32_t zhaoShiId) {
  if (const ZhaoShiEntry* own = role.GetZhaoShiData(zhaoShiId)) return *own;
  // An art the role doesn't own is taken at level 1; if it has no row there either, nothing is
  // equipped.
  const WuXueLevelUpConfig* untrained = SkillConfigMgr::Instance().GetWuXueLevelUpCfg(zhaoShiId, 1);
  if (!untrained) return std::nullopt;
  return ZhaoShiEntry{.m_id = zhaoShiId, .m_level = 1, .m_skillID = static_cast<uint32_t>(untrained->SkillID)};
}

void SetZhaoShiSlot(ActorEntity& player, ZhaoShiEntry& slot, const ZhaoShiEntry& entry) {
  slot = entry;
  player.SendVisualEvent(EntityVisualEvent::PLAYER_ENTITY_ZHAOSHI_CHG, false, VisualDelivery::Merged);
}

}  // namespace

ModeLevelLogic::ModeLevelLogic(BattleContext& context, LevelLogicType type)
    : GridLevelLogic(context, type),
      m_levelExpCalc(*this, [this](ActorEntity* actor, const ExpParam& param) { OnExpChange(actor, param); }) {}

bool ModeLevelLogic::OnInit() {
  // Both handlers are hooked up here, so a mode that overrides OnInit has to call this one or it
  // will hear of no deaths or kills.
  Context().actorMgr->OnActorDieAction += Bind<&ModeLevelLogic::OnActorDie>(this);
  Context().actorMgr->OnActorKillAction += Bind<&ModeLevelLogic::OnActorKill>(this);
  return true;
}

bool ModeLevelLogic::StartMode(CollectItemWaveType waveType) {
  // The row is needed for the time limit and the skill offers below, so a level without one fails
  // before anything is loaded.
  if (!m_curLevelBaseCfg) {
    BLogger::Error("level {0} has no row in LevelBaseConfig", m_startParam->m_levelID);
    return false;
  }
  if (!LoadMap()) return false;
  // The limit becomes a point in battle time: a start at 5 with a TimeLimit of 180 ends the battle
  // in the first tick at or after 185.
  m_battleEndTime = Context().time + m_curLevelBaseCfg->TimeLimit;
  m_itemMgr.Init(m_levelData.m_Obstacles);
  m_randomSkillCtrl.Init(m_curLevelBaseCfg->ChapterID, m_curLevelBaseCfg->Difficult);
  m_collectItemMgr.Init(PvpConfigMgr::Instance().GetAllCollectItemWaveCfgs(waveType), m_info.GetMapSize());
  m_collectItemMgr.BeginTimer();
  return true;
}

void ModeLevelLogic::UpdateItemsAndTimeLimit() {
  m_collectItemMgr.OnUpdate();
  if (Context().time >= m_battleEndTime) Context().IsBattleFinish = true;
}

void ModeLevelLogic::OnDestroy() {
  m_itemMgr.DestroyAll();
  m_collectItemMgr.StopTimer();
  m_collectItemMgr.DestroyAll();
  // After this the players' records are gone. A mode that calls this first in its own OnDestroy
  // can't read them afterwards.
  GetBattleLogicData().Reset();
}

void ModeLevelLogic::OnAfterBattleWin() {
  SendVisualEvent(EntityVisualEvent::LEVEL_ALL_KILLED, VisualDelivery::Merged);
}

void ModeLevelLogic::OnActorDie(ActorEntity* actor) {
  // Everything that isn't a player goes to OnOtherActorDie, where the wave modes tell their
  // monster manager; the relive screen is for players only.
  if (!ActorEntityHelper::IsPlayerActor(actor)) return OnOtherActorDie(actor);
  LogPlayerDeath();
  OnPlayerDie(*actor);
}

void ModeLevelLogic::OnPlayerDie(ActorEntity& player) {
  SendVisualEvent(EntityVisualEvent::LEVEL_SHOW_RELIVE, &player, VisualDelivery::Queued);
}

// The last of the free cells is never drawn, as on the server, unless it is the only one.
std::optional<TSVector2> ModeLevelLogic::GetFreePosForCollectItem() {
  std::vector<TSVector2> cells = m_info.GetEmptyPosList();
  std::erase_if(cells, [&](const TSVector2& cell) { return !HasNoItem(cell); });
  // With no free cell the function leaves before the draw, so the battle's random sequence doesn't
  // move on.
  if (cells.empty()) return std::nullopt;
  return cells[Context().random.Next(0, static_cast<int32_t>(cells.size()) - 1)];
}

PlayerPickups* ModeLevelLogic::PickupsOf(const ActorEntity* actor) {
  return ActorEntityHelper::IsPlayerActor(actor) ? GetBattleLogicData().FindPickups(actor->CreateData.RoleId())
                                                 : nullptr;
}

bool ModeLevelLogic::CheckActorCanCollect(ActorEntity* actor, CollectItemEntity* item) {
  if (!item || !ActorEntityHelper::IsPlayerActor(actor)) return false;
  PlayerPickups* pickups = PickupsOf(actor);
  const PlayerCollectItemRecore* record = pickups ? pickups->GetCollectItemRecore(item->ItemId()) : nullptr;
  // An item not taken before is allowed, and a limit of 0 means no limit. With a limit of 3, the
  // third taking passes at a count of 2 and a fourth is refused.
  return !record || record->TimesLimit == 0 || record->CollectTimes < record->TimesLimit;
}

void ModeLevelLogic::OnOnCollectSucc(ActorEntity* actor, CollectItemEntity* item) {
  PlayerPickups* pickups = PickupsOf(actor);
  if (!pickups || !item) return;
  // The limit is copied from the item's row at the first taking; later checks use the copy in the
  // record.
  if (PlayerCollectItemRecore* record = pickups->GetCollectItemRecore(item->ItemId())) {
    ++record->CollectTimes;
  } else {
    pickups->CollectItemRecore.push_back(
        {.ItemId = item->ItemId(), .TimesLimit = item->ItemCfg.CollectTimesLimit, .CollectTimes = 1});
  }
}

void ModeLevelLogic::ClientEquipZhaoShi(ActorEntity* actor, int32_t zhaoShiId) {
  PlayerPickups* pickups = PickupsOf(actor);
  // Equipping needs an empty slot; with none left the request is dropped and no worn art is
  // replaced.
  ZhaoShiEntry* slot = pickups ? pickups->EmptyZhaoShiSlot() : nullptr;
  if (!slot) return;
  if (const auto entry = FindZhaoShi(*actor->CreateData.m_playerParam, zhaoShiId))
    SetZhaoShiSlot(*actor, *slot, *entry);
}

void ModeLevelLogic::OnCmdSkill(ActorEntity* actor, uint32_t skillID) {
  PlayerPickups* pickups = PickupsOf(actor);
  // An equipped art is good for one use: casting its skill clears the slot that holds it. Skills
  // that sit in no slot change nothing.
  ZhaoShiEntry* slot = pickups ? FindIn(pickups->CurEquipZhaoShi, &ZhaoShiEntry::m_skillID, skillID) : nullptr;
  if (slot) SetZhaoShiSlot(*actor, *slot, {});
}

void ModeLevelLogic::CheckFirstSkill(const PlayerEntity& player) {
  for (const ZhaoShiEntry& art : player.Role().m_allZhaoShiList) {
    const WuXueLevelUpConfig* level = SkillConfigMgr::Instance().GetWuXueLevelUpCfg(art.m_id, art.m_level);
    if (!level) continue;
    for (const ResAttrImpactData& effect : level->ImpactData) {
      // Each InitSkillCount effect of a trained art sends one offer, so two such effects give two.
      // The amount in the effect isn't read.
      if (effect.DataType != ActorAttrDataType::InitSkillCount) continue;
      SendVisualEvent(EntityVisualEvent::LEVEL_START_LEVEL_EVENT,
                      m_randomSkillCtrl.GetFirstLevelRandomSkillParam(player.Role().roleId), VisualDelivery::Queued);
    }
  }
}

void ModeLevelLogic::OfferLevelUpSkill(uint64_t roleId) {
  SendVisualEvent(EntityVisualEvent::LEVEL_START_LEVEL_EVENT, m_randomSkillCtrl.GetLvUpRandomSkillParam(roleId),
                  VisualDelivery::Queued);
}

// Several levels gained at once give one offer.
void ModeLevelLogic::AnnounceScore(EntityVisualEvent scoreEvent, const ExpParam& param) {
  SendVisualEvent(scoreEvent, param.totalExp, VisualDelivery::Queued);
  SendVisualEvent(EntityVisualEvent::LEVEL_PLAYER_LV_EXP_CHANGE, param, VisualDelivery::Queued);
  // The offer follows the level event, so listeners hear of the new level first.
  if (param.newLv > param.oldLv) OfferLevelUpSkill(param.roleId);
}

void ModeLevelLogic::SelectClientRandomSkill(ActorEntity* actor, uint32_t gid, int32_t skillId) {
  if (!ActorEntityHelper::IsPlayerActor(actor)) return;
  const uint64_t roleId = actor->CreateData.RoleId();
  // The choice has to match an offer made to this role; otherwise it is logged, and nothing is
  // learned or recorded.
  if (!m_randomSkillCtrl.CheckSkillEvent(roleId, gid, skillId)) {
    BLogger::Error("selectRandomSkill error! name:{0}, get gid:{1}, skillId:{2}", actor->Name(), gid, skillId);
    return;
  }
  ClientLearnSkill(roleId, skillId);
  // The hook runs only for an accepted choice. PvP records it there, so that it can give the skill
  // back after a lost level.
  OnRandomSkillChosen(roleId, skillId);
}

void ModeLevelLogic::ClientLearnSkill(uint64_t roleId, int32_t skillId) {
  if (PlayerEntity* player = Context().actorMgr->FindPlayerEntityByRoleId(roleId)) LearnSyncedSkill(*player, skillId);
  // The event goes out even if no player was found for the role.
  SendVisualEvent(EntityVisualEvent::LEVEL_PLAYER_LEARN_SKILL, LearnSkillParam{roleId, {skillId}},
                  VisualDelivery::Queued);
}

// The battle goes on with the new skill, so it must take effect now.
void ModeLevelLogic::LearnSyncedSkill(PlayerEntity& player, uint32_t skillID) {
  player.LearnSkill(skillID);
  // Learning alone doesn't apply the sub-skills; a caster without a sub-skill manager skips this
  // step.
  if (SubSkillMgr* subSkills = player.Caster->SubSkills()) subSkills->ApplyAllSubSkill();
}

}  // namespace BattleCore
