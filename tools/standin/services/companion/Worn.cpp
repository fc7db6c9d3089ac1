#include "standin/services/companion/Worn.h"

#include "GameProto/ResDef/FashionConfig.h"
#include "GameProto/net/CSFashionEntry.h"

namespace StandIn {
namespace {

const net::CSFashionEntry* WornCostumeOf(const Player& player, ResDef::FashionType type) {
  for (const net::CSFashionEntry& costume : player.Data().FashionData.FashionList) {
    const auto* row = costume.IsWear != 0 ? Table<ResDef::FashionConfig>().Find(costume.FashionID) : nullptr;
    if (row != nullptr && row->FashionType == type) return &costume;
  }
  return nullptr;
}

}  // namespace

WornLook WornLookOf(const Player& player, ResDef::FashionType type, uint32_t fashionIdOfLevel) {
  const net::CSFashionEntry* costume = WornCostumeOf(player, type);
  if (costume == nullptr) return {fashionIdOfLevel, 0};
  return {static_cast<uint32_t>(costume->FashionID), costume->StarLevel};
}

const ResDef::FashionUpQualityConfig* WornStarOf(const Player& player, ResDef::FashionType type) {
  const net::CSFashionEntry* costume = WornCostumeOf(player, type);
  if (costume == nullptr) return nullptr;
  return Table<ResDef::FashionUpQualityConfig>().Find(costume->FashionID, costume->StarLevel);
}

}  // namespace StandIn
