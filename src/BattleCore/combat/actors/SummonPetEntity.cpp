/*
 * A player's summon that lives for a limited time. OnCreate collects its skill ids and starts the
 * timer, whose end sends the summon into death by a state event. Attributes come from the summon
 * data, while speed, model and AI come from the configuration. OnDestroy removes the timer.
 */
#include "BattleCore/combat/actors/SummonPetEntity.h"

#include <algorithm>

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/SummonConfigMgr.h"

namespace BattleCore {

uint32_t SummonPetEntity::GetAITaskID() const {
  // The AI depends on the index of the last skill: three skills give 2. The signed cast makes an
  // empty list give -1, which max then raises to 0.
  const int32_t lastSkill = static_cast<int32_t>(m_skillIDList.size()) - 1;
  return SummonConfigMgr::Instance().GetSummonAI(Summon().SummonID, std::max(lastSkill, 0));
}

uint32_t SummonPetEntity::GetModelID() const {
  const SummonConfigMgr& configs = SummonConfigMgr::Instance();
  const uint32_t awakened = configs.GetAwakeModelID(Summon().SummonID, Summon().AwakeType, Summon().AwakeLevel);
  // An awakened model of 0 means that there is none for this awakening, so the base model is used.
  return awakened != 0 ? awakened : configs.GetBaseModelID(Summon().SummonID);
}

void SummonPetEntity::SetOwnerEntity(PlayerEntity& player) {
  player.AddSummonPetEntity(*this);
  CompanionEntity::SetOwnerEntity(player);
}

bool SummonPetEntity::OnCreate(const ActorEntityCreateData& createData) {
  // Summon() is used from here on and needs this data, so creation fails without it.
  if (!createData.m_summonData) return false;
  for (const PlayerSummonSkillElemData& skill : Summon().SummonSkillElemDatas) {
    m_skillIDList.push_back(
        SummonConfigMgr::Instance().GetSummonSkillID(Summon().SummonID, skill.SkillType, skill.Level));
  }
  // The callback holds a bare this, so the timer must not outlive the summon; OnDestroy sees to
  // that.
  m_summonTimer = Context().timerMgr->CreateOnceTimer("SummonPetEntity SummonTimer", createData.m_summonCanShowTime,
                                                      [this] { OnSummonTimeOut(); });
  return true;
}

bool SummonPetEntity::OnInitActorAttr() {
  Data->m_baseData.Set(Summon().AttrData);
  InitModelAttr(GetModelID());
  // Must follow Set, because it replaces the speed that the attribute data brought.
  Data->m_baseData.MoveSpeed = SummonConfigMgr::Instance().GetSummonSpeed(Summon().SummonID);
  MakeIntangible();
  return true;
}

bool SummonPetEntity::OnEnterMap() {
  AddFighterCmpts();
  return true;
}

void SummonPetEntity::OnDestroy() { Context().timerMgr->DestroyTimer(m_summonTimer); }

void SummonPetEntity::OnSummonTimeOut() {
  // The timer fires once, so a summon whose time runs out after the battle has finished is left
  // standing.
  if (!Context().IsBattleFinish) ActorEntityEventHelper::SendStateEvent(this, ActorStateEvent::Actor_Die);
}

}  // namespace BattleCore
