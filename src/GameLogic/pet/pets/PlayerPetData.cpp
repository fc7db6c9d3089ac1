#include "GameLogic/pet/pets/PlayerPetData.h"

#include <algorithm>

#include "GameLogic/app/Tr.h"
#include "GameLogic/pet/pets/PetConfigMgr.h"

namespace TzGame {

void PlayerPetData::SetFightPetGID(uint32_t firstGid, uint32_t secondGid, Notify) {
  m_firstFightPetGID = firstGid;
  m_secondFightPetGID = secondGid;
}

std::vector<PetInfo*> PlayerPetData::GetAllPetInfos(Fighting fighting) {
  std::vector<PetInfo*> pets;
  for (auto& [gid, pet] : m_pets) {
    if (fighting == Fighting::Included || !IsFighting(gid)) pets.push_back(&pet);
  }
  return pets;
}

uint32_t PlayerPetData::GetFightingPetPower() const {
  uint32_t power = 0;
  for (const uint32_t gid : {m_firstFightPetGID, m_secondFightPetGID}) {
    if (const PetInfo* pet = m_pets.Find(gid)) power += pet->PetFight();
  }
  return power;
}

void PlayerPetData::SortPetInfos(std::vector<PetInfo*>& pets) {
  std::ranges::stable_sort(pets, std::greater(), [](const PetInfo* pet) {
    const ResDef::PetBaseConfig* kind = PetConfigMgr::Instance().GetPetBaseConfig(pet->PetID());
    return std::tuple(kind && kind->IsRarePet, pet->IsVaried(), pet->PetQuality(), pet->PetPrefix(), pet->PetLevel(),
                      -int64_t{pet->PetID()});
  });
}

std::string PlayerPetData::GetPetPrefixName(net::PrefixType prefix) {
  switch (prefix) {
    case net::PrefixType::PREFIX_CHUSE: return Tr(TextDefine::ID_LABEL_PET_CHUSE);
    case net::PrefixType::PREFIX_YOUXIU: return Tr(TextDefine::ID_LABEL_PET_YOUXIU);
    case net::PrefixType::PREFIX_ZHUOYUE: return Tr(TextDefine::ID_LABEL_PET_ZHUOYUE);
    default: return Tr(TextDefine::ID_LABEL_PET_PUTONG);
  }
}

}  // namespace TzGame
