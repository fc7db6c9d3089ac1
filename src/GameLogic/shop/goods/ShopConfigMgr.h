// The offers of the gold shop.
#pragma once

#include <vector>

#include "GameLogic/app/Singleton.h"
#include "GameProto/ResDef/ShopGoldConfig.h"
#include "GameProto/ResDef/ShopItemType.h"
#include "QorProtoBase/ResDictionary.h"

namespace TzGame {

class ShopConfigMgr : public Singleton<ShopConfigMgr> {
 public:
  // The offers of that type whose level range holds `level`, in table order.
  std::vector<const ResDef::ShopGoldConfig*> GetShopConfigsByTypeAndLv(ResDef::ShopItemType type, int level) const {
    std::vector<const ResDef::ShopGoldConfig*> offers;
    for (const ResDef::ShopGoldConfig& offer : m_goldOffers.Data()) {
      if (offer.ShopItemType == type && offer.levelMin <= level && level <= offer.levelMax) offers.push_back(&offer);
    }
    return offers;
  }

 private:
  ResList<ResDef::ShopGoldConfig> m_goldOffers;
};

}  // namespace TzGame
