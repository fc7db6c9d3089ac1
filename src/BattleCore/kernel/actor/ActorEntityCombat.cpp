// The operations of ActorEntity that reach into the skill caster and the components of the concrete kinds.
#include "BattleCore/combat/actors/ActorBootyCmpt.h"
#include "BattleCore/combat/actors/PlayerEntityRageCmpt.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/actor/ActorEntity.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

using ResDef::RandomSkillType;

// Logs a missing entry here, so callers only have to return on null.
const RandomSkillLibraryConfig* FindLibrarySkill(uint32_t libSkillId) {
  const RandomSkillLibraryConfig* entry = SkillConfigMgr::Instance().GetRandomSkillLibraryConfigById(libSkillId);
  if (!entry) BLogger::Error("找不到随机技能配置:{0}", libSkillId);
  return entry;
}

}  // namespace

// Until this is called Caster is null: the cooldown queries then report none, and library skills
// have no effect.
void ActorEntity::AddSkillCaster() { Caster = AddCmpt<SkillCaster>(); }

FP ActorEntity::GetSkillCDPercent(uint32_t skillID) const {
  return Caster ? Caster->GetSkillCDPercent(skillID) : FP::Zero;
}

bool ActorEntity::IsSkillInCD(uint32_t skillId) const { return Caster && Caster->IsSkillInCD(skillId); }

// Searched for on each call, not kept as a shortcut; null when the actor has no such component.
PlayerEntityRageCmpt* ActorEntity::GetRageMgr() const { return GetCmpt<PlayerEntityRageCmpt>(); }

ActorBootyCmpt* ActorEntity::GetBootyMgr() const { return GetCmpt<ActorBootyCmpt>(); }

void ActorEntity::ProcessLibrarySkill(uint32_t libSkillId, bool forceCalcByClient) {
  // Caster is tested first, so an actor without one neither searches the library nor logs an
  // error.
  const RandomSkillLibraryConfig* entry = Caster ? FindLibrarySkill(libSkillId) : nullptr;
  if (!entry) return;

  // May be null; an entry of the sub-skill type is then passed over.
  SubSkillMgr* subSkills = Caster->SubSkills();
  if (entry->Type == RandomSkillType::AttachSkillIDType) {
    Caster->PlaySkill(entry->SkillID, nullptr);
  } else if (entry->Type == RandomSkillType::SubSkillIDType && subSkills) {
    subSkills->AddSubSkillId(entry->SkillID);
  } else if (entry->Type == RandomSkillType::BuffIDType) {
    // The buff is marked as coming from a random skill only if the caller does not force it and
    // the battle is neither PvP nor MiJing.
    const bool calcByClient = forceCalcByClient || Context().IsPvpBattle || Context().IsMiJingBattle;
    BuffMgr->AddBuff(entry->BuffID, this, {.fromRandomSkill = !calcByClient});
  }
}

// Branches on the same types as ProcessLibrarySkill, so a type added there needs its counterpart
// here.
void ActorEntity::ForgetLibrarySkill(uint32_t libSkillId) {
  const RandomSkillLibraryConfig* entry = Caster ? FindLibrarySkill(libSkillId) : nullptr;
  if (!entry) return;

  SubSkillMgr* subSkills = Caster->SubSkills();
  if (entry->Type == RandomSkillType::AttachSkillIDType) {
    Caster->ReloadSkillDisp(entry->SkillID);
  } else if (entry->Type == RandomSkillType::SubSkillIDType && subSkills) {
    // The loss must come first, so that the call after it works on the sub-skills that are left.
    subSkills->LoseSubSkill(entry->SkillID);
    subSkills->ApplyAllSubSkill();
  } else if (entry->Type == RandomSkillType::BuffIDType) {
    BuffMgr->LoseBuff(entry->BuffID);
  }
}

}  // namespace BattleCore
