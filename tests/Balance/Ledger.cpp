#include "Balance/Ledger.h"

#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/ItemType.h"

namespace StandIn {

void Enter(const Player& player, Ledger& ledger) {
  std::map<uint32_t, int64_t> held;
  for (const auto& [itemId, turnover] : ledger) held[itemId] = 0;
  for (const net::CSItemData& item : player.Data().BagData.ItemData) {
    if (item.ItemType == static_cast<uint8_t>(net::ItemType::ITEM_GOODS)) held[item.ItemID] += item.StackCnt;
  }
  for (const ResDef::CurrencyTypeConfig& currency : Table<ResDef::CurrencyTypeConfig>()) {
    held[currency.ItemId] = player.Balance(currency.CurrencyType);
  }
  for (const auto& [itemId, count] : held) {
    Turnover& turnover = ledger[itemId];
    const int64_t change = count - turnover.Left();
    (change > 0 ? turnover.came : turnover.used) += std::abs(change);
  }
}

}  // namespace StandIn
