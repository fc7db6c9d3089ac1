#include "standin/services/companion/Worn.h"

#include "standin/services/pet/Fashions.h"

namespace StandIn {
WornLook WornLookOf(const Player& player, ResDef::FashionType type, uint32_t fashionIdOfLevel) {
  const net::CSFashionEntry* costume = WornFashion(player, static_cast<int>(type));
  if (costume == nullptr) return {fashionIdOfLevel, 0};
  return {static_cast<uint32_t>(costume->FashionID), costume->StarLevel};
}

const ResDef::FashionUpQualityConfig* WornStarOf(const Player& player, ResDef::FashionType type) {
  const net::CSFashionEntry* costume = WornFashion(player, static_cast<int>(type));
  if (costume == nullptr) return nullptr;
  return Table<ResDef::FashionUpQualityConfig>().Find(costume->FashionID, costume->StarLevel);
}

}  // namespace StandIn
