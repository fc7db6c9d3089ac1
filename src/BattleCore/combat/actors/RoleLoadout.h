// What a role's body and weapon mean for a battle, for the player and his shadow alike.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace BattleCore {

class SkillCaster;
struct PlayerCreateParam;

// An actor's normal attack. A path that is not empty replaces the look that the skill itself gives.
struct MainSkill {
  // The caster must have its sub-skill manager.
  void GiveTo(SkillCaster& caster) const;

  uint32_t id = 0;
  std::string bulletPath;
  std::string hitPath;
};

// These two log a missing row and then give nothing. The weapon id 0 is logged too, and gives the skill 0.
std::optional<MainSkill> FindWeaponSkill(uint32_t weaponID);
std::optional<int32_t> FindWeaponType(uint32_t weaponID);

uint32_t BodyModelOf(const PlayerCreateParam& role);

}  // namespace BattleCore
