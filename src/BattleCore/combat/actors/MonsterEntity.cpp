/*
 * Turns a monster's row into a working actor and switches its form as its HP change. OnCreate
 * finds the row, on which nearly everything else relies; attributes, first HP, components and the
 * attached skill build on it. m_curTransCfg is null until the HP enter the band of a
 * transformation row, and from then on that row supplies the skills. A world boss takes its HP
 * from the battle's parameters and may therefore start out dead.
 */
#include "BattleCore/combat/actors/MonsterEntity.h"

#include "BattleCore/combat/ai/AICmpt.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/damage/SkillEntityImpactCmpt.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/battle/FTimerMgr.h"
#include "BattleCore/kernel/config/MonsterCfgMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "BattleCore/kernel/start/StartLevelParam.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

// A form's list replaces the row's list as a whole, so an index beyond the form's skills does not
// fall back to the row. It is logged and gives 0.
uint32_t MonsterEntity::GetSkillByIdx(uint32_t idx) const {
  const auto& skills = m_curTransCfg ? m_curTransCfg->Skills : m_cfg->Skills;
  if (idx < skills.size()) return skills[idx];
  BLogger::Error("Invalid skill index: {0}", idx);
  return 0;
}

uint32_t MonsterEntity::GetAITaskID() const { return Context().IsSkillEditor ? EditorAiID : m_cfg->AITaskID; }

bool MonsterEntity::OnCreate(const ActorEntityCreateData& createData) {
  m_cfg = MonsterCfgMgr::Instance().GetMonsterCfg(createData.m_monsterID);
  // The other methods use m_cfg without a check, so an unknown ID has to fail here.
  if (!m_cfg) return false;
  m_transformConfigs = MonsterCfgMgr::Instance().GetMonsterTransformConfigs(createData.m_monsterID);
  return true;
}

bool MonsterEntity::OnInitActorAttr() {
  m_attributes.ApplyTo(*this, *m_cfg);
  InitModelAttr(m_cfg->ModelID);
  ConfigData.m_diedDestroyTime = m_cfg->DiedDestroyTime;
  ConfigData.m_noMove = m_cfg->NoMove != 0;
  ConfigData.m_noPushMoved = m_cfg->NoPushMoved != 0;
  ConfigData.m_hasColliderDamage = m_cfg->CanColliderDamage != 0;
  // Points into the row instead of copying, so the row must outlive the monster.
  ConfigData.m_colliderDamageAttr = &m_cfg->ColliderDamage;
  return true;
}

void MonsterEntity::SetInitHP() {
  const WorldBossParam* boss = Context().m_worldBossParam;
  if (m_cfg->IsWorldBoss && boss) {
    Data->SetHP(boss->m_currHP);
    Data->HpCount = boss->m_curHPCount;
  } else {
    ActorEntity::SetInitHP();
  }
  // Taken after both branches, so that the report starts from the HP the monster really has.
  m_bossReport = {Data->HP(), Data->HpCount};
}

// The order of the components is that of their ticks and of their listeners.
bool MonsterEntity::OnEnterMap() {
  MoveCmpt = AddCmpt<ActorMoveCmpt>();
  AddSkillCaster();
  // In the skill editor m_curAICmpt stays null, which is why Transform checks it.
  if (!Context().IsSkillEditor) m_curAICmpt = AddCmpt<AICmpt>();
  AddCmpt<SkillEntityImpactCmpt>()->InitMonster(*m_cfg);
  SetMoveAgentParam();
  return true;
}

// Needs MoveCmpt, so OnEnterMap calls it after adding that component. Flying monsters leave
// halfway and keep the component's defaults for blocking, pushing and flocking.
void MonsterEntity::SetMoveAgentParam() {
  const ParamConfigMgr& params = ParamConfigMgr::Instance();
  MoveAgent& agent = MoveCmpt->Agent();
  agent.m_pushOtherEnemyScale = params.GetFloatParam(FuncIdDef::MonsterPushPlayerSpeedScale);
  agent.m_flockSlowScale = params.GetFloatParam(FuncIdDef::FlockSlowScale);
  agent.m_flockSlowDurTime = params.GetFloatParam(FuncIdDef::FlockSlowDurTime);
  agent.m_flockDistanceMaxScale = params.GetFloatParam(FuncIdDef::FlockStatusDistScale);
  ActorEntityEventHelper::SendCanMoveChanged(this);

  if (m_cfg->IsFly) return;
  MoveCmpt->SetCanBlockOther(true);
  MoveCmpt->SetCanPushOtherEnemy(m_cfg->CanPushPlayer != 0);
  MoveCmpt->SetNeedFlockWithSelfSide(m_cfg->NeedFlock != 0);
}

void MonsterEntity::AfterCreated() {
  if (m_cfg->AttachSkill != 0) Caster->PlaySkill(m_cfg->AttachSkill);

  // Other players have killed this world boss already.
  if (IsWorldBoss() && (Data->HP() <= 0 || Data->HpCount <= 0)) {
    // The death is left to a frame timer, so it does not happen inside AfterCreated. The callback
    // captures this, so OnDestroy has to remove the timer.
    m_selfDiedTimer = Context().timerMgr->CreateOnceFrameTimer(
        "boss self destroy", [this] { ActorEntityEventHelper::SendStateEvent(this, ActorStateEvent::Actor_Die); });
  }
}

void MonsterEntity::OnDestroy() { Context().timerMgr->DestroyTimer(m_selfDiedTimer); }

void MonsterEntity::OnCheckHpPercentChange() {
  const FP share = Data->HpPercent();
  for (const MonsterTransformConfig* form : m_transformConfigs) {
    // The lower bound belongs to the band, the upper one does not: with bands of 0 to 50 and 50 to
    // 100, a share of 50 picks the second. The first matching row wins. Skipping the current form
    // keeps its buffs from being added again at every change of HP, and outside all bands the last
    // form stays.
    if (form != m_curTransCfg && form->MinHPPercent <= share && share < form->MaxHPPercent) return Transform(*form);
  }
}

// The first HP are set before the monster has its AI and its buffs; a row that they select brings only its skills.
void MonsterEntity::Transform(const MonsterTransformConfig& form) {
  m_curTransCfg = &form;
  if (m_curAICmpt) m_curAICmpt->ChangeAI(form.MonsterAI);
  if (BuffMgr) BuffMgr->AddBuffs(form.Buffs);
}

}  // namespace BattleCore
