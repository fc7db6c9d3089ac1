// The tables of pets.
// Not built yet: it does nothing, and answers false, 0 or null.
#pragma once

#include <cstdint>

#include "GameLogic/app/Singleton.h"

namespace ResDef {
struct PetBaseConfig;
}  // namespace ResDef

namespace TzGame {

class PetConfigMgr : public Singleton<PetConfigMgr> {
 public:
  const ResDef::PetBaseConfig* GetPetBaseConfig(uint32_t /*petId*/) { return nullptr; }
};

}  // namespace TzGame
