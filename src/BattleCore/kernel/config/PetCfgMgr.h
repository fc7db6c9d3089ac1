// The kinds of pets.
#pragma once

#include "BattleCore/kernel/config/FSingleton.h"
#include "GameProto/BattleCore/PetBaseConfig.h"
#include "QorProtoBase/ResDictionary.h"

namespace BattleCore {

class PetCfgMgr : public FSingleton<PetCfgMgr> {
 public:
  const PetBaseConfig* GetPetCfg(uint32_t petID) const { return m_pets.Find(petID); }

 private:
  ResDictionary<uint32_t, PetBaseConfig> m_pets{&PetBaseConfig::PetID};
};

}  // namespace BattleCore
