/*
 * Finds the sprite name for a price by trying its number as a currency first and only then as an
 * item id, so a number found in both shows the currency's icon.
 */
#include "GameLogic/common/names/PriceIcon.h"

#include "GameLogic/common/names/UICommonCfg.h"
#include "GameLogic/config/ItemConfigMgr.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/Table.h"

namespace TzGame {

std::string PriceIconName(uint32_t currencyOrItem) {
  const auto currency = static_cast<ResDef::CurrencyType>(currencyOrItem);
  if (Table<ResDef::CurrencyTypeConfig>().Find(currency) != nullptr) return UICommonCfg::GetCurrencyIconName(currency);
  const ResDef::GoodsConfig* goods = ItemConfigMgr::Instance().GetGoodsConfig(static_cast<int32_t>(currencyOrItem));
  return UICommonCfg::ItemCfgIconNameBySex(goods);
}

}  // namespace TzGame
