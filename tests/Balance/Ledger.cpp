/*
 * Keeps a running account by comparing what a role holds now with what the ledger says is left,
 * and booking the difference; cards are booked apart, by rules of their own.
 */
#include "Balance/Ledger.h"

#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/Table.h"
#include "GameProto/net/CardMessages.h"
#include "GameProto/net/ItemType.h"

namespace StandIn {
namespace {

// A bond takes no card away, so as many count as used as the bonds that are active have asked for.
void EnterCards(const Player& player, Ledger& ledger) {
  for (const net::CSCardData& card : player.Synced<net::CSNotifyCardBagCardData>().CardData) {
    Turnover& turnover = ledger[card.CardId];
    // Leaves out used, since those cards are still held. With 5 come by and 3 held now, 2 are
    // booked as melted.
    const int64_t change = card.CardNum - (turnover.came - turnover.melted);
    (change > 0 ? turnover.came : turnover.melted) += std::abs(change);
  }
  for (const uint32_t bondId : player.Synced<net::CSNotifyCardActivatedData>().YuanfenList) {
    for (const auto& [cardId, count] : Table<ResDef::CardYuanfenConfig>().Get(bondId)->YuanFenNeedCardList) {
      if (cardId != 0) ledger[cardId].used = std::max<int64_t>(ledger[cardId].used, count);
    }
  }
}

}  // namespace

void Enter(const Player& player, Ledger& ledger) {
  EnterCards(player, ledger);
  std::map<uint32_t, int64_t> held;
  for (const auto& [itemId, turnover] : ledger) {
    // Known goods start at 0, so one that has left the bag is booked as used. Cards would be
    // booked twice.
    if (Table<ResDef::CardConfig>().Find(itemId) == nullptr) held[itemId] = 0;
  }
  for (const net::CSItemData& item : player.Data().BagData.ItemData) {
    if (item.ItemType == static_cast<uint8_t>(net::ItemType::ITEM_GOODS)) held[item.ItemID] += item.StackCnt;
  }
  for (const ResDef::CurrencyTypeConfig& currency : Table<ResDef::CurrencyTypeConfig>()) {
    held[currency.ItemId] = player.Balance(currency.CurrencyType);
  }
  for (const auto& [itemId, count] : held) {
    Turnover& turnover = ledger[itemId];
    // Only the net change shows: 30 gained and 50 spent between two calls count as 20 used.
    const int64_t change = count - turnover.Left();
    (change > 0 ? turnover.came : turnover.used) += std::abs(change);
  }
}

}  // namespace StandIn
