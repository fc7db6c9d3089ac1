/*
 * Builds a player from the data of his role and gives him his components. OnCreate settles the
 * main skill, OnInitActorAttr restores attributes and running state, and OnEnterMap adds the
 * components, which rely on both. The transformation slots and bond bonuses filled here are what
 * BianShenCmpt later reads and spends. m_mainSkill is the skill in use, while m_weaponSkill keeps
 * the weapon's own skill through a change.
 */
#include "BattleCore/combat/actors/PlayerEntity.h"

#include <algorithm>

#include "BattleCore/combat/actors/ActorAddFiveElemAtkAndDefCmpt.h"
#include "BattleCore/combat/actors/ActorAddMpCmpt.h"
#include "BattleCore/combat/actors/ActorBootyCmpt.h"
#include "BattleCore/combat/actors/BianShenCmpt.h"
#include "BattleCore/combat/actors/PlayerActionRelayCmpt.h"
#include "BattleCore/combat/actors/PlayerEntityRageCmpt.h"
#include "BattleCore/combat/actors/SelectTargetCmpt.h"
#include "BattleCore/combat/actors/SummonPetCmpt.h"
#include "BattleCore/combat/actors/YuanShenSkillCmpt.h"
#include "BattleCore/combat/ai/AICmpt.h"
#include "BattleCore/combat/damage/ColliderDamageCmpt.h"
#include "BattleCore/combat/damage/SkillEntityImpactCmpt.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/actor/ActorEntityEventHelper.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/BianShenCfgMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"

