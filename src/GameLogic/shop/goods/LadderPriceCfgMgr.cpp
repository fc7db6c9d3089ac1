/*
 * Finds the price row for the next purchase on a ladder.
 */
#include "GameLogic/shop/goods/LadderPriceCfgMgr.h"

#include "GameProto/Table.h"

namespace TzGame {

using ResDef::LadderPriceConfig;

const LadderPriceConfig* LadderPriceCfgMgr::GetLadderPriceCfg(int priceId, int number) const {
  const auto steps = Table<LadderPriceConfig>().Where(&LadderPriceConfig::PriceID, priceId);
  // With steps 1 to 3, purchase 7 reads step 3. The maximum of an empty range is undefined, hence
  // the check.
  if (!steps.empty()) number = std::min(number, std::ranges::max(steps, {}, &LadderPriceConfig::Num)->Num);
  return Table<LadderPriceConfig>().Get(priceId, number);
}

}  // namespace TzGame
