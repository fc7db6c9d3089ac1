/*
 * Runs the life cycle that all level logics share and gives default answers for targets and
 * revival. Init clears the mode data before the subclass hook; Start then stores the map, start
 * parameters and level row, on which OnStart and later hooks rely. Each update hands over pending
 * visual events before the rules run.
 */
#include "BattleCore/levels/BattleLevelLogic.h"

#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/actor/ActorEntityHelper.h"
#include "BattleCore/kernel/actor/ActorEntityMgr.h"
#include "BattleCore/kernel/battle/Battle.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/LevelCfgMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

bool BattleLevelLogic::Init() {
  CreateVisual();
  // Cleared before OnInit, so what a subclass stores there survives.
  m_battleLogicData.Reset();
  return OnInit();
}

bool BattleLevelLogic::Start(int32_t mapID, const StartLevelParam& startParam) {
  m_mapID = mapID;
  m_startParam = &startParam;
  m_curLevelBaseCfg = LevelCfgMgr::Instance().GetLevelBaseCfg(startParam.m_levelID);
  // The three members above must be set by now: OnStart overrides read the map id and the start
  // parameters.
  if (OnStart()) return true;
  OnDestroy();  // or the visuals of the items made so far would outlive them
  return false;
}

// What the logic sends during its update reaches its visual in the next tick.
void BattleLevelLogic::Update() {
  FlushVisualEvent();
  // The host may have left the battle on one of those events.
  if (Context().battle->IsStartBattle()) OnUpdate();
}

void BattleLevelLogic::Destroy() {
  DestoryVisual();
  OnDestroy();
}

// Destroys nothing itself; a level that makes items must override it, as GridLevelLogic does.
void BattleLevelLogic::DestroyItem(LevelItemEntity*) { BLogger::EditorFatal("call base DestroyItem. pls override"); }

void BattleLevelLogic::GetTargetList(ActorEntity* selfActor, FMultiList<ActorEntity>& listResult) {
  Context().actorMgr->GetAllActorsBySide(ActorEntityHelper::GetEnemySide(selfActor), listResult);
}

void BattleLevelLogic::RelivePlayer(ActorEntity* entity, FP hpPercent, uint8_t /*cmdReliveType*/) {
  if (!alive(entity) || !entity->IsDied()) return;
  ++entity->Data->TotalReliveCnt;
  Revive(*entity, hpPercent);
  SendVisualEvent(EntityVisualEvent::LEVEL_PLAYER_ENTITY_RELIVE, entity, VisualDelivery::Merged);
}

// hpPercent is a fraction of MaxHP, not a number out of 100: with MaxHP 1000, 0.5 adds 500.
void BattleLevelLogic::Revive(ActorEntity& entity, FP hpPercent) {
  const ActorData& data = *entity.Data;
  ActorEntityEventHelper::SendStateEvent(&entity, ActorStateEvent::Actor_Relive);
  ActorEntityHelper::DirectAddHp(&entity, (data.AttrData().MaxHP * hpPercent).AsInt());
  BLogger::Info("relive player now: {0}, frameId:{1} hpPercent:{2} currHP:{3}", entity.ActorID,
                Context().battle->CurrFrameId(), hpPercent, data.HP());
  entity.BuffMgr->AddBuff(ParamConfigMgr::Instance().GetIntParam(FuncIdDef::UnDeadBuffId), &entity);
}

}  // namespace BattleCore