namespace BattleCore {

uint32_t PlayerEntity::GetAITaskID() const { return ParamConfigMgr::Instance().GetIntParam(FuncIdDef::PlayerAIID); }

bool PlayerEntity::OnCreate(const ActorEntityCreateData& createData) {
  if (!createData.m_playerParam) return false;
  const std::optional<MainSkill> weaponSkill = FindWeaponSkill(Role().weaponID);
  // A weapon without a skill ends the creation, so OnEnterMap can count on a main skill.
  if (!weaponSkill) return false;
  m_mainSkill = m_weaponSkill = *weaponSkill;
  m_actorName = Role().roleName;
  return true;
}

bool PlayerEntity::OnInitActorAttr() {
  Data->m_baseData.Set(Role().m_baseAttrData);
  // The attributes are refreshed from the new base before HP, MP and shield are restored.
  Data->RefreshAttr();
  RestoreRunningState();
  SetBianShenBondData();
  SetBianShenData();
  SetLongHunSkillData();
  // A role can arrive with no HP left; such a player is sent into the dead state at once, but his
  // setup still goes on.
  if (Data->HP() == 0) ActorEntityEventHelper::SendStateEvent(this, ActorStateEvent::Actor_Die);

  const std::optional<int32_t> weaponType = FindWeaponType(Role().weaponID);
  if (!weaponType) return false;
  m_weaponType = *weaponType;
  InitModelAttr(BodyModelOf(Role()));
  return true;
}

// Takes over the state that the role brings along, so that HP, MP, rage and counters go on from
// there instead of starting anew. HpCount is the exception and is set to 1.
void PlayerEntity::RestoreRunningState() {
  const PlayerCreateParam& role = Role();
  Data->SetHP(role.HP);
  Data->HpCount = 1;
  Data->SetMP(role.MP);
  Data->AutoReliveCnt = role.AutoReliveNum;
  Data->SetShield(role.Shield);
  Data->SetNoDeathCount(role.NoDeathCount);
  Data->SetTotalUseZhaoShiNum(role.TotalUseZhaoShiNum);
  Data->CurLongHunSkillIndex = role.m_curLongHunSkillIndex;
  Data->CurSummonIndex = role.m_curSummonUseIndex;
  Data->SetSummonTime(role.m_curSummonUseTime, role.m_curSummonFightTime);
  Data->SetRage(role.m_rage);
  Data->RageDeclineTime = role.m_rageDeclineTime;
}

void PlayerEntity::SetBianShenBondData() {
  for (const BianShenBondEntry& bond : Role().m_bianshenBondList) {
    const BianShenBondLevelConfig* level =
        BianShenCfgMgr::Instance().GetBianShenBondLevelConfig(bond.m_bondID, bond.m_bondLv);
    if (!level) continue;
    // The bonuses of all bonds add up: two bonds with 2 and 1 seconds and a rate of 0.25 each give
    // 3 seconds and a chance of 0.5 for a free use. A bond without a row for its level is skipped.
    Data->BianShenBondAddTime += level->BianShenTime;
    Data->BianShenBondFreePlayRate += level->BianShenRate;
  }
}

// Here and for the LongHun skills, what the server sends beyond the slots is dropped.
void PlayerEntity::SetBianShenData() {
  const std::vector<BianShenEntry> fighting = Role().GetFightingBianShenData();
  for (size_t i = 0; i < std::min(fighting.size(), Data->BianShenEntrys.size()); ++i) {
    BianShenEntry& slot = Data->BianShenEntrys[i];
    slot = fighting[i];
    // The copy brings its own flag and counter along; both are reset, so each slot starts as not
    // fighting.
    slot.m_isFighting = false;
    slot.m_maxTotalUseZhaoShiNum = 0;
  }
}

void PlayerEntity::SetLongHunSkillData() {
  const std::vector<LongHunSkillEntry>& skills = Role().m_allLongHunSkillList;
  // The smaller of the two sizes keeps the copy inside both lists; slots beyond the role's skills
  // stay as they were.
  std::copy_n(skills.begin(), std::min(skills.size(), Data->LongHunSkillEntrys.size()),
              Data->LongHunSkillEntrys.begin());
}

// The order of the components is that of their ticks and of their listeners.
bool PlayerEntity::OnEnterMap() {
  MoveCmpt = AddCmpt<ActorMoveCmpt>();
  if (!Context().IsSkillEditor) AddGameplayCmpts();
  // The caster must exist before its sub-skill manager is created and before the main skill is
  // given to it.
  AddSkillCaster();
  Caster->CreateSubSkillMgr();
  m_mainSkill.GiveTo(*Caster);
  AddCmpt<SkillEntityImpactCmpt>()->InitPlayer();
  SetMoveAgentParam();
  AddCmpt<ColliderDamageCmpt>();
  AddCmpt<YuanShenSkillCmpt>();
  AddCmpt<SummonPetCmpt>();
  AddCmpt<PlayerEntityRageCmpt>();
  return true;
}

// Left out as a whole in the skill editor. In a PvP battle there is no BianShenCmpt, so nothing is
// there to run a transformation. The component for hell levels comes last and therefore ticks
// after the others added here.
void PlayerEntity::AddGameplayCmpts() {
  AddCmpt<SelectTargetCmpt>();
  AddCmpt<AICmpt>();
  AddCmpt<ActorBootyCmpt>();
  AddCmpt<ActorAddMpCmpt>();
  if (!Context().IsPvpBattle) AddCmpt<BianShenCmpt>();
  AddCmpt<PlayerActionRelayCmpt>();
  if (Context().IsHellLevel) AddCmpt<ActorAddFiveElemAtkAndDefCmpt>();
}

void PlayerEntity::SetMoveAgentParam() {
  MoveAgent& agent = MoveCmpt->Agent();
  agent.m_needFlockWithEnemy = true;
  agent.m_pushOtherEnemyScale = ParamConfigMgr::Instance().GetFloatParam(FuncIdDef::PlayerPushMonsterSpeedScale);
  MoveCmpt->SetCanPushOtherEnemy(true);
  MoveCmpt->SetCanBlockOther(true);
}

// Needs the caster, so it can be called only once OnEnterMap has added it. m_weaponSkill is left
// untouched, so the weapon's skill is still known after a transformation has put another in its
// place.
void PlayerEntity::ChangeMainSkill(MainSkill skill) {
  m_mainSkill = std::move(skill);
  m_mainSkill.GiveTo(*Caster);
}

}  // namespace BattleCore
