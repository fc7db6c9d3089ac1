/*
 * Answers questions about the shop tables by filtering their rows on type, level or id. Results
 * are pointers to table rows, not copies. Level ranges include both ends, and where several rows
 * fit a single-row lookup, the first in the table wins.
 */
#include "GameLogic/shop/goods/ShopConfigMgr.h"

#include <set>

#include "GameProto/Table.h"

namespace TzGame {

using namespace ResDef;

std::span<const BuyBoxConfig> ShopConfigMgr::GetAllBoxConfigs() const { return Table<BuyBoxConfig>().All(); }

// The level is cast to int to match the signed bounds. A row from 10 to 19 fits levels 10 and 19
// but not 20.
const BuyBoxConfig* ShopConfigMgr::GetBuyBoxConfigByLv(uint8_t boxType, uint32_t level) const {
  for (const BuyBoxConfig* box : Table<BuyBoxConfig>().Where(&BuyBoxConfig::BoxType, boxType)) {
    if (box->levelMin <= static_cast<int>(level) && static_cast<int>(level) <= box->levelMax) return box;
  }
  return nullptr;
}

std::vector<const BuyBoxConfig*> ShopConfigMgr::GetAllBoxConfigsByLv(uint32_t level) const {
  std::vector<const BuyBoxConfig*> boxes;
  std::set<uint8_t> seenTypes;
  for (const BuyBoxConfig& row : Table<BuyBoxConfig>()) {
    // A type is marked as seen before its lookup, so its later rows are skipped even when no row
    // fits the level.
    if (!seenTypes.insert(row.BoxType).second) continue;
    if (const BuyBoxConfig* box = GetBuyBoxConfigByLv(row.BoxType, level)) boxes.push_back(box);
  }
  return boxes;
}

const BuyBoxConfig* ShopConfigMgr::GetBuyBoxConfig(int boxId) const {
  const std::vector<const BuyBoxConfig*> boxes = Table<BuyBoxConfig>().Where(&BuyBoxConfig::BoxID, boxId);
  return boxes.empty() ? nullptr : boxes.front();
}

std::vector<const ShopGoldConfig*> ShopConfigMgr::GetShopConfigsByTypeAndLv(ShopItemType type, int level) const {
  std::vector<const ShopGoldConfig*> offers = Table<ShopGoldConfig>().Where(&ShopGoldConfig::ShopItemType, type);
  // Drops the offers whose range misses the level; the order of the rest is unchanged.
  std::erase_if(offers,
                [&](const ShopGoldConfig* offer) { return level < offer->levelMin || level > offer->levelMax; });
  return offers;
}

// An item number without a row also gives 0.
uint32_t ShopConfigMgr::GetExchangeShopItemLimitCnt(uint32_t shopItemNo) const {
  const ExchangeShopItemConfig* item = Table<ExchangeShopItemConfig>().Get(shopItemNo);
  return item != nullptr ? item->BuyLimitCnt : 0;
}

const ExchangeShopRefreshConfig* ShopConfigMgr::GetExchangeShopRefrshCfg(uint32_t shopType, uint32_t refreshNum) const {
  const Table<ExchangeShopRefreshConfig> costs;
  // An empty table has no last row to fall back on, and back() on it would be undefined.
  if (costs.All().empty()) return costs.Get(shopType, refreshNum);
  const ExchangeShopRefreshConfig* own = costs.Find(shopType, refreshNum);
  return own != nullptr ? own : &costs.All().back();
}

}  // namespace TzGame
