/*
 * Looks up in the configuration what a role's weapon and body type stand for. FindWeaponSkill goes
 * from the weapon id to its equipment row, and from there to the weapon row for the attack skill
 * and the model row for the bullet and hit paths. MainSkill::GiveTo then hands the result to an
 * actor's caster.
 */
#include "BattleCore/combat/actors/RoleLoadout.h"

#include "BattleCore/combat/skills/SkillCaster.h"
#include "BattleCore/combat/skills/SubSkillMgr.h"
#include "BattleCore/kernel/config/ItemConfigMgr.h"
#include "BattleCore/kernel/config/ModelConfigMgr.h"
#include "BattleCore/kernel/config/ParamConfigMgr.h"
#include "BattleCore/kernel/start/PlayerCreateParam.h"
#include "GameProto/ResDef/RoleBodyType.h"
#include "QorProtoBase/BLogger.h"

namespace BattleCore {

// The sub-skill manager and the caster are both told the id, so that they agree on the normal
// attack.
void MainSkill::GiveTo(SkillCaster& caster) const {
  caster.SubSkills()->SetMainSkillId(id, bulletPath, hitPath);
  caster.SetMainSkillId(id);
}

std::optional<MainSkill> FindWeaponSkill(uint32_t weaponID) {
  if (weaponID == 0) {
    BLogger::Error("Invalid weaponId");
    // This is a filled optional, so a has_value check passes, unlike for the missing rows below.
    return MainSkill{};
  }
  const EquipConfig* equipment = ItemConfigMgr::Instance().GetEquipCfg(weaponID);
  if (!equipment) {
    BLogger::Error("Invalid weapon equip config: {0}", weaponID);
    return std::nullopt;
  }
  const WeaponConfig* weapon =
      ItemConfigMgr::Instance().GetWeaponConfig(static_cast<WeaponType>(equipment->WeaponType));
  if (!weapon) {
    BLogger::EditorFatal("invalid weapon confg, weapon type: {0}, WeaponId:{1}", equipment->WeaponType, weaponID);
    return std::nullopt;
  }
  const WeaponClothModelConfig* model = ModelConfigMgr::Instance().GetWeaponModelConfig(equipment->EquipModelID);
  // A missing model row is no failure: the paths stay empty and the skill keeps its own look.
  if (!model) return MainSkill{weapon->AttackSkillID};
  return MainSkill{weapon->AttackSkillID, model->WeaponBullet, model->WeaponHitEffect};
}

std::optional<int32_t> FindWeaponType(uint32_t weaponID) {
  if (const EquipConfig* equipment = ItemConfigMgr::Instance().GetEquipCfg(weaponID)) return equipment->WeaponType;
  BLogger::Error("invalid weaponId[{0}]", weaponID);
  return std::nullopt;
}

uint32_t BodyModelOf(const PlayerCreateParam& role) {
  // Any body type other than female gets the male default.
  const bool isFemale = role.bodyType == ResDef::RoleBodyType::ROLE_BODY_FEMALE;
  return ParamConfigMgr::Instance().GetIntParam(isFemale ? FuncIdDef::FemaleDefaultBodyID
                                                         : FuncIdDef::MaleDefaultBodyID);
}

}  // namespace BattleCore
