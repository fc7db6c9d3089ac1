/*
 * Sets up a pet from its creation parameters and its row. Attributes and skills come from the
 * parameters, model and birth buffs from the row. Creation fails without either of them, as later
 * steps use both unchecked.
 */
#include "BattleCore/combat/actors/PetEntity.h"

#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/config/PetCfgMgr.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

void PetEntity::SetOwnerEntity(PlayerEntity& player) {
  player.AddPetEntity(*this);
  CompanionEntity::SetOwnerEntity(player);
}

bool PetEntity::OnCreate(const ActorEntityCreateData& createData) {
  if (!createData.m_petParam) return false;
  m_cfg = PetCfgMgr::Instance().GetPetCfg(Pet().m_petID);
  if (!m_cfg) BLogger::EditorFatal("pet base config cant find {0}", Pet().m_petID);
  return m_cfg != nullptr;
}

bool PetEntity::OnInitActorAttr() {
  Data->m_baseData.Set(Pet().m_attrData);
  InitModelAttr(m_cfg->ModelID);
  MakeIntangible();
  return true;
}

bool PetEntity::OnEnterMap() {
  AddFighterCmpts();
  return true;
}

// The sub-skill manager must exist before any skill is handed to it. The skills from both lists
// are gathered first and applied in one pass.
void PetEntity::AfterCreated() {
  SubSkillMgr& subSkills = Caster->CreateSubSkillMgr();
  MainSkill{GetSkillByIdx(0)}.GiveTo(*Caster);
  for (const int32_t skillId : Pet().m_subSkillList) subSkills.AddSubSkillId(skillId);
  for (const int32_t skillId : Pet().m_subLibSkillList) ProcessLibrarySkill(skillId, /*forceCalcByClient=*/false);
  subSkills.ApplyAllSubSkill();
  BuffMgr->AddBuffs(m_cfg->BornBuff);
}

}  // namespace BattleCore
