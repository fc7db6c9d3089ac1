/*
 * Receives the events of a battle's level logic and passes each to the part of the client that
 * shows or records it. OnEntityEvent is the single entry: it ignores events while no owner is set,
 * then picks a handler by event, and the handlers unpack the parameter. Events about the player's
 * own fate are held back in a replay, and mode-specific ones outside their mode. In the other
 * direction, the Sync methods and OpenGate forward to the level logic. SetOwner opens both
 * directions and Unbind closes them.
 */
#include "GameLogic/level/stage/LevelLogicVisual.h"

#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/levels/BattleLevelLogic.h"
#include "GameLogic/battle/flow/BattleRunData.h"
#include "GameLogic/battle/flow/BattleSys.h"
#include "GameLogic/events/IBattleLogic.h"
#include "GameLogic/events/IBattleUI.h"
#include "GameLogic/events/IMiJingUI.h"
#include "GameLogic/events/IPvpUI.h"
#include "GameLogic/events/IShouWeiShanJiUI.h"
#include "GameLogic/level/events/LevelBootyObjMgr.h"
#include "GameLogic/level/events/LevelEventMgr.h"
#include "GameLogic/level/stage/LevelMgr.h"
#include "GameLogic/level/stage/LevelNetMsgMgr.h"
#include "GameLogic/role/ActorHelper.h"
#include "GameLogic/scene/actor/GameActor.h"
#include "GameLogic/scene/effect/CommonSceneEffect.h"
#include "GameProto/ResDef/MiJingTipsType.h"
#include "GameProto/net/CSLevelEventData.h"
#include "GameProto/net/LevelEventType.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

using BattleCore::ActorEntity;
using BattleCore::EntityVisualEvent;
using BattleCore::EntityVisualEventParam;

// An event whose parameter is of another type does nothing.
template <class Param>
void With(const EntityVisualEventParam& param, void (*handle)(const Param&)) {
  // Param is deduced from the handler, so the handler's signature alone decides which type of
  // parameter it accepts.
  if (const Param* value = std::get_if<Param>(&param)) handle(*value);
}

// A parameter of another type reads as 0, so 0 can mean a real zero or no number at all.
int32_t NumberIn(const EntityVisualEventParam& param) {
  const int32_t* number = std::get_if<int32_t>(&param);
  return number ? *number : 0;
}

// Null covers both a parameter of another type and an actor pointer that is itself null, so
// callers need one check.
ActorEntity* ActorIn(const EntityVisualEventParam& param) {
  ActorEntity* const* actor = std::get_if<ActorEntity*>(&param);
  return actor ? *actor : nullptr;
}

// The null test matters: when there is no main player entity, a null actor would otherwise equal
// it and pass for the hero.
bool IsHero(const ActorEntity* actor) { return actor && actor == BattleSys::Instance().GetMainPlayerEntity(); }

void OnWave(const BattleCore::LevelMonsterWaveParam& wave) {
  IBattleLogic::ShowMonsterWaveInfo(wave.waveCount, wave.curWave, wave.refreshTime.AsFloat(), wave.isBoss);
}

void OnDrop(const BattleCore::LevelDropParam& drop) {
  // Drops of other roles are neither shown nor added to the hero's gold.
  if (!ActorHelper::IsSelfRoleId(drop.roleID)) return;
  LevelBootyObjMgr::Instance().OnLevelDrop(drop);
  // A drop without gold has already been passed on for display; only the gold count is skipped.
  if (drop.DropGold == 0) return;
  if (BattleRunData* hero = BattleSys::Instance().GetRunData()) hero->AddDropGold(drop.DropGold);
}

void OnRelive(const ActorEntity* relived) {
  if (relived == nullptr) return;
  // The cast gives null for a missing visual and for one of another kind. The effect is then left
  // out, but the relive window still closes for the hero.
  if (const auto* actor = dynamic_cast<const GameActor*>(relived->visual)) {
    CreateCommonEffect(CommonEffectID::EffectReviveID, actor->Position(), actor->Forward());
  }
  if (IsHero(relived)) IBattleUI::CloseReliveUI();
}

// The event carries a pointer, and With needs a reference to that pointer type to deduce it. The
// pointer itself may be null.
void OnPvpScore(const BattleCore::BattlePvpPlayerInfo* const& player) {
  if (player != nullptr) IPvpUI::SendBattlePvpPlayerInfo(*player);
}

void OnExp(const BattleCore::ExpParam& exp) {
  // Looked up by role, so the result reaches the run data of the player it names, not just the
  // hero's.
  if (BattleRunData* player = BattleSys::Instance().GetRunData(exp.roleId))
    player->OnLevelResult(exp.newLv, exp.newExp);
}

void OnSkillLearned(const BattleCore::LearnSkillParam& learned) { BattleSys::Instance().LearnSkill(learned); }

void OnSkillOffer(const BattleCore::LevelEventParam& offer) {
  const ActorEntity* hero = BattleSys::Instance().GetMainPlayerEntity();
  // An offer made to another role must not open a choice for the hero.
  if (hero == nullptr || hero->CreateData.RoleId() != offer.RoleId) return;

  // The offer is repacked as a net message because StartEventGroup takes that type, so a level-up
  // choice runs through the stage's event handling.
  net::CSLevelEventData event;
  event.EventGID = offer.GID;
  event.EventType = static_cast<int32_t>(net::LevelEventType::LevelEventLevelUpSkill);
  for (const int32_t skill : offer.SkillList) event.SkillList.push_back(skill);
  LevelMgr::Instance().Events().StartEventGroup(event);
}

