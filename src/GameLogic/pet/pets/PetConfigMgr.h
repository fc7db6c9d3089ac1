// The tables of pets.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct PetBaseConfig;
struct PetPromotionSkillConfig;
}  // namespace ResDef

namespace TzGame {

class PetConfigMgr : public Singleton<PetConfigMgr> {
 public:
  const ResDef::PetBaseConfig* GetPetBaseConfig(uint32_t /*petId*/) { return nullptr; }
  const ResDef::PetPromotionSkillConfig* GetPetPromotionSkillConfig(uint32_t /*petId*/, uint32_t /*starLv*/) {
    return nullptr;
  }
};

}  // namespace TzGame
