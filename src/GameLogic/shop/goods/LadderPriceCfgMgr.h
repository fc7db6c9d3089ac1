// Prices that rise with the number of purchases already made.
#pragma once

#include "GameProto/ResDef/LadderPriceConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class LadderPriceCfgMgr : public Singleton<LadderPriceCfgMgr> {
 public:
  // For the purchase that is about to be made, counted from 1. Past a ladder's end its last price holds.
  const ResDef::LadderPriceConfig* GetLadderPriceCfg(int priceId, int number) const;
};

}  // namespace TzGame
