// Every offer of the game, whatever window sells it, against what its goods cost singly.
#include <gtest/gtest.h>

#include <filesystem>
#include <ranges>
#include <set>

#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/MysteriousLadyBossConfig.h"
#include "GameProto/ResDef/ShopConfig.h"
#include "GameProto/ResDef/XianYuanGiftConfig.h"
#include "GameProto/Table.h"
#include "StandIn/content/ContentRows.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/Paths.h"
#include "standin/services/shop/AreaPrice.h"
#include "standin/services/shop/Charge.h"
#include "standin/services/shop/SinglePrices.h"

namespace StandIn {
namespace {

using ResDef::CurrencyType;
using enum ResDef::CurrencyType;

// These tests gather everything the game sells as SoldPack values and measure each price against
// what the goods cost one by one. The Offers fixture reads every JSON file under the content
// directory, lets PacksOfFile walk each for packs, adds the offers of two tables, and then teaches
// its price list the goods that only a single pack sells. That order matters: contents may stand
// in another file than the price, and the price list can be completed only once all packs are
// known. The tests then compare packs with their goods, with dearer packs of the same list, and
// choices with each other.
struct SoldPack {
  std::string name;
  std::pair<int, int64_t> list;  // of one window, or one tab of it
  CurrencyType currency = CURRENCY_DIAMOND;
  int64_t price = 0;
  bool isForMoney = false;  // the price is ten diamonds for each yuan
  // One for each thing that the buyer chooses, with all that he may take.
  std::vector<std::vector<RewardList>> slots;

  // Whatever he chooses.
  int64_t LeastWorth(const SinglePrices& prices) const {
    // Each slot counts with its poorest choice, so choices worth 300 and 350 add 300. A slot needs
    // at least one choice, because std::ranges::min has no result for an empty range.
    const auto worthOf = [&](const RewardList& goods) { return prices.Of(goods, currency); };
    int64_t sum = 0;
    for (const auto& slot : slots) sum += std::ranges::min(slot | std::views::transform(worthOf));
    return sum;
  }
  // Compares worth per price by cross-multiplying, which avoids division. A pack worth 1500 for
  // 1000 against one worth 260 for 200 gives 1500 * 200 = 300000 >= 260 * 1000 = 260000, so it
  // holds. A pack sold for money must also hold by its price in dollars, which need not rise in
  // step with the yuan.
  bool IsNoWorseABargain(const SoldPack& than, const SinglePrices& prices) const {
    const int64_t worth = LeastWorth(prices), otherWorth = than.LeastWorth(prices);
    const bool holds = worth * than.price >= otherWorth * price;
    if (!isForMoney) return holds;
    const auto dollars = [](const SoldPack& pack) { return PriceInDollars(pack.price / kDiamondsPerYuan); };
    return holds && static_cast<double>(worth) * dollars(than) >= static_cast<double>(otherWorth) * dollars(*this);
  }
  // Goods of one kind, whose price this is.
  bool IsSoldOnlyHere() const {
    // Asks the plain shop prices and not the fixture's list. Once the fixture has added this
    // pack's own price there, that list would know the goods and the answer would change.
    return slots.size() == 1 && slots[0].size() == 1 && slots[0][0].AwardItem.size() == 1 &&
           SinglePrices::OfShops().Of(slots[0][0]) == 0;
  }
};

// A file's packs. Services write a price in several ways: in yuan, as a currency with its amount, and in words.
class PacksOfFile {
 public:
  // The walk runs in the constructor's body, after all members are set up, since Collect already
  // uses m_contents, m_lists and packs.
  PacksOfFile(const JsonValue& file, const std::map<int64_t, JsonValue>& contentsById) : m_contents(contentsById) {
    Collect(file, "", 0);
  }
  std::vector<SoldPack> packs;

