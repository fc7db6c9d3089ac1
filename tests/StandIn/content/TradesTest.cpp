// Nothing grows by being bought, drawn, opened, forged, taken apart and sold again.
#include <gmock/gmock.h>

#include <filesystem>

#include "GameProto/Params.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/ItemComposeConfig.h"
#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/ResDef/MenPaiRows.h"
#include "GameProto/ResDef/MysteriousLadyBossConfig.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/ResDef/ShopRows.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/ShopMessages.h"
#include "GameProto/rules/LingZhuWorth.h"
#include "QorProtoBase/Text.h"
#include "StandIn/content/ContentRows.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/Paths.h"

namespace StandIn {
namespace {

using namespace ResDef;

// One exchange: so much of a single item for average amounts of others, which is why counts may be
// fractions. Currencies stand here under their item ids, so that what one trade gives can be what
// another takes. GainOf divides by paidCount, which must therefore be above zero.
struct Trade {
  std::string name;
  int64_t paidItem;
  double paidCount;
  std::map<int64_t, double> gains;
};

int64_t ItemOf(const auto& currency) { return Table<CurrencyTypeConfig>().Get(currency)->ItemId; }

// Adds to what the map already holds, so several calls build up one sum. With a share of 0.1, a
// reward of 50 coins adds 5.
void Add(const RewardList& rewards, double share, std::map<int64_t, double>& gains) {
  for (const net::CSBootyAwardItem& item : rewards.AwardItem) {
    // Money in a reward is marked by its award type, and is entered under the item id that ItemOf
    // gives for prices. Under different ids, coins earned and coins paid would never meet, and no
    // round would close.
    const auto money = Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::BootyType, item.AwardItemType);
    gains[money.empty() ? item.AwardItemID : money.front()->ItemId] += share * item.AwardItemCnt;
  }
}

// What a booty gives on the average.
std::map<int64_t, double> AverageOf(int64_t bootyId) {
  // A fixed seed makes the average the same in each run. An item that comes in 100 of the 400
  // rolls, two at a time, is entered as 0.5.
  constexpr int kRolls = 400, kRoleLevel = 60;
  Dice dice(1);
  std::map<int64_t, double> gains;
  for (int i = 0; i < kRolls; ++i) Add(Rewards::Roll(bootyId, kRoleLevel, dice), 1.0 / kRolls, gains);
  return gains;
}

// A lottery of content/standin: where its cheapest price stands, for how many draws, and what is drawn. Who draws often
// also gets the boxes, the last of them after so many draws.
struct Lottery {
  // The file is given without its folder and ending. The price, pool and boxes are paths inside
  // it, as At reads them.
  const char *file, *price;
  int draws;
  const char* pool;
  // For lotteries without boxes: the path leads to a key their file doesn't have, and DrawOf then
  // counts on finding no items there.
  const char* boxes = "none";
  int drawsToLastBox = 1;
};

// Both tests of lotteries read this list, so a new lottery is checked once it has a line here.
// Rows that share a file and price differ in the pool, since each pool must hold by itself.
constexpr Lottery kLotteries[] = {
    {"wheel/wheels", "wheels.0.priceAtOnce", 10, "wheels.0.pool", "wheels.0.boxes", 80},
    {"wheel/wheels", "wheels.1.priceAtOnce", 10, "wheels.1.pool", "wheels.1.boxes", 80},
    {"baoku/treasury", "priceAtOnce", 10, "pool", "boxes", 100},
    {"fireworks/fireworks", "offers.3.price", 50, "pool", "stages", 120},
    {"yongpan/peak", "prices.2.price", 10, "layers.0"},
    {"yongpan/peak", "prices.2.price", 10, "layers.1"},
    {"yongpan/peak", "prices.2.price", 10, "layers.2"},
    {"yongpan/peak", "prices.2.price", 10, "layers.3"},
    {"yongpan/peak", "prices.2.price", 10, "layers.4"},
    {"yongpan/peak", "prices.2.price", 10, "layers.5"},
};

// Follows a path step by step: "wheels.0.pool" takes the key wheels, its first element, then the
// key pool. The result is a reference into the given value, which must outlive it.
const JsonValue& At(const JsonValue& json, std::string_view path) {
  const JsonValue* value = &json;
  for (const std::string& step : Split(path, '.')) {
    // A step that is a number is taken as an index, so a key made of digits can't be reached this
    // way.
    const auto index = ParseNumber<size_t>(step);
    value = index ? &(*value)[*index] : &(*value)[step];
  }
  return *value;
}

Trade DrawOf(const Lottery& lottery) {
  const JsonValue data = ReadContent(Format("standin/{0}.json", lottery.file));
  std::map<int64_t, double> price, gains;
  // The price is brought down to a single draw: 1000 for ten draws counts as 100.
  Add(Rewards::Parse(At(data, lottery.price).AsString()), 1.0 / lottery.draws, price);
  const auto prizes = At(data, lottery.pool)["prizes"].Items();
  // The weights are summed first, because a prize's chance is its part of the total: weights of 1
  // and 3 give 0.25 and 0.75.
  double weights = 0;
  for (const JsonValue& prize : prizes) weights += prize["weight"].AsDouble();
  for (const JsonValue& prize : prizes) {
    Add(Rewards::Parse(prize["rewards"].AsString()), prize["weight"].AsDouble() / weights, gains);
  }
  // All boxes together are earned once in drawsToLastBox draws, so with 80 draws each box adds an
  // eightieth of its rewards to a draw.
  for (const JsonValue& box : At(data, lottery.boxes).Items()) {
    Add(Rewards::Parse(box["rewards"].AsString()), 1.0 / lottery.drawsToLastBox, gains);
  }
  // A trade has room for one paid item, and the first entry is taken. The price must therefore
  // name exactly one.
  return {Format("{0}, {1}", lottery.file, lottery.pool), price.begin()->first, price.begin()->second, gains};
}

const DataFile<std::vector<net::CSQuickBuyConfigEntry>> kQuickBuyPrices("*/quickBuy");

void AddShops(std::vector<Trade>& trades) {
  // Leaves out rows without a currency or a price. They take nothing, and GainOf couldn't divide
  // by what they cost.
  const auto buy = [&](std::string name, const auto& currency, double price, std::map<int64_t, double> gains) {
    if (currency != 0 && price > 0) trades.push_back({std::move(name), ItemOf(currency), price, std::move(gains)});
  };
  for (const ShopConfig& row : Table<ShopConfig>()) {
    // The discount is in tenths of the price, and 0 means none: 200 at a discount of 8 costs 160,
    // at 0 it stays 200.
    const double tenths = row.Discount != 0 ? row.Discount : 10;
    buy(Format("ShopConfig {0}", row.ShopID), row.CurrencyType, row.CurrencyNum * tenths / 10,
        {{row.ItemID, row.ItemNum}});
  }
  for (const ShopGoldConfig& row : Table<ShopGoldConfig>()) {
    buy(Format("ShopGoldConfig {0}", row.GoldID), row.CurrencyType, row.CurrencyNum, {{row.ItemID, row.ItemCount}});
  }
  for (const ExchangeShopItemConfig& row : Table<ExchangeShopItemConfig>()) {
    buy(Format("ExchangeShopItemConfig {0}", row.ShopItemNO), row.CurrencyType, row.CurrencyCount,
        {{row.ItemID, row.ItemCount}});
  }
  for (const BuyBoxConfig& row : Table<BuyBoxConfig>()) {
    // What such a box holds is left to chance, so its average stands for it.
    buy(Format("BuyBoxConfig {0}", row.BoxID), row.CurrencyType, row.CurrencyNum, AverageOf(row.BootyID));
  }
  for (const net::CSQuickBuyConfigEntry& row : *kQuickBuyPrices) {
    buy(Format("quickBuy {0}", row.ItemID), row.CurrencyType, row.CurrencyNum, {{row.ItemID, 1}});
  }
  for (const MysteriousLadyBossConfig& merchant : Table<MysteriousLadyBossConfig>()) {
    // Each of a merchant's goods is a trade of its own, though they share the name of the event in
    // messages.
    for (const ItemAttributeData& goods : merchant.AttrItemData) {
      buy(Format("MysteriousLadyBossConfig {0}", merchant.LadyBossEventID), goods.CurrencyType, goods.CurrencyNum,
          {{goods.GoodID, goods.GoodNum}});
    }
  }
  for (const MenPaiDonateConfig& row : Table<MenPaiDonateConfig>()) {
    // A donation buys the sect's own currency, which other trades may take in turn.
    buy("donating, " + row.DonateName, row.MoneyType, row.MoneyCnt,
        {{ItemOf(CurrencyType::CURRENCY_MENPAI_GONGXIAN), row.AddGongXian}});
  }
}

// The price of an activity's offer: in words, or as a currency with its amount.
std::map<int64_t, double> PriceOf(const JsonValue& offer) {
  // Stays empty if the offer has no price in either form, and AddActivities takes that as nothing
  // for sale.
  std::map<int64_t, double> price;
  Add(Rewards::Parse(offer["price"].AsString()), 1, price);
  // Stands for two pairs of keys: CurrencyType with CurrencyCnt, and MoneyType with MoneyCnt. A
  // pair whose currency can't be parsed, or whose amount isn't above zero, is passed over.
  for (const std::string what : {"Currency", "Money"}) {
    const auto currency = ParseEnum<CurrencyType>(offer[what + "Type"].AsString());
    if (currency && offer[what + "Cnt"].AsInt() > 0) price[ItemOf(*currency)] = offer[what + "Cnt"].AsDouble();
  }
  return price;
}

// What they sell, and what they take in exchange.
void AddActivities(std::vector<Trade>& trades) {
  // No list of activities is needed: wherever a value in a file has both a price and goods under
  // one of three keys, it becomes a trade. A value with goods under two of the keys becomes two.
  for (const auto& entry : std::filesystem::recursive_directory_iterator(TestPaths::Content() + "/standin")) {
    if (entry.path().extension() != ".json") continue;
    const std::string path = std::filesystem::relative(entry.path(), TestPaths::Content());
    ForEachValue(ReadContent(path), [&](std::string_view, const JsonValue& value) {
      for (const char* goods : {"rewards", "BootyList", "BootyAwardList"}) {
        const auto price = PriceOf(value);
        // Most values in a file are no offers and end here. Behind this line the price has an
        // entry, which the use of begin() below requires.
        if (price.empty() || value[goods].AsString().empty()) continue;
        std::map<int64_t, double> gains;
        Add(Rewards::Parse(value[goods].AsString()), 1, gains);
        trades.push_back({path + ", " + value[goods].AsString(), price.begin()->first, price.begin()->second, gains});
      }
    });
  }
  // This shop keeps its price under TotalPrice, which PriceOf doesn't read, so it is added
  // separately.
  const JsonValue mystery = ReadContent("standin/shop/mysteryShop.json");
  // Buyers may wait for the best discount, so the lowest one counts for all goods: 200 at 50
  // percent is entered as 100. Without any discounts the full price stays.
  double lowestPercent = 100;
  for (const JsonValue& one : mystery["discounts"].Items()) {
    lowestPercent = std::min(lowestPercent, one["discount"].AsDouble());
  }
  for (const JsonValue& goods : mystery["goods"].Items()) {
    const JsonValue& offer = goods["config"];
    trades.push_back({"mysteryShop, " + offer["ItemName"].AsString(),
                      ItemOf(ParseEnum<CurrencyType>(offer["CurrencyType"].AsString()).value()),
                      offer["TotalPrice"].AsDouble() * lowestPercent / 100,
                      {{offer["ItemID"].AsInt(), offer["ItemCnt"].AsDouble()}}});
  }
}

// Diamonds that are spent on anything bring tickets too, and each ticket has its share of a treasure.
void AddSnatching(std::vector<Trade>& trades) {
  const JsonValue hall = ReadContent("standin/snatch/hall.json");
  const int64_t diamond = ItemOf(CurrencyType::CURRENCY_DIAMOND);
  const int64_t ticket = ItemOf(CurrencyType::CURRENCY_DUOBAO_TICKET);
  // Tickets go to the trades that are already in the list, so this function must be called after
  // those that add purchases for diamonds. At 100 diamonds a ticket, a trade for 300 gains 3
  // tickets.
  for (Trade& trade : trades) {
    if (trade.paidItem == diamond) trade.gains[ticket] += trade.paidCount / hall["diamondsPerTicket"].AsDouble();
  }
  for (const JsonValue& lane : hall["lanes"].Items()) {
    for (const JsonValue& cell : lane["cells"].Items()) {
      // A treasure is entered as if one buyer took all its tickets and so surely won it. GainOf
      // then divides by their number, which gives one ticket its fair share of the rewards and
      // points.
      std::map<int64_t, double> treasure = {{ItemOf(CurrencyType::CURRENCY_DUOBAO_POINT),
                                             hall["pointsPerTicket"].AsDouble() * cell["tickets"].AsDouble()}};
      Add(Rewards::Parse(cell["rewards"].AsString()), 1, treasure);
      trades.push_back({"snatching " + cell["rewards"].AsString(), ticket, cell["tickets"].AsDouble(), treasure});
    }
  }
}

// Here goods are what is paid, and so the way back from goods to money is opened.
void AddUsesOfGoods(std::vector<Trade>& trades) {
  const auto give = [&](const char* how, const GoodsConfig& goods, std::map<int64_t, double> gains) {
    trades.push_back({how + goods.Name, goods.ItemID, 1, std::move(gains)});
  };
  // The factor 1.0 makes the count a double, as braces don't convert an integer variable to one by
  // themselves.
  for (const ItemComposeConfig& row : Table<ItemComposeConfig>()) {
    trades.push_back(
        {Format("ItemComposeConfig {0}", row.SrcItemID), row.SrcItemID, 1.0 * row.SrcItemCount, {{row.DstItemID, 1}}});
  }
  // Goods may be sold, taken apart and opened, and get a trade for each way they allow. Those who
  // search the trades pick the best of them.
  for (const GoodsConfig& row : Table<GoodsConfig>()) {
    if (row.CanSell) give("selling ", row, {{ItemOf(CurrencyType::CURRENCY_GOLD), row.SellGold}});
    if (row.DecomposeMoneyCnt > 0) give("decomposing ", row, {{ItemOf(row.DecomposeMoneyType), row.DecomposeMoneyCnt}});
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY == row.Func.FuncValue)
      give("opening ", row, AverageOf(row.Func.ArrFuncParam[0]));
  }
}

