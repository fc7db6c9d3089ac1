// Buying what runs short: gold for diamonds, and the items that features list in a quickBuy.json of their folder.
#include "GameProto/ResDef/ShopGoldConfig.h"
#include "GameProto/ResDef/ShopItemType.h"
#include "GameProto/net/ShopMessages.h"
#include "standin/Service.h"
#include "standin/rules/Purchases.h"
#include "standin/services/role/RoleViews.h"

namespace StandIn {
namespace {

// Turns payments into goods in three ways: a gold offer picked by its id, a free amount of
// diamonds changed into gold, and an item of the quick-buy list. Each way settles what is allowed
// first, then pays, then grants. The quick-buy list decides both what the client is shown and what
// QuickBuy accepts, and the counts that QuickBuy records under kQuickBuyKey are the ones that
// BoughtToday reports.
const DataFile<std::vector<net::CSQuickBuyConfigEntry>> kQuickBuys("*/quickBuy");

constexpr const char* kQuickBuyKey = "quickBuy";

// The offers' levels are chapters, and 0 while the idle rewards are closed.
bool IsOnOffer(const Player& player, const ResDef::ShopGoldConfig& offer) {
  const int chapterId = player.Data().GuaJiData.IsOpen ? UnlockedChapterId(player) : 0;
  // Both ends count: levels 3 to 5 take in the chapters 3, 4 and 5.
  return offer.levelMin <= chapterId && chapterId <= offer.levelMax;
}

net::CSBuyGoldRes BuyGoldOffer(Player& player, const net::CSBuyGoldReq& request) {
  const auto& offer = Require(Table<ResDef::ShopGoldConfig>().Find(request.GoldID), "没有这件商品");
  Require(IsOnOffer(player, offer), "这件商品已经下架");
  player.Pay(offer);
  return {.BootyList = player.GrantItem(offer.ItemID, offer.ItemCount)};
}

// At the rate of the first offer, in whole coins, as the client works it out.
net::CSQuickBuyGoldRes ExchangeDiamonds(Player& player, const net::CSQuickBuyGoldReq& request) {
  for (const ResDef::ShopGoldConfig& offer : Table<ResDef::ShopGoldConfig>()) {
    if (offer.ShopItemType != ResDef::ShopItemType::SHOP_ITEM_TYPE_GOLD || !IsOnOffer(player, offer)) continue;
    // The rate is rounded down before it is multiplied: 1000 gold for 30 diamonds makes 33 each,
    // so 10 diamonds bring 330 and not 333. The outer max keeps the rate at one coin or more, the
    // inner one keeps a price of 0 from dividing.
    const int64_t gold = int64_t{request.Diamond} * std::max(1, offer.ItemCount / std::max(1, offer.CurrencyNum));
    player.Pay(ResDef::CurrencyType::CURRENCY_DIAMOND, request.Diamond);
    player.Grant(ResDef::CurrencyType::CURRENCY_GOLD, gold);
    return {.Gold = static_cast<int32_t>(gold)};
  }
  Refuse("暂时无法兑换铜钱");
}

// What a later feature needs is not shown before, nor what no step takes any more.
net::CSQuickBuyConfigNotify OffersFor(const Player& player) {
  std::vector<int64_t> itemIds;
  for (const net::CSQuickBuyConfigEntry& entry : *kQuickBuys) {
    if (player.Base().Level >= entry.RequiredLevel) itemIds.push_back(entry.ItemID);
  }
  const std::set<int64_t> useful = player.UsefulOf(itemIds);
  net::CSQuickBuyConfigNotify offers;
  // A second walk over the list, because the set holds only ids and would lose the order of the
  // file.
  for (const net::CSQuickBuyConfigEntry& entry : *kQuickBuys) {
    if (useful.contains(entry.ItemID)) offers.ConfigList.push_back(entry);
  }
  return offers;
}

net::CSQuickBuyData BoughtToday(const Player& player) {
  net::CSQuickBuyData bought;
  for (const net::CSQuickBuyConfigEntry& entry : *kQuickBuys) {
    const int count = player.Kept<Purchases>(kQuickBuyKey).CountOf(player, entry.ItemID).today;
    if (count > 0) bought.BuyedItemList.push_back({entry.ItemID, static_cast<uint32_t>(count)});
  }
  return bought;
}

net::CSQuickBuyRes QuickBuy(Player& player, const net::CSQuickBuyReq& request) {
  const auto& entry = Require(FindIn(*kQuickBuys, &net::CSQuickBuyConfigEntry::ItemID, request.ItemID), "没有这件商品");
  Require(player.Base().Level >= entry.RequiredLevel, NeedsRoleLevel(entry.RequiredLevel));
  // A RequiredChapter of 0 asks for no chapter; otherwise the chapter must be open at the entry's
  // own difficulty.
  Require(entry.RequiredChapter == 0 || UnlockedChapterId(player, entry.RequiredDifficult) >= entry.RequiredChapter,
          "通关更多章节后才能购买");
  const Offer limits = {.id = entry.ItemID, .dailyLimit = static_cast<int>(entry.limitCnt)};
  // The same key and item id as in BoughtToday, or the client would be told a wrong count.
  player.Kept<Purchases>(kQuickBuyKey).Record(player, limits, static_cast<int>(request.Cnt));
  player.Pay(Price::Of(entry) * request.Cnt);
  return {.BootyList = player.GrantItem(entry.ItemID, request.Cnt)};
}

}  // namespace

void RegisterTopUpService(Server& server) {
  Serve<net::CSBuyGoldReq>(server, BuyGoldOffer);
  Serve<net::CSQuickBuyGoldReq>(server, ExchangeDiamonds);

  Sync<net::CSQuickBuyConfigNotify>(server, OffersFor);
  Sync<net::CSQuickBuyData>(server, BoughtToday);
  Serve<net::CSQuickBuyReq>(server, QuickBuy);
}

}  // namespace StandIn