 private:
  // Goes depth first and tries every value as a pack, plain numbers and strings too, so it relies
  // on missing keys reading as zero or empty. Most values end up without a price or contents and
  // are dropped.
  void Collect(const JsonValue& json, const std::string& name, int list) {
    // A value without a name of its own takes that of the nearest named value around it.
    const std::string ownName = NameOf(json).empty() ? name : NameOf(json);
    SoldPack pack = {.name = ownName, .list = {list, json["GoodType"].AsInt()}};
    ReadPrice(json, pack);
    ReadContents(json, pack);
    // Only diamonds and gold are kept. A price in another currency leaves the pack out altogether.
    const bool isForMoney = pack.currency == CURRENCY_DIAMOND || pack.currency == CURRENCY_GOLD;
    if (pack.price > 0 && isForMoney && !pack.slots.empty()) packs.push_back(std::move(pack));
    // Each array gets a fresh number and objects pass theirs on, so packs share a number only if
    // they stand in the same array. In [[a], [b]] the outer array is 1, a lies in 2 and b in 3; 0
    // means outside of any array.
    const int innerList = json.IsArray() ? ++m_lists : list;
    for (const JsonValue& item : json.Items()) Collect(item, ownName, innerList);
    for (const JsonMember& member : json.Members()) Collect(member.value, ownName, innerList);
  }

  static std::string NameOf(const JsonValue& json) {
    // The order is the precedence. The first key that holds a string wins even if that string is
    // empty, and Collect then keeps the outer name.
    for (const char* name : {"Name", "Title", "GiftName", "GoodName", "BootyName", "text"}) {
      if (json[name].IsString()) return json[name].AsString();
    }
    return "";
  }

  // Tries the ways of writing a price one after the other, and a later one that is present
  // overrides an earlier one.
  static void ReadPrice(const JsonValue& json, SoldPack& pack) {
    pack.isForMoney = json["GoodsID"].AsInt() != 0;
    pack.price = pack.isForMoney ? json["Price"].AsInt() * kDiamondsPerYuan : 0;
    for (const std::string what : {"Currency", "Money", "UnlockMoney"}) {
      // Reads CurrencyCnt, MoneyCnt or UnlockMoney; the last has no "Cnt" in its key, though its
      // type still stands under UnlockMoneyType.
      const int64_t amount = json[what == "UnlockMoney" ? what : what + "Cnt"].AsInt();
      if (amount == 0) continue;
      pack.price = amount;
      pack.currency = ParseEnum<CurrencyType>(json[what + "Type"].AsString()).value_or(CurrencyType{});
    }
    if (json["price"].AsString().empty()) return;
    const Price price = Rewards::AsPrice(Rewards::Parse(json["price"].AsString()));
    // Only a price of a single currency can be compared. One that asks for goods or for several
    // currencies leaves what was read before.
    if (price.goods.empty() && price.money.size() == 1) std::tie(pack.currency, pack.price) = *price.money.begin();
  }

  void ReadContents(const JsonValue& json, SoldPack& pack) const {
    for (const char* name : {"rewards", "BootyList", "BootyAwardList"}) {
      // Fixed contents are a slot with a single choice.
      if (json[name].IsString()) pack.slots.push_back({Rewards::Parse(json[name].AsString())});
    }
    for (const JsonValue& day : json["CfgList"].Items()) {
      // Each day is a slot of its own, so the days' worths add up.
      if (day["FuDaiBooty"].IsString()) pack.slots.push_back({Rewards::Parse(day["FuDaiBooty"].AsString())});
    }
    const auto elsewhere = m_contents.find(json["GoodsID"].AsInt());
    // Contents found by GoodsID go before those that stand beside the price. Each box becomes a
    // slot, and each entry of its BootyData one choice in it.
    for (const JsonValue& slot : (elsewhere != m_contents.end() ? elsewhere->second : json["ItemBoxList"]).Items()) {
      auto& choices = pack.slots.emplace_back();
      for (const JsonValue& content : slot["BootyData"].Items()) {
        choices.push_back(Rewards::Parse(content["BootyList"].AsString()));
      }
    }
  }

