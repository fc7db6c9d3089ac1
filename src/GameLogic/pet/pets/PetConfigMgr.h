// What the tables of pets say beyond the row of a key.
#pragma once

#include <cstdint>

namespace ResDef {
struct PetBaseConfig;
struct PetPromotionConfig;
}  // namespace ResDef

namespace TzGame::PetConfigMgr {

// A costume's look wins over that of a varied pet, and this over the kind's own.
uint32_t ModelOf(const ResDef::PetBaseConfig& kind, bool isVaried, uint32_t fashionId);

// The step after this one: the next star wins over the next level of the same star. Null at the top.
const ResDef::PetPromotionConfig* GetNextPetPromotionConfig(uint32_t petId, uint32_t starLv, uint32_t level);
// The last step of a star; null for a star that has but one.
const ResDef::PetPromotionConfig* GetMaxPetPromotionConfig(uint32_t petId, uint32_t starLv);

}  // namespace TzGame::PetConfigMgr
