// The exchange shops. Their goods are the rows of ExchangeShopItemConfig, to which each feature adds its own: those
// with a Position are drawn, one for each place, each day and at each restock; the others are always there.
#include "GameProto/ResDef/ExchangeShopItemConfig.h"
#include "GameProto/ResDef/ExchangeShopRefreshConfig.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSNotifyMenPaiData.h"
#include "GameProto/net/IdleRewardMessages.h"
#include "standin/Service.h"
#include "standin/services/level/ChapterProgress.h"
#include "standin/services/shop/DrawOffer.h"

namespace StandIn {
namespace {

using ExchangeGoods = ResDef::ExchangeShopItemConfig;
using ExchangeStock = net::CSQueryExchangeShopRes;

// By BuyLimitType.
constexpr Period kLimitPeriods[] = {Period::Ever, Period::Day, Period::Week};

// One shop's drawn goods, kept under ShelfKey, and the day of the draw. The -1 marks a shelf that
// was not drawn yet, so the first query finds another day than today and draws it.
struct ExchangeShelf {
  std::vector<uint32_t> drawnGoods;
  int day = -1;
  STORED(ExchangeShelf, drawnGoods, day)
};

std::string ShelfKey(uint8_t shop) { return ToText(int{shop}); }
std::string RestocksOf(uint8_t shop) { return "exchangeRestocks" + ToText(int{shop}); }

// The types 0, 1 and 2 pick Ever, Day and Week. A type past the end, such as 3, falls back to
// index 0 and so limits the goods for good.
Period LimitPeriod(const ExchangeGoods& goods) {
  return kLimitPeriods[goods.BuyLimitType < std::size(kLimitPeriods) ? goods.BuyLimitType : 0];
}
// The count belongs to the row and not to its item: two rows that sell the same item have separate
// limits. Each use has to pair this key with LimitPeriod of the same row, or it reads another
// counter.
std::string BoughtCountOf(const ExchangeGoods& goods) { return "exchange" + ToText(goods.ShopItemNO); }

std::vector<const ExchangeGoods*> GoodsOf(uint8_t shop) {
  return Table<ExchangeGoods>().Where(&ExchangeGoods::ShopType, shop);
}

// Both level bounds are inclusive. A 0 in MaxLevel, Menpai or ChapterId sets no condition.
bool IsForRole(const Player& player, const ExchangeGoods& goods) {
  const uint32_t level = player.Base().Level;
  if (level < goods.MinLevel || (goods.MaxLevel != 0 && level > goods.MaxLevel)) return false;
  const uint32_t menPaiId = player.Synced<net::CSNotifyMenPaiData>().MenPaiBaseData.MenPaiID;
  if (goods.Menpai != 0 && goods.Menpai != menPaiId) return false;
  return goods.ChapterId == 0 || HasCleared(player, {.ChapterID = static_cast<int32_t>(goods.ChapterId),
                                                     .Difficult = static_cast<int32_t>(goods.ChapterDifficulty)});
}

// Fills the shelf anew, with at most one row for each Position. What was drawn before is dropped,
// even if nobody bought it.
void DrawShelf(Player& player, uint8_t shop) {
  std::map<uint8_t, std::vector<const ExchangeGoods*>> rivalsFor;
  for (const ExchangeGoods* goods : GoodsOf(shop)) {
    // The role's conditions are checked here, before the draw, so a row that he cannot use takes
    // no chance from its rivals.
    if (goods->Position != 0 && IsForRole(player, *goods)) rivalsFor[goods->Position].push_back(goods);
  }
  auto& shelf = player.Kept<ExchangeShelf>(ShelfKey(shop));
  shelf.drawnGoods.clear();
  shelf.day = DayOf(player.Now());
  for (const auto& [position, rivals] : rivalsFor) {
    const ExchangeGoods* drawn = DrawOffer(player, rivals, &ExchangeGoods::RandomVal);
    // Null means that no rival has a weight. The place then stays empty.
    if (drawn == nullptr) continue;
    shelf.drawnGoods.push_back(drawn->ShopItemNO);
    // Goods that are drawn can be bought up to their limit again, even where that limit is for a
    // week or for good. Counts of rows that were not drawn stay as they are.
    player.Count(LimitPeriod(*drawn), BoughtCountOf(*drawn)) = 0;
  }
}

// Goods without a Position are tested against the role at each call. Drawn goods only have to be
// on the shelf: one with a MaxLevel of 30 stays there when the role reaches 31, until the next
// draw.
bool IsOnShelf(const Player& player, const ExchangeGoods& goods) {
  if (goods.Position == 0) return IsForRole(player, goods);
  return std::ranges::count(player.Kept<ExchangeShelf>(ShelfKey(goods.ShopType)).drawnGoods, goods.ShopItemNO) > 0;
}

// Without a RefreshTime the client counts down to midnight.
ExchangeStock StockOf(const Player& player, uint8_t shop) {
  ExchangeStock stock = {.Type = shop};
  stock.ExchangeShopData.RefreshCount = static_cast<uint32_t>(player.Count(Period::Day, RestocksOf(shop)));
  // Goes through the table and not the shelf, so fixed and drawn goods come in the table's order.
  for (const ExchangeGoods* goods : GoodsOf(shop)) {
    if (!IsOnShelf(player, *goods)) continue;
    stock.ExchangeShopData.AllItemData.ExchangeShopItemData.push_back(
        {.ExchangeShopItemNO = goods->ShopItemNO,
         .ItemID = goods->ItemID,
         .ItemCnt = static_cast<uint32_t>(goods->ItemCount),
         .CurrencyType = goods->CurrencyType,
         .CurrencyCount = goods->CurrencyCount,
         .BuyCnt = static_cast<uint32_t>(player.Count(LimitPeriod(*goods), BoughtCountOf(*goods))),
         .BuyLimitCnt = goods->BuyLimitCnt});
  }
  return stock;
}

ExchangeStock ShowExchange(Player& player, const net::CSQueryExchangeShopReq& request) {
  // This has to come before StockOf, which only reads the shelf and would show that of an earlier
  // day. Each shop has its own day, so a query redraws no other shop.
  if (player.Kept<ExchangeShelf>(ShelfKey(request.Type)).day != DayOf(player.Now())) DrawShelf(player, request.Type);
  return StockOf(player, request.Type);
}

net::CSExchangeShopBuyRes BuyByExchange(Player& player, const net::CSExchangeShopBuyReq& request) {
  const auto& goods = Require(Table<ExchangeGoods>().Find(request.ExchangeShopItemNO), "没有这件商品");
  // The number is looked up among the goods of all shops, so the row also has to belong to the
  // shop that the request names.
  Require(goods.ShopType == request.Type && IsOnShelf(player, goods), "这件商品已经下架");
  // Counts this purchase and checks it in one step. With a limit of 3 the third purchase passes as
  // 3 <= 3, and the fourth fails as 4 <= 3.
  Require(++player.Count(LimitPeriod(goods), BoughtCountOf(goods)) <= goods.BuyLimitCnt, "此物已换完");
  player.Pay(goods.CurrencyType, goods.CurrencyCount);
  const RewardList bought = player.GrantItem(goods.ItemID, goods.ItemCount);
  // Built after the count went up, so BuyCnt already includes this purchase.
  player.Push(StockOf(player, request.Type));
  return {.BootyAwardList = bought};
}

// Draws until something is there that was not, or is for sale again. Of some places he needs only what they show.
void DrawOtherGoods(Player& player, uint8_t shop) {
  // Ends the loop where no draw can change anything, as when each place has a single candidate and
  // none was bought.
  constexpr int kMostDraws = 20;
  // The text compared includes BuyCnt, so the same goods with a count back from 1 to 0 pass as a
  // change. RefreshCount lies outside AllItemData and does not.
  const auto goods = [&] { return ToJson(StockOf(player, shop).ExchangeShopData.AllItemData); };
  const JsonValue before = goods();
  for (int draw = 0; draw < kMostDraws && goods() == before; ++draw) DrawShelf(player, shop);
  // Compared once more, because the loop also ends when its draws are used up.
  Require(goods() != before, "眼下没有别的货物可换");
}

// Past the table's end the client shows, and pays, what its last row says.
void RestockExchange(Player& player, const net::CSExchangeShopRefreshReq& request) {
  const Table<ResDef::ExchangeShopRefreshConfig> costs;
  Require(!costs.Where(&ResDef::ExchangeShopRefreshConfig::ShopType, request.Type).empty(), "这里的货物不能刷新");
  // A reference to the stored count, which still holds the restocks before this one: the first of
  // a day looks up its cost with 0, the second with 1.
  int64_t& restockCount = player.Count(Period::Day, RestocksOf(request.Type));
  const auto* cost = costs.Find(request.Type, restockCount);
  if (cost == nullptr) cost = &costs.All().back();
  player.Pay(cost->CurrencyType, cost->CostCount);
  // Raised only after the cost was chosen by it, and before StockOf reads it as RefreshCount.
  ++restockCount;
  DrawOtherGoods(player, request.Type);
  player.Push(StockOf(player, request.Type));
}

}  // namespace

void RegisterExchangeShopService(Server& server) {
  Serve<net::CSQueryExchangeShopReq>(server, ShowExchange);
  Serve<net::CSExchangeShopBuyReq>(server, BuyByExchange);
  Serve<net::CSExchangeShopRefreshReq>(server, RestockExchange);
}

}  // namespace StandIn
