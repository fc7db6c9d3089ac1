/*
 * Derives from a pet's server entry what windows show: previews at another grade or star, its
 * worth as food, its model and its table rows. Previews are altered copies, so the stored pet
 * stays as the server sent it. Methods that ask for costumes or fighting slots go to the current
 * role's data by the pet's id.
 */
#include "GameLogic/pet/pets/PetInfo.h"

#include "GameLogic/pet/fashion/FashionInfo.h"
#include "GameLogic/pet/pets/PetConfigMgr.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/Table.h"

namespace TzGame {

bool PetInfo::IsFighting(uint32_t petGid) { return CurrentRole() && CurrentRole()->PetData().IsFighting(petGid); }

PetInfo PetInfo::AtGrade(const PetGrade& grade) const {
  PetInfo pet = *this;
  pet.m_entry.Quality = grade.quality;
  pet.m_entry.Prefix = static_cast<uint8_t>(grade.prefix);
  // The star goes back to 0, because a preview of a grade must not carry over the promotion of the
  // pet it was copied from.
  pet.m_entry.PromotionStarLv = 0;
  return pet;
}

PetInfo PetInfo::AtPromotionStar(uint32_t starLv, ResDef::ColorQuality quality) const {
  PetInfo pet = *this;
  // Quality is set along with the star, as a promotion may change both. The prefix and the
  // promotion level stay those of the copied pet.
  pet.m_entry.Quality = quality;
  pet.m_entry.PromotionStarLv = starLv;
  return pet;
}

uint32_t PetInfo::PetTotalScore() const {
  const float share = Param(ResDef::FuncIdDef::PetSwallowRate);
  // The cast cuts off the fraction: with a share of 0.5, a total of 101 gives 50.5 and counts as
  // 50.
  return static_cast<uint32_t>(share * static_cast<float>(m_entry.TotalScore));
}

bool PetInfo::IsRarePet() const {
  const ResDef::PetBaseConfig* kind = GetPetBaseConfig();
  return kind != nullptr && kind->IsRarePet != 0;
}

uint32_t PetInfo::GetWearingFationID() const {
  uint32_t worn = 0;
  for (const FashionInfo* fashion : PlayerPetData::GetPetFashionInfos(PetGID())) {
    // Should several costumes be marked as worn, the last in the list wins.
    if (fashion->IsWearing()) worn = fashion->FashionID();
  }
  return worn;
}

uint32_t PetInfo::ModelID() const {
  const ResDef::PetBaseConfig* kind = GetPetBaseConfig();
  // Without a worn costume the id passed on is 0, and ModelOf falls back to the varied or plain
  // model when no row has that id.
  return kind != nullptr ? PetConfigMgr::ModelOf(*kind, IsVaried(), GetWearingFationID()) : 0;
}

const ResDef::PetBaseConfig* PetInfo::GetPetBaseConfig() const { return Table<ResDef::PetBaseConfig>().Find(PetID()); }

const ResDef::PetQualityConfig* PetInfo::GetPetQualityConfig() const {
  return Table<ResDef::PetQualityConfig>().Find(PetID(), PetQuality(), PetPrefix());
}

const ResDef::PetComposeConfig* PetInfo::GetPetComposeConfig() const {
  return Table<ResDef::PetComposeConfig>().Find(PetQuality(), PetPrefix());
}

}  // namespace TzGame
