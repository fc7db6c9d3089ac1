// The item shop's mystical stock: drawn from ShopConfig each day, and again for a price that climbs.
#include "GameProto/ResDef/ShopConfig.h"
#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/ShopTypeEnum.h"
#include "standin/Service.h"
#include "standin/services/shop/DrawOffer.h"

namespace StandIn {
namespace {

constexpr auto kMysticalShop = static_cast<uint8_t>(net::ShopTypeEnum::SHOP_TYPE_MYSTICAL);
// Goods that are always in stock count towards this number. If they reach it alone, nothing is
// drawn.
constexpr size_t kOffersInStock = 9;
constexpr uint32_t kSecondsOfGrace = 3;
constexpr int kRestockLadder = 12002;
constexpr const char* kRestocks = "restocks";

using Stock = net::CSGetShopItemRes;

// The time of the draw becomes RefreshTime, from which DurationTime is counted.
net::CSOneShopItemData StockOffer(const ResDef::ShopConfig& row, uint32_t now) {
  return {.ShopID = static_cast<uint32_t>(row.ShopID),
          .ItemID = static_cast<uint32_t>(row.ItemID),
          .ItemCount = static_cast<int32_t>(row.ItemNum),
          .CurrencyType = row.CurrencyType,
          .CurrencyNum = row.CurrencyNum,
          .Discount = row.Discount,
          .IsRare = row.IsRare,
          .IsSpecial = row.IsSpecial,
          .RefreshTime = now,
          .DurationTime = row.DurationTime};
}

void DrawStock(Player& player) {
  Stock stock = {.ShopType = kMysticalShop};
  std::vector<const ResDef::ShopConfig*> pool;
  for (const ResDef::ShopConfig& row : Table<ResDef::ShopConfig>()) {
    if (row.ShopType != kMysticalShop) continue;
    // Rows with a weight compete for the free places. Those without one are always offered,
    // provided that the role has a use for the item.
    if (row.Weight != 0) {
      pool.push_back(&row);
    } else if (player.HasUseFor(row.ItemID)) {
      stock.ShopItemList.push_back(StockOffer(row, player.Now()));
    }
  }
  // With 2 fixed offers 7 are drawn. A pool that is too small ends the loop early and leaves the
  // stock shorter.
  while (stock.ShopItemList.size() < kOffersInStock && !pool.empty()) {
    // The pool is not empty and holds only rows with a weight, so the result is used without a
    // test for null.
    const ResDef::ShopConfig* drawn = DrawOffer(player, pool, &ResDef::ShopConfig::Weight);
    stock.ShopItemList.push_back(StockOffer(*drawn, player.Now()));
    // Taken out of the pool so that no row is offered twice in one stock.
    std::erase(pool, drawn);
  }
  // Replaces the old stock as a whole, and its marks of what was bought with it.
  player.Kept<Stock>() = stock;
}

// A timed offer loses its discount at its end.
Stock StockAt(const Player& player, uint32_t time) {
  // Works on a copy. The kept stock retains its discounts, so it can be looked at for a slightly
  // earlier time as well.
  Stock stock = player.Kept<Stock>();
  for (net::CSOneShopItemData& offer : stock.ShopItemList) {
    // Drawn at 1000 for 600 seconds, an offer has its discount at 1599 and has lost it at 1600. A
    // DurationTime of 0 never ends.
    if (offer.DurationTime != 0 && time >= offer.RefreshTime + offer.DurationTime) offer.Discount = 0;
  }
  return stock;
}

Stock CurrentStock(const Player& player) { return StockAt(player, player.Now()); }

// A role has none until its client has asked for it.
bool HasStock(const Player& player) { return !player.Kept<Stock>().ShopItemList.empty(); }

Stock ShowStock(Player& player, const net::CSGetShopItemReq& request) {
  Require(request.ShopType == kMysticalShop, "没有这家商铺");
  // Draws only for a role without a stock; asking again shows the same offers.
  if (!HasStock(player)) DrawStock(player);
  return CurrentStock(player);
}

Price RestockPrice(const Player& player) {
  // The count is of restocks already made, so the first of a day pays step 1 of the ladder.
  return Price::Ladder(kRestockLadder, player.Count(Period::Day, kRestocks) + 1);
}

net::CSShopRefreshItemNumNotify NextRestock(const Player& player) {
  net::CSShopRefreshItemNumNotify next = {kMysticalShop, static_cast<uint32_t>(player.Count(Period::Day, kRestocks))};
  for (const auto& [currency, amount] : RestockPrice(player).money) {
    next.NextMoneyType = currency;
    next.NextMoney = static_cast<uint32_t>(amount);
  }
  return next;
}

void Restock(Player& player, const net::CSShopRefreshItemReq& request) {
  Require(request.ShopType == kMysticalShop, "没有这家商铺");
  // Paid before the count goes up, because RestockPrice reads it: the other way round he would pay
  // the next step and not the one shown.
  player.Pay(RestockPrice(player));
  ++player.Count(Period::Day, kRestocks);
  DrawStock(player);
}

net::CSBuyShopItemRes BuyFromStock(Player& player, const net::CSBuyShopItemReq& request) {
  // He may not have been told of the end yet, and pays what he was shown.
  const List<net::CSOneShopItemData> offers = StockAt(player, player.Now() - kSecondsOfGrace).ShopItemList;
  // The position alone is not enough: after a new draw the same place may hold another row, and
  // then the ShopID differs.
  Require(request.Idx < offers.size() && std::cmp_equal(offers[request.Idx].ShopID, request.ShopID),
          "这件商品已经下架");
  const net::CSOneShopItemData& offer = offers[request.Idx];
  Require(offer.IsBuy == 0, "此物已售罄");
  // The discount is the tenths left to pay, and 0 stands for the full price. The 9 rounds up: 57
  // at 8 tenths is (456 + 9) / 10 = 46.
  const int64_t tenths = offer.Discount != 0 ? offer.Discount : 10;
  player.Pay(offer.CurrencyType, (offer.CurrencyNum * tenths + 9) / 10);

  // The offers above are a copy, so the sale is marked in the kept stock. The index fits both,
  // since StockAt keeps the order.
  net::CSOneShopItemData& sold = player.Kept<Stock>().ShopItemList[request.Idx];
  sold.IsBuy = 1;
  sold.BuyItemCount = sold.ItemCount;
  return {.BootyList = player.GrantItem(offer.ItemID, offer.ItemCount)};
}

}  // namespace

void RegisterStockService(Server& server) {
  // Neither Restock nor BuyFromStock pushes the stock; this is where its current state is given
  // for the client, and none for a role that never asked.
  Sync<Stock>(server, [](const Player& player) {
    return HasStock(player) ? std::optional(CurrentStock(player)) : std::nullopt;
  });
  Sync<net::CSShopRefreshItemNumNotify>(server, NextRestock);
  OnNewDay(server, [](Player& player) {
    // A role without a stock is passed over, and gets one at its first request.
    if (HasStock(player)) DrawStock(player);
  });
  Serve<net::CSGetShopItemReq>(server, ShowStock);
  Serve<net::CSShopRefreshItemReq>(server, Restock);
  Serve<net::CSBuyShopItemReq>(server, BuyFromStock);
}

}  // namespace StandIn
