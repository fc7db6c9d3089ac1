/*
 * Answers questions about pets that need more than one look into the tables: which model to show,
 * which promotion step follows and which one closes a star.
 */
#include "GameLogic/pet/pets/PetConfigMgr.h"

#include "GameProto/ResDef/PetRows.h"
#include "GameProto/Table.h"

namespace TzGame {

using namespace ResDef;

uint32_t PetConfigMgr::ModelOf(const PetBaseConfig& kind, bool isVaried, uint32_t fashionId) {
  if (const auto* fashion = Table<PetFationModelConfig>().Find(fashionId)) return fashion->PetModelID;
  return isVaried ? kind.VariationModelID : kind.ModelID;
}

const PetPromotionConfig* PetConfigMgr::GetNextPetPromotionConfig(uint32_t petId, uint32_t starLv, uint32_t level) {
  const Table<PetPromotionConfig> steps;
  // The next star is sought at the same level, so from star 1, level 10 it tries star 2, level 10,
  // and then star 1, level 11.
  const PetPromotionConfig* nextStar = steps.Find(petId, starLv + 1, level);
  return nextStar != nullptr ? nextStar : steps.Find(petId, starLv, level + 1);
}

const PetPromotionConfig* PetConfigMgr::GetMaxPetPromotionConfig(uint32_t petId, uint32_t starLv) {
  const PetPromotionConfig* last = nullptr;
  int count = 0;
  for (const PetPromotionConfig* step : Table<PetPromotionConfig>().Where(&PetPromotionConfig::PetID, petId)) {
    if (step->StarLv != starLv) continue;
    // Last means last in table order, as levels are not compared, so the rows of a star have to
    // stand by rising level.
    last = step;
    ++count;
  }
  return count > 1 ? last : nullptr;
}

}  // namespace TzGame
