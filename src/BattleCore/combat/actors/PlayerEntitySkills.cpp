// How a player comes by his skills: those that he brings into a stage, and those that he learns in it.
#include "BattleCore/combat/actors/PetEntity.h"
#include "BattleCore/combat/actors/PlayerEntity.h"
#include "BattleCore/combat/buffs/BuffManger.h"
#include "BattleCore/combat/display/SkillConfigMgr.h"
#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/actor/ActorData.h"
#include "BattleCore/kernel/battle/BattleContext.h"
#include "BattleCore/kernel/config/BianShenCfgMgr.h"
#include "BattleCore/kernel/config/ItemConfigMgr.h"
#include "BattleCore/levels/input/BattleInput.h"
#include "GameProto/ResDef/RandomSkillType.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {
namespace {

// Logs a missing row and returns null, so callers have to check the result.
const RandomSkillLibraryConfig* FindChosenSkill(uint32_t skillID) {
  const RandomSkillLibraryConfig* skill = SkillConfigMgr::Instance().GetRandomSkillLibraryConfigById(skillID);
  if (!skill) BLogger::Error("找不到随机技能配置:{0}", skillID);
  return skill;
}

}  // namespace

// Teaches him all that his role brings into the stage: chosen skills, equipment buffs, horse
// skills, five-element skills and, outside of PvP, the BianShen skills. The skill editor gets none
// of this and no command manager either.
void PlayerEntity::AfterCreated() {
  if (Context().IsSkillEditor) return;
  ProcessLearnSkill();
  for (const int32_t buffId : Role().EquipBuffList) BuffMgr->AddBuff(buffId, this);
  ProcessHorseSkill();
  for (const uint32_t skillId : Role().m_activeFiveElemSkillIdList) {
    if (skillId != 0) LearnFiveElemSkill(skillId);
  }
  if (!Context().IsPvpBattle) ProcessBianShenSkill();
  if (Context().input) Context().input->CreatePlayerCmdMgr(ActorID);
}

// Learns the whole list first and applies the sub-skills once at the end, to him and to the pets
// that are linked by then. RefreshPetSkill goes through the same list for pets that are linked
// later.
void PlayerEntity::ProcessLearnSkill() {
  if (Role().SelectSkillList.empty()) return;
  for (const uint32_t skillId : Role().SelectSkillList) LearnSkill(skillId);
  Caster->SubSkills()->ApplyAllSubSkill();
  ApplyPetSubSkills();
}

// Sorts one chosen skill: to the pets, to nobody, or to himself. It doesn't apply sub-skills;
// ProcessLearnSkill does that after its last skill.
void PlayerEntity::LearnSkill(uint32_t skillID) {
  const RandomSkillLibraryConfig* skill = FindChosenSkill(skillID);
  if (!skill) return;
  if (skill->IsPetUse == 1) return TeachPets(skillID);

  // Outside of these two modes the server has put a plain buff's numbers into the role's attributes already.
  const bool isPlainBuff = skill->Type == ResDef::RandomSkillType::BuffIDType && skill->IsBuffFunc == 0;
  // Processing such a buff here as well would count its numbers twice.
  if (isPlainBuff && !Context().IsPvpBattle && !Context().IsMiJingBattle) return;
  ProcessLibrarySkill(skillID, /*forceCalcByClient=*/false);
}

// Picks just the pet skills from the list, because his own were learned in AfterCreated.
void PlayerEntity::RefreshPetSkill() {
  if (Role().SelectSkillList.empty()) return;
  for (const uint32_t skillId : Role().SelectSkillList) {
    const RandomSkillLibraryConfig* skill = FindChosenSkill(skillId);
    if (!skill) return;
    if (skill->IsPetUse == 1) TeachPets(skillId);
  }
  ApplyPetSubSkills();
}

// Reaches the pets in m_petList at the time of the call; with none linked it does nothing.
void PlayerEntity::TeachPets(uint32_t librarySkillId) {
  for (PetEntity* pet : m_petList) pet->ProcessLibrarySkill(librarySkillId, /*forceCalcByClient=*/false);
}