  // Borrowed from the caller and needed only while the constructor runs.
  const std::map<int64_t, JsonValue>& m_contents;
  int m_lists = 0;
};

struct Offers : testing::Test {
  Offers() {
    std::map<std::string, JsonValue> files;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(TestPaths::Content() + "/standin")) {
      if (entry.path().extension() != ".json") continue;
      const std::string path = std::filesystem::relative(entry.path(), TestPaths::Content());
      files[path] = ReadContent(path);
    }
    // Packs that are composed have their price in one file and their contents in another.
    std::map<int64_t, JsonValue> contentsById;
    for (const auto& [path, file] : files) {
      ForEachValue(file, [&](std::string_view, const JsonValue& json) {
        // A missing key counts as 0, so the larger one is the ID that is present: BagID 0 and
        // GoodID 7 give 7.
        const int64_t id = std::max(json["BagID"].AsInt(), json["GoodID"].AsInt());
        for (const char* name : {"ItemBoxList", "CardList"}) {
          if (json[name].IsArray()) contentsById[id] = json[name];
        }
      });
    }
    for (const auto& [path, file] : files) packs[path] = PacksOfFile(file, contentsById).packs;
    AddTables();
    // Runs after AddTables, so that goods sold only in a table's offers get a price as well.
    for (const auto& [path, packsOfFile] : packs) {
      for (const SoldPack& pack : packsOfFile) {
        if (pack.IsSoldOnlyHere()) prices.Add(Price::Money(pack.currency, pack.price), pack.slots[0][0]);
      }
    }
  }

  void AddTables() {
    // A fixed seed gives the same goods in every run.
    Dice dice(1);
    for (const auto& gift : Table<ResDef::XianYuanGiftConfig>()) {
      if (gift.MoneyCnt == 0) continue;
      // Without a name or a list, these gifts are exempt from the check for unique names and are
      // all compared with one another.
      packs["XianYuanGiftConfig"].push_back({.currency = CurrencyType{gift.MoneyType},
                                             .price = gift.MoneyCnt,
                                             .slots = {{Rewards::Roll(gift.BootyID, gift.MinLevel, dice)}}});
    }
    for (const auto& merchant : Table<ResDef::MysteriousLadyBossConfig>()) {
      for (const auto& offer : merchant.AttrItemData) {
        if (offer.GoodID == 0) continue;
        // Each event is a group of its own, and the goods' ID serves as list, so an offer is
        // compared only with others of the same goods.
        packs[Format("MysteriousLadyBossConfig {0}", merchant.LadyBossEventID)].push_back(
            {.list = {offer.GoodID, 0},
             .currency = CurrencyType{offer.CurrencyType},
             .price = offer.CurrencyNum,
             .slots = {{Rewards::Item(offer.GoodID, offer.GoodNum)}}});
      }
    }
  }