// Tickets are left out as well; a test that wants them calls AddSnatching once its list is
// complete.
std::vector<Trade> TradesWithoutLotteries() {
  std::vector<Trade> trades;
  AddShops(trades);
  AddActivities(trades);
  AddUsesOfGoods(trades);
  return trades;
}

// How many times the tests go over all trades. Each pass can carry a worth at least one trade
// further, so chains of up to ten trades are found whatever order the list has.
constexpr int kLongestRound = 10;

// What a trade brings for one of what it takes, if each gain is worth so much.
double GainOf(const Trade& trade, const std::map<int64_t, double>& worth) {
  // Items without a known worth count as 0. A trade that takes 2 and gives 3 pieces worth 0.5 each
  // brings 0.75.
  double gain = 0;
  for (const auto& [itemId, count] : trade.gains) gain += count * ValueOr(worth, itemId, 0);
  return gain / trade.paidCount;
}

// Each test gets a server of its own.
struct Trades : testing::Test {
  Server server{ServedRole::Options()};
};

// Looks just at what comes back in the item that was paid: 40 out of a price of 100 is 0.4 and
// passes. What the other prizes could be sold for is left to the next test.
TEST_F(Trades, ALotteryGivesBackLittleOfWhatItTakes) {
  constexpr double kMost = 0.6;
  for (const Lottery& lottery : kLotteries) {
    // The copy isn't const because operator[] enters a 0 when the paid item is not among the
    // prizes.
    Trade draw = DrawOf(lottery);
    EXPECT_LT(draw.gains[draw.paidItem] / draw.paidCount, kMost) << draw.name;
  }
}

