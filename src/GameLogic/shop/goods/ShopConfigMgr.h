// The tables of the boxes, the gold shop and the exchange shops. Absence is null or an empty list.
#pragma once

#include <span>
#include <vector>

#include "GameProto/ResDef/BuyBoxConfig.h"
#include "GameProto/ResDef/ExchangeShopItemConfig.h"
#include "GameProto/ResDef/ExchangeShopRefreshConfig.h"
#include "GameProto/ResDef/ShopGoldConfig.h"
#include "GameProto/ResDef/ShopItemType.h"
#include "GameProto/ResDef/ShopTypeConfig.h"
#include "QorProtoBase/Singleton.h"

namespace TzGame {

class ShopConfigMgr : public Singleton<ShopConfigMgr> {
 public:
  std::span<const ResDef::BuyBoxConfig> GetAllBoxConfigs() const;
  const ResDef::BuyBoxConfig* GetBuyBoxConfigByLv(uint8_t boxType, uint32_t level) const;
  // One row for each type that has one at this level, in the order in which the types first appear.
  std::vector<const ResDef::BuyBoxConfig*> GetAllBoxConfigsByLv(uint32_t level) const;
  const ResDef::BuyBoxConfig* GetBuyBoxConfig(int boxId) const;

  // The offers of that type whose level range holds `level`, in table order.
  std::vector<const ResDef::ShopGoldConfig*> GetShopConfigsByTypeAndLv(ResDef::ShopItemType type, int level) const;

  uint32_t GetExchangeShopItemLimitCnt(uint32_t shopItemNo) const;
  // A refresh without a row of its own costs what the table's last row says, whatever shop that is for.
  const ResDef::ExchangeShopRefreshConfig* GetExchangeShopRefrshCfg(uint32_t shopType, uint32_t refreshNum) const;
};

}  // namespace TzGame