  // Declared first, so it is there before prices is set up and outlives the other members.
  Server server{ServedRole::Options()};
  std::map<std::string, std::vector<SoldPack>> packs;  // by file or table
  SinglePrices prices = SinglePrices::OfShops();       // and of what only one feature sells
};

TEST_F(Offers, APackIsCheaperThanItsGoodsAndADearerOneIsNoWorseABargain) {
  size_t count = 0;
  std::set<std::string> names;
  for (const auto& [path, packsOfFile] : packs) {
    for (const SoldPack& pack : packsOfFile) {
      // Their own price is how the list knows them, so they would be measured against themselves.
      if (pack.IsSoldOnlyHere()) continue;
      SCOPED_TRACE(Format("{0}, {1}", path, pack.name));
      ++count;
      const int64_t worth = pack.LeastWorth(prices);
      EXPECT_GE(worth, pack.price);
      EXPECT_TRUE(pack.name.empty() || names.insert(pack.name).second) << "another pack has this name";
      if (worth == pack.price) continue;  // a fund, whose days bring the rest
      for (const SoldPack& other : packsOfFile) {
        if (other.list != pack.list || other.currency != pack.currency || other.IsSoldOnlyHere()) continue;
        // Only strictly dearer packs are looked at, so each pair is checked once, from its cheaper
        // side.
        if (other.price <= pack.price) continue;
        EXPECT_TRUE(other.IsNoWorseABargain(pack, prices)) << other.name << " is dearer";
      }
    }
  }
  // Keeps the test from passing because hardly any packs were found.
  EXPECT_GT(count, 100u);
}

TEST_F(Offers, WhatABuyerChoosesAmongIsOfEqualWorth) {
  // If the poorest choice is worth 400, the best may be worth 500.
  constexpr double kMostTimes = 1.25;
  size_t count = 0;
  const auto expectEqual = [&](const std::string& place, const std::vector<RewardList>& choices) {
    const auto worthOf = [&](const RewardList& goods) { return prices.Of(goods); };
    const auto [least, most] = std::ranges::minmax(choices | std::views::transform(worthOf));
    EXPECT_LE(static_cast<double>(most), kMostTimes * static_cast<double>(least)) << place;
    // A single choice passes trivially, so it does not count as tested.
    count += choices.size() > 1;
  };
  for (const auto& [path, packsOfFile] : packs) {
    for (const SoldPack& pack : packsOfFile) {
      for (const auto& choices : pack.slots) expectEqual(Format("{0}, {1}", path, pack.name), choices);
    }
  }
  for (const ResDef::GoodsConfig& box : Table<ResDef::GoodsConfig>()) {
    if (box.Func.FuncValue != ResDef::GoodsFuncType::GOODS_FUNCTYPE_ITEM_PACKAGE) continue;
    std::vector<RewardList> choices;
    // Each row of the box's booty is one of the things to choose from.
    for (const auto* row :
         Table<ResDef::BootyConfig>().Where(&ResDef::BootyConfig::BootyID, box.Func.ArrFuncParam[0])) {
      choices.push_back(Rewards::Item(row->ItemID, row->ItemCnt));
    }
    expectEqual(box.Name, choices);
  }
  EXPECT_GT(count, 15u);
}

// Those that stand in the data, since the buyer pays a share of them.
TEST_F(Offers, APriceBeforeADiscountIsOneThatGoodsHave) {
  for (const ResDef::ShopConfig& row : Table<ResDef::ShopConfig>()) {
    // CurrencyNum is the price before the discount and pays for all ItemNum pieces, so it is
    // compared with the worth of that whole number.
    EXPECT_LE(row.CurrencyNum, prices.Of(Rewards::Item(row.ItemID, row.ItemNum), row.CurrencyType)) << row.ShopID;
    EXPECT_EQ(row.Discount != 0, row.DurationTime != 0) << row.ShopID << ": nobody ever pays its full price";
    EXPECT_TRUE(row.Discount == 0 || row.Weight != 0) << row.ShopID << ": each new day would bring the discount again";
  }
  const JsonValue pedlar = ReadContent("standin/shop/mysteryShop.json");
  for (const JsonValue& goods : pedlar["goods"].Items()) {
    const JsonValue& offer = goods["config"];
    // An unknown currency throws here and fails the test, instead of being compared as some other
    // one.
    const auto currency = ParseEnum<CurrencyType>(offer["CurrencyType"].AsString()).value();
    const RewardList items = Rewards::Item(offer["ItemID"].AsInt(), offer["ItemCnt"].AsInt());
    EXPECT_LE(offer["TotalPrice"].AsInt(), prices.Of(items, currency)) << offer["ItemName"].AsString();
  }
  // Held by value, since the document that it is taken from is a temporary.
  const JsonValue draws = ReadContent("standin/yongpan/peak.json")["prices"];
  const auto priceOf = [](const JsonValue& draw) {
    return Rewards::Parse(draw["price"].AsString()).AwardItem[0].AwardItemCnt;
  };
  for (const JsonValue& draw : draws.Items()) {
    // The discount is in tenths, and 10 stands for none. If the first entry costs 100, ten draws
    // at discount 9 must cost at least 900: 900 * 10 >= 9 * 10 * 100.
    EXPECT_GE(priceOf(draw) * 10, draw["discount"].AsInt(10) * draw["draws"].AsInt() * priceOf(draws[0]));
  }
}

}  // namespace
}  // namespace StandIn