// One coin, spent and sold in whatever way pays best, must not become more than one.
TEST_F(Trades, NoRoundOfTradesEndsWithMoreThanItBegan) {
  std::vector<Trade> trades = TradesWithoutLotteries();
  // Lotteries must be in the list before AddSnatching, or draws paid with diamonds would bring no
  // tickets.
  for (const Lottery& lottery : kLotteries) trades.push_back(DrawOf(lottery));
  AddSnatching(trades);
  EXPECT_GT(trades.size(), 100u);
  for (const CurrencyTypeConfig& currency : Table<CurrencyTypeConfig>()) {
    // Worth tells how much of the starting currency one piece of an item can be turned into at
    // best. At first only the currency itself has any.
    std::map<int64_t, double> worth = {{currency.ItemId, 1}};
    for (int step = 0; step < kLongestRound; ++step) {
      // Worth spreads backwards, from what a trade gives to what it takes. If a box sells for 60
      // gold, it is worth 60; if 2 diamonds buy that box, a diamond is worth 30. Should 100 gold
      // then buy 4 diamonds, gold would be worth 1.2, and the test fails.
      for (const Trade& trade : trades) {
        worth[trade.paidItem] = std::max(worth[trade.paidItem], GainOf(trade, worth));
        // The margin is for rounding. The first growth ends the test, because in further passes it
        // would multiply and put the blame on trades that have no part in it.
        ASSERT_LT(worth[currency.ItemId], 1.001) << currency.CurrencyName << " grows by " << trade.name;
      }
    }
  }
}

