// The kinds of pets.
#pragma once

#include "GameProto/BattleCore/PetBaseConfig.h"
#include "QorProtoBase/ResDictionary.h"
#include "QorProtoBase/Singleton.h"

namespace BattleCore {

// Finds a pet's row by its PetID. The result may be null, so a caller has to check it before
// reading a field.
class PetCfgMgr : public Singleton<PetCfgMgr> {
 public:
  const PetBaseConfig* GetPetCfg(uint32_t petID) const { return m_pets.Find(petID); }

 private:
  ResDictionary<uint32_t, PetBaseConfig> m_pets{&PetBaseConfig::PetID};
};

}  // namespace BattleCore