// What concerns the player's own fate, and so does not happen in a replay.
void OnOwnEvent(EntityVisualEvent eventId, const EntityVisualEventParam& param) {
  using enum EntityVisualEvent;
  // This event carries an offer and no actor. It has to leave here, since ActorIn would give null
  // and the hero check would drop it.
  if (eventId == LEVEL_START_LEVEL_EVENT) return With(param, OnSkillOffer);
  const ActorEntity* actor = ActorIn(param);
  if (!IsHero(actor)) return;
  if (eventId == LEVEL_SHOW_RELIVE) return LevelMgr::Instance().ShowReliveUI();
  // Of the three events sent here, only the used auto-relive gets this far. IsHero has already
  // ruled out a null actor.
  LevelNetMsgMgr::Instance().ReportLevelRunDataReq(*actor->Data);
}

void OnMiJingEvent(EntityVisualEvent eventId, int32_t number) {
  using enum EntityVisualEvent;
  if (!BattleSys::Instance().IsMiJing()) return;
  // Comes before the zero check, because a count of 0 remaining monsters must still reach the UI.
  if (eventId == LEVEL_MIJING_REMAIN_MONSTER_CNT) return IMiJingUI::ShowRemainMonsterCnt(number);
  if (number == 0) return;
  if (eventId == LEVEL_MIJING_SCORE_CHANGE) return IMiJingUI::ShowMiJingScoreChange(number);
  // Only the tips event is left here, and its number is the type of tip.
  IMiJingUI::ShowTipsChange(static_cast<ResDef::MiJingTipsType>(number));
}

}  // namespace

LevelLogicVisual& LevelLogicVisual::SetOwner(BattleCore::Entity& levelLogic) {
  // A failed cast leaves the owner null before the throw, so later events are ignored instead of
  // going to an earlier owner.
  m_owner = dynamic_cast<BattleCore::BattleLevelLogic*>(&levelLogic);
  if (m_owner == nullptr) throw GameError("the owner of the level's visual is no level logic");
  return *this;
}

void LevelLogicVisual::OnEntityEvent(EntityVisualEvent eventId, const EntityVisualEventParam& param) {
  using enum EntityVisualEvent;
  // An earlier event of this tick may have ended the battle.
  if (m_owner == nullptr) return;
  BattleSys& battle = BattleSys::Instance();
  // Read ahead for the cases that want a number; the others unpack the parameter themselves.
  const int32_t number = NumberIn(param);

  switch (eventId) {
    case LEVEL_SHOW_MONSTER_WAVE: return With(param, OnWave);
    case LEVEL_SHOW_DROP: return With(param, OnDrop);
    case LEVEL_PLAYER_ENTITY_RELIVE: return OnRelive(ActorIn(param));
    case PVP_BATTLE_PLAYER_KDDATE_CHANGE: return With(param, OnPvpScore);
    case LEVEL_PLAYER_LV_EXP_CHANGE: return With(param, OnExp);
    case LEVEL_PLAYER_LEARN_SKILL: return With(param, OnSkillLearned);
    case LEVEL_ALL_KILLED: return battle.OnLevelEnd();
    case LEVEL_MONSTER_GOTO_END_POS: return battle.StopBattle(FightEnd::Regular);
    // These three share the replay check: a replay must not open the relive window, report run
    // data or start a skill choice.
    case LEVEL_SHOW_RELIVE:
    case LEVEL_MAIN_ENTITY_DECREASE_AUTORELIVE:
    case LEVEL_START_LEVEL_EVENT:
      if (!m_isVisitMode) OnOwnEvent(eventId, param);
      return;
    case LEVEL_SHOW_BEGIN_COUNT_DOWN:
      if (number != 0) IBattleUI::OnEnterStageLeftTime(number, /*isEnd=*/false);
      return;
    case LEVEL_MIJING_SCORE_CHANGE:
    case LEVEL_MIJING_REMAIN_MONSTER_CNT:
    case LEVEL_MIJING_TIPS_CHANGE: return OnMiJingEvent(eventId, number);
    case LEVEL_GUARD_BLITZ_SCORE_CHANGE:
      if (number != 0 && battle.IsGuardBlitz()) IShouWeiShanJiUI::ShowGuardBlitzScoreChange(number);
      return;
    default: return;
  }
}

void LevelLogicVisual::SyncPlayerData(uint64_t roleId, int hp, int reliveNum, int noDeathCount, int shield) {
  if (m_owner) m_owner->SyncPlayerEntityData(roleId, hp, reliveNum, noDeathCount, shield);
}

void LevelLogicVisual::SyncPlayerAttr(uint64_t roleId, const BattleCore::ActorAttrData& attributes) {
  if (m_owner) m_owner->SyncPlayerEntityAttr(roleId, attributes);
}

void LevelLogicVisual::SyncPlayerSkill(uint64_t roleId, uint32_t skillId) {
  if (m_owner) m_owner->SyncPlayerSkill(roleId, skillId);
}

void LevelLogicVisual::OpenGate() {
  if (m_owner) m_owner->OpenGate();
}

BattleCore::BattleLogicData* LevelLogicVisual::GetBattleLogicData() const {
  // Points to data that the level logic hands out by reference, so ask again instead of keeping it
  // past Unbind.
  return m_owner ? &m_owner->GetBattleLogicData() : nullptr;
}

}  // namespace TzGame