// A piece of the furnace's silver is worth a diamond, or fifty coppers.
TEST_F(Trades, NothingMeltsToMoreSilverThanItsPriceIsWorth) {
  // Lotteries and tickets stay out of this comparison.
  const std::vector<Trade> trades = TradesWithoutLotteries();
  const int64_t silver = ItemOf(CurrencyType::CURRENCY_SUIJIAOYIN);
  const std::map<int64_t, double> silverPerCoin = {{ItemOf(CurrencyType::CURRENCY_DIAMOND), 1},
                                                   {ItemOf(CurrencyType::CURRENCY_GOLD), 1.0 / 50}};
  std::map<int64_t, double> worth = {{silver, 1}};
  for (int step = 0; step < kLongestRound; ++step) {
    for (const Trade& trade : trades) {
      // Silver keeps its worth of 1, and coins get none. A way that leads through coins thus adds
      // nothing here, and goods are measured by the silver they melt to without being sold for
      // coins first.
      if (trade.paidItem == silver || silverPerCoin.contains(trade.paidItem)) continue;
      worth[trade.paidItem] = std::max(worth[trade.paidItem], GainOf(trade, worth));
    }
  }
  // Now that goods have their worth in silver, each purchase for coins is compared with its price.
  // Goods for 100 gold may melt to 2 pieces, as 0.02 for a coin is just the fiftieth allowed; 3
  // would be half too many.
  for (const Trade& trade : trades) {
    if (!silverPerCoin.contains(trade.paidItem)) continue;
    EXPECT_LT(GainOf(trade, worth) / silverPerCoin.at(trade.paidItem), 1.001) << trade.name;
  }
}

