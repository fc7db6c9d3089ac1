/*
 * Builds a player's shadow from the same role data that the player has. OnCreate finds the
 * weapon's normal attack, OnInitActorAttr sets the spirit's attributes and the role's body model,
 * and OnEnterMap adds the components and gives the attack to the new caster. AfterCreated needs
 * that caster, since it adds buffs and spirit skills and then applies the sub-skills.
 */
#include "BattleCore/combat/actors/ShadowPlayerEntity.h"

#include "BattleCore/combat/actors/ActorAddMpCmpt.h"
#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/actors/ShadowActionCtrlCmpt.h"
#include "BattleCore/combat/ai/AICmpt.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/config/SpiritConfigMgr.h"
#include "BattleCore/kernel/move/ActorMoveCmpt.h"
#include "QorProtoBase/Find.h"

namespace BattleCore {

uint32_t ShadowPlayerEntity::GetAITaskID() const {
  return ParamConfigMgr::Instance().GetIntParam(FuncIdDef::ShadowPlayerAIID);
}

// Links both ways: the player lists the shadow, and the base class is told the owner.
void ShadowPlayerEntity::SetOwnerEntity(PlayerEntity& player) {
  player.AddShadowPlayerEntity(*this);
  CompanionEntity::SetOwnerEntity(player);
}

bool ShadowPlayerEntity::OnCreate(const ActorEntityCreateData& createData) {
  // Role() dereferences this pointer, so nothing may call it before this check.
  if (!createData.m_playerParam) return false;
  const std::optional<MainSkill> weaponSkill = FindWeaponSkill(Role().weaponID);
  if (weaponSkill) m_mainSkill = *weaponSkill;
  return weaponSkill.has_value();
}

bool ShadowPlayerEntity::OnInitActorAttr() {
  // The numbers are those of the current spirit entry, while weapon and body come from the role
  // itself.
  Data->m_baseData.Set(Role().ShadowData.CurShadowEntry.m_attrData);
  Data->RefreshAttr();
  // What matters is that the weapon's row exists; the type isn't kept.
  if (!FindWeaponType(Role().weaponID)) return false;
  InitModelAttr(BodyModelOf(Role()));
  return true;
}

bool ShadowPlayerEntity::OnEnterMap() {
  AddCmpt<AICmpt>();
  MoveCmpt = AddCmpt<ShadowPlayerMoveCmpt>();
  AddCmpt<ActorAddMpCmpt>();
  AddSkillCaster();
  // GiveTo reaches the sub-skill manager through the caster, so the caster, its manager and the
  // main skill must come in this order.
  Caster->CreateSubSkillMgr();
  m_mainSkill.GiveTo(*Caster);
  // ActionCtrlCmpt() dereferences this pointer and so can't be used earlier.
  m_actionCtrlCmpt = AddCmpt<ShadowActionCtrlCmpt>();
  return true;
}

void ShadowPlayerEntity::AfterCreated() {
  constexpr int32_t kShadowBuffId = 13020;
  BuffMgr->AddBuff(kShadowBuffId, nullptr);
  ProcessSpiritSkills();
  ProcessSpiritStar();
  // Comes last, because both steps above can bring in library skills.
  Caster->SubSkills()->ApplyAllSubSkill();
}

// A spirit skill that refers to a library skill works only when the player has chosen that one.
void ShadowPlayerEntity::ProcessSpiritSkills() {
  for (const ShadowSkillEntry& entry : Role().ShadowData.SkillList) {
    if (entry.SkillID == 0) continue;
    const SpiritSkillLvUpConfig* skill =
        SpiritConfigMgr::Instance().GetSpiritSkillLvUpConfig(entry.SkillID, entry.SkillLevel);
    if (!skill) continue;
    // A reference of 0 sets no condition. A reference to 7 works with the chosen skills 3 and 7,
    // but not with 3 alone.
    if (skill->ReferSkillID == 0 || Contains(Role().SelectSkillList, skill->ReferSkillID)) {
      ProcessSpiritSkillEffect(skill->EffectID);
    }
  }
}

// The star level of the current spirit brings one more skill and perhaps a buff. ReferSkillID
// isn't asked about here, and the buff is added even when the skill has no row.
void ShadowPlayerEntity::ProcessSpiritStar() {
  const SpiritConfigMgr& configs = SpiritConfigMgr::Instance();
  const ShadowEntry& spirit = Role().ShadowData.CurShadowEntry;
  const SpiritUpStarLvConfig* star = configs.GetSpiritUpStarLvConfig(spirit.SpiritID, spirit.StarLevel);
  if (!star) return;
  const ShadowSkillEntry* learned = Role().GetShadowSkillEntry(star->SkillID);
  const SpiritSkillLvUpConfig* skill =
      configs.GetSpiritSkillLvUpConfig(star->SkillID, learned ? learned->SkillLevel : 1);
  if (skill) ProcessSpiritSkillEffect(skill->EffectID);
  if (star->SpecialBuffID != 0) BuffMgr->AddBuff(star->SpecialBuffID, this);
}

// An effect can carry a library skill, a buff or both; 0 means that it lacks that part.
void ShadowPlayerEntity::ProcessSpiritSkillEffect(int32_t effectId) {
  const SpiritSkillEffectConfig* effect = SpiritConfigMgr::Instance().GetSpiritSkillEffectConfig(effectId);
  if (!effect) return;
  if (effect->SkillLibraryID != 0) ProcessLibrarySkill(effect->SkillLibraryID, /*forceCalcByClient=*/true);
  if (effect->BuffID != 0) BuffMgr->AddBuff(effect->BuffID, this);
}

}  // namespace BattleCore
