// The tables of pets.
// Not built yet: all but the kinds of pets; the rest answers null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/PetBaseConfig.h"
#include "GameProto/Table.h"

namespace ResDef {
struct PetPromotionSkillConfig;
}  // namespace ResDef

namespace TzGame {

class PetConfigMgr : public Singleton<PetConfigMgr> {
 public:
  const ResDef::PetBaseConfig* GetPetBaseConfig(uint32_t petId) { return Table<ResDef::PetBaseConfig>().Find(petId); }
  const ResDef::PetPromotionSkillConfig* GetPetPromotionSkillConfig(uint32_t /*petId*/, uint32_t /*starLv*/) {
    return nullptr;
  }
};

}  // namespace TzGame