// Also what comes back of the steps' price counts, since a piece may be found just below the step.
template <class Reforging, class Levelling>
void ExpectNoGainFromForging(FuncIdDef returnRate) {
  // Serves two kinds of equipment, whose tables must use the same field names. The first row has
  // nothing before it to be compared with.
  const Reforging* last = nullptr;
  for (const Reforging& next : Table<Reforging>()) {
    // Compares neighbours in the order of the table, so the steps of a rank must stand there one
    // after another, from low to high. The first step of a new rank isn't measured against the
    // last of the one before.
    if (last != nullptr && last->EquipPinJie == next.EquipPinJie) {
      // If a piece melts to 100, the step costs 50 and four fifths of that come back, the reforged
      // piece may melt to 110 at most: 110 and the 40 returned make up the 150 put in.
      EXPECT_LE(next.DecomposeMoneyNum + Param(returnRate) * last->MoneyNum, last->DecomposeMoneyNum + last->MoneyNum)
          << Format("reforged to {0}/{1}/{2}", next.EquipPinJie, next.Quality, next.Prefix);
    }
    last = &next;
  }
  // No part of the price comes back separately here, so a level may add to the melting value at
  // most what it costs. The highest level has no next one and is passed over.
  for (const Levelling& level : Table<Levelling>()) {
    const Levelling* next = Table<Levelling>().Find(level.Level + 1);
    if (next == nullptr) continue;
    EXPECT_LE(next->DecomposeMoneyNum, level.DecomposeMoneyNum + level.MoneyNum) << "raised to " << next->Level;
  }
}

