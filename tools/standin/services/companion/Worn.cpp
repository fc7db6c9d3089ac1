/*
 * Answers from the role's costumes what the mount's and the wings' services ask: which look to
 * show, which star row applies, and what fight value the window displays.
 */
#include "standin/services/companion/Worn.h"

#include "GameProto/ResDef/FashionConfig.h"
#include "standin/services/companion/Souls.h"
#include "standin/services/pet/Fashions.h"

namespace StandIn {

WornLook WornLookOf(const Player& player, ResDef::FashionType type, uint32_t fashionIdOfLevel) {
  const net::CSFashionEntry* costume = WornFashion(player, static_cast<int>(type));
  // Without a costume the look of the level is used, with star 0.
  if (costume == nullptr) return {fashionIdOfLevel, 0};
  return {static_cast<uint32_t>(costume->FashionID), costume->StarLevel};
}

const ResDef::FashionUpQualityConfig* WornStarOf(const Player& player, ResDef::FashionType type) {
  const net::CSFashionEntry* costume = WornFashion(player, static_cast<int>(type));
  if (costume == nullptr) return nullptr;
  return Table<ResDef::FashionUpQualityConfig>().Find(costume->FashionID, costume->StarLevel);
}

// `own` is taken by value, so the additions stay in this call. All owned costumes of the type
// count, worn or not, each with the row of its present star.
int32_t WornFightValue(const Player& player, Attributes own, ResDef::ResSoulType souls, ResDef::FashionType costumes) {
  AddSouls(player, souls, own);
  for (const net::CSFashionEntry& costume : player.Data().FashionData.FashionList) {
    const auto* row = Table<ResDef::FashionConfig>().Find(costume.FashionID);
    if (row == nullptr || row->FashionType != costumes) continue;
    const auto* star = Table<ResDef::FashionUpQualityConfig>().Find(costume.FashionID, costume.StarLevel);
    if (star != nullptr) own.Add(star->ImpactData);
  }
  return static_cast<int32_t>(own.FightValue());
}

}  // namespace StandIn
