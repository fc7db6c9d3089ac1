/*
 * Adds up the items that decomposing a group of pets gives back. Each pet contributes a share of
 * its level and promotion costs, with a rate for each, and the fixed yield of its quality. All
 * pets add to the same DecomposeReturns, and a gid without a pet is passed over.
 */
#include "GameLogic/equip/gear/PetReturns.h"

#include "GameLogic/pet/pets/PetInfo.h"
#include "GameLogic/pet/pets/PlayerPetData.h"
#include "GameLogic/role/CurrentRole.h"
#include "GameProto/Params.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/Table.h"

namespace TzGame {
namespace {

// Counts are passed on as fractions: a share of 0.5 of 3 items adds 1.5. Nothing is rounded here.
void AddShareOf(const auto& items, float share, DecomposeReturns& returns) {
  for (const auto& item : items) {
    const float count = share * static_cast<float>(item.ItemNum);
    if (count > 0) returns.AddItem(item.ItemID, count);
  }
}

void AddReturnsOf(const PetInfo& pet, DecomposeReturns& returns) {
  using namespace ResDef;
  const float levelShare = Param(FuncIdDef::PetResetReturnRate);
  for (const PetLvUpConsumeConfig& level : Table<PetLvUpConsumeConfig>()) {
    // For a pet at level 5 the rows of levels below 5 count, and the row of level 5 itself does
    // not.
    if (level.Level < pet.PetLevel()) AddShareOf(level.Consume, levelShare, returns);
  }
  const float promotionShare = Param(FuncIdDef::PetPromotionDecomposeReturnRate);
  for (const PetPromotionConfig* step : Table<PetPromotionConfig>().Where(&PetPromotionConfig::PetID, pet.PetID())) {
    const bool isPassed = step->StarLv < pet.PromotionStarLv() || step->Level < pet.PromotionLevel();
    if (isPassed) AddShareOf(step->Consume, promotionShare, returns);
  }
  if (const auto* quality = Table<PetQualityConfig>().Find(pet.PetID(), pet.PetQuality(), pet.PetPrefix())) {
    // A share of 1 gives this yield in full, untouched by the two rates.
    AddShareOf(quality->DecomposeGet, 1, returns);
  }
}

}  // namespace

DecomposeReturns ReturnsOfPets(std::span<const uint32_t> petGids) {
  DecomposeReturns returns;
  for (const uint32_t gid : petGids) {
    if (const PetInfo* pet = CurrentRole()->PetData().GetPetInfoByGID(gid)) AddReturnsOf(*pet, returns);
  }
  return returns;
}

}  // namespace TzGame