// Applies one rule to equipment, pets and beads: what the next step returns may not exceed the
// return before it plus the price of the step.
TEST_F(Trades, WhatIsRaisedAndTakenApartGivesNoMoreThanItTook) {
  ExpectNoGainFromForging<EquipReforgeConfig, EquipUpLevelConfig>(FuncIdDef::EquipReforgeQiHunBackRate);
  ExpectNoGainFromForging<LongHunEquipReforgeConfig, LongHunEquipUpLevelConfig>(
      FuncIdDef::LongHunEquipReforgeQiHunBackRate);

  // A pet is fed to another one.
  const auto grades = Table<PetComposeConfig>().All();
  // Starts at the second grade, since each is compared with the one before it. Scores take the
  // place of money, and the part that swallowing gives back is counted as in reforging.
  for (size_t i = 1; i < grades.size(); ++i) {
    const PetComposeConfig& last = grades[i - 1];
    EXPECT_LE(grades[i].ProvideScore + Param(FuncIdDef::PetSwallowRate) * last.QualityUpNeedScore,
              last.ProvideScore + last.QualityUpNeedScore)
        << Format("a pet fed to {0}/{1}", grades[i].Quality, grades[i].Prefix);
  }

  for (const LingZhuQuaRatioConfig& quality : Table<LingZhuQuaRatioConfig>()) {
    net::CSLingZhuEntry bead = {.LingZhuType = quality.LingZhuType, .Level = 1, .Quality = quality.Quality};
    // Raises the bead one level at a time, until the table has no row for the next.
    while (Table<LingZhuLevelConfig>().Find(bead.LingZhuType, bead.Level + 1) != nullptr) {
      // Must be read before the level goes up: both the old return and the price of the step
      // belong to the lower level.
      const LingZhuWorth last = LingZhuWorth::Of(bead);
      ++bead.Level;
      EXPECT_LE(LingZhuWorth::Of(bead).decomposeReturn, last.decomposeReturn + last.levelUpPrice)
          << Format("bead {0}/{1} at level {2}", bead.LingZhuType, bead.Quality, bead.Level);
    }
  }
}

}  // namespace
}  // namespace StandIn