void PlayerEntity::ApplyPetSubSkills() {
  for (PetEntity* pet : m_petList) pet->Caster->SubSkills()->ApplyAllSubSkill();
}

// The passive skills come from the row for this horse at this star level. Without a horse, without
// a star or without a row he gets none.
void PlayerEntity::ProcessHorseSkill() {
  const PlayerHorseData& horse = Role().horse;
  if (horse.HorseID == 0 || horse.FashionStar == 0) return;
  const FashionUpQualityConfig* star =
      ItemConfigMgr::Instance().GetFashionUpQualityConfig(horse.HorseID, horse.FashionStar);
  if (!star) return;
  for (const int32_t skillId : star->PassiveSkillID) {
    // A zero ends the list here, whereas the other skill lists skip it: of 101, 0, 102 just 101 is
    // played.
    if (skillId == 0) break;
    BLogger::Info("start learn horse skill, horseId:{0}, fashionStar:{1}, Skill:{2}", horse.HorseID, horse.FashionStar,
                  skillId);
    // These are not library skills, so they go straight to the caster and are started by playing
    // them once.
    Caster->PlaySkill(skillId);
  }
}

// Records the skill each time, while LearnBianShenSkill leaves that to its learning argument.
void PlayerEntity::LearnFiveElemSkill(uint32_t librarySkillId) {
  ProcessLibrarySkill(librarySkillId, /*forceCalcByClient=*/true);
  Data->AddLearnFiveElemSkillId(librarySkillId);
}

// The skill is processed alike in both cases; ForNow merely leaves it out of the record, so it
// isn't carried on.
void PlayerEntity::LearnBianShenSkill(uint32_t librarySkillId, SkillLearning learning) {
  ProcessLibrarySkill(librarySkillId, /*forceCalcByClient=*/true);
  if (learning == SkillLearning::ForGood) Data->AddLearnBianShenSkillId(librarySkillId);
}

// Gathers skills from three sources. The first list holds library ids that were learned before and
// are recorded anew. The forms and the bonds hold BianShen skill ids instead, which
// CheckBianShenSkillCanLearn must first translate into library ids.
void PlayerEntity::ProcessBianShenSkill() {
  for (const uint32_t skillId : Role().m_learnBianShenSkillIdList) {
    if (skillId != 0) LearnBianShenSkill(skillId, SkillLearning::ForGood);
  }
  for (const BianShenEntry& form : Role().m_allBianShenList) {
    for (const uint32_t skillId : form.m_allSkillIdList) CheckBianShenSkillCanLearn(skillId, form.m_isFighting);
  }
  for (const BianShenBondEntry& bond : Role().m_bianshenBondList) {
    const BianShenBondLevelConfig* level =
        BianShenCfgMgr::Instance().GetBianShenBondLevelConfig(bond.m_bondID, bond.m_bondLv);
    if (!level) continue;
    for (const uint32_t skillId : level->BianShenSkillList) {
      if (skillId == 0) continue;
      // A bond has no fighting flag of its own, so a skill with the fighting trigger counts as
      // fulfilled.
      CheckBianShenSkillCanLearn(skillId, /*isFighting=*/true);
      // Recorded whether or not the check above has taught it, for instance when its trigger is of
      // another kind.
      Data->AddBianShenBondSkillID(skillId);
    }
  }
}

// An active trigger teaches the skill for any form, a fighting trigger just for a form that is
// fighting, and other triggers teach nothing here. It calls ProcessLibrarySkill directly, so the
// library id isn't recorded as learned.
void PlayerEntity::CheckBianShenSkillCanLearn(uint32_t skillID, bool isFighting) {
  const BianShenSkillIDConfig* skill = BianShenCfgMgr::Instance().GetBianShenSkillIDConfig(skillID);
  if (!skill || skill->SkillLibraryID == 0) return;
  const BianShenSkillTriggerType trigger = TriggerOf(*skill);
  if (trigger == BianShenSkillTriggerType::ActiveTrigger ||
      (trigger == BianShenSkillTriggerType::FightingTrigger && isFighting)) {
    ProcessLibrarySkill(skill->SkillLibraryID, /*forceCalcByClient=*/false);
  }
}

}  // namespace BattleCore
