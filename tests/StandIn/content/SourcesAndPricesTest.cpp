// Where things come from and what they cost: booties, the texts that name a source, and trades.
#include <gmock/gmock.h>

#include <filesystem>
#include <regex>
#include <set>

#include "GameProto/Params.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/CurrencyTypeConfig.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/FiveElemRows.h"
#include "GameProto/ResDef/FuncIdDef.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/GoodsTypeDefine.h"
#include "GameProto/ResDef/ItemComposeConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/ResDef/MonsterCfg.h"
#include "GameProto/ResDef/PetRows.h"
#include "GameProto/ResDef/PlayerExpConfig.h"
#include "GameProto/ResDef/ShopRows.h"
#include "GameProto/ResDef/SpiritRows.h"
#include "GameProto/ResDef/SummonRows.h"
#include "GameProto/ResDef/TextConfig.h"
#include "GameProto/ResDef/TianGongRows.h"
#include "GameProto/ResDef/WuXueActiveType.h"
#include "GameProto/ResDef/WuXueRows.h"
#include "GameProto/ResDef/XianYuanRankConfig.h"
#include "GameProto/codec/Catalog.h"
#include "GameProto/net/BianShenMessages.h"
#include "GameProto/net/FaBaoMessages.h"
#include "GameProto/net/LingQiMessages.h"
#include "GameProto/net/ShopMessages.h"
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "GameProto/rules/LingZhuWorth.h"
#include "QorProtoBase/Text.h"
#include "StandIn/content/ContentRows.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/Paths.h"

namespace StandIn {
namespace {

using namespace ResDef;

// These tests check the game's tables and content files against each other: that booties yield
// something, that texts name true sources and odds, and that no chain of trades creates wealth.
// Booties are examined in two ways, by walking their rows, as GoodsIn and OddsOf do, or by rolling
// them many times with a fixed seed, as AverageOf and PercentWith do. Ways of turning one thing
// into others are brought into the common form of a Trade, in which money goes by the ID of its
// item, so that goods and currencies can be followed through the same maps. Unless a level is
// given, a role of level kLevel is assumed.
constexpr int kLevel = 60;

// Goes by the column's name alone: BootyID and GuaJiItemBooty count since they contain "Booty",
// AwardID counts by the list, and BootyType does not count.
bool NamesABooty(std::string_view column) {
  const std::set<std::string_view> notIds = {"BootyType", "BootyRatio"};
  const std::set<std::string_view> otherNames = {"AwardID", "FirstAwardID", "RewardID"};
  return (column.find("Booty") != column.npos && !notIds.contains(column)) || otherNames.contains(column);
}

// For a role of that level; also what lies in the boxes in it.
std::set<uint32_t> GoodsIn(int64_t bootyId, int level = kLevel) {
  std::set<uint32_t> found;
  for (const BootyConfig* row : Table<BootyConfig>().Where(&BootyConfig::BootyID, bootyId)) {
    // Only the lower bound matters here; OddsOf also looks at MaxLevel.
    if (level < row->MinLevel) continue;
    // Such a row names a type, not goods, so the item's ID is looked up by the type and the row's
    // first parameter.
    if (BootyItemType::BOOTY_ITEM_TYPE_LINGZHU == row->ItemType) {
      found.insert(Table<LingZhuTypeConfig>().Get(row->ItemID, row->ItemParam[0])->ItemID);
    }
    if (BootyItemType::BOOTY_ITEM_TYPE_QIHUN == row->ItemType) {
      found.insert(Table<QiHunConfig>().Get(row->ItemID)->QiHunItemID);
    }
    // The two kinds above are done by now and leave here too. What follows reads ItemID as the ID
    // of goods, which holds for this type alone.
    if (BootyItemType::BOOTY_ITEM_TYPE_GOODS != row->ItemType) continue;
    const GoodsConfig& goods = *Table<GoodsConfig>().Get(row->ItemID);
    found.insert(goods.ItemID);
    // Opens boxes within boxes at the same level. No box may lead back to itself, or this would
    // not end.
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY == goods.Func.FuncValue)
      found.merge(GoodsIn(goods.Func.ArrFuncParam[0], level));
  }
  return found;
}

// One way to turn paidCount of an item into gains, which are counted by item ID. Counts are
// fractions because they may be averages, and paidCount must not be 0, as the tests divide by it.
struct Trade {
  std::string name;
  int64_t paidItem;
  double paidCount;
  std::map<int64_t, double> gains;
};

// Gives the item that stands for a currency, the key under which trades count it.
int64_t ItemOf(const auto& currency) { return Table<CurrencyTypeConfig>().Get(currency)->ItemId; }

// Adds to what gains already holds, weighted by share: 300 pieces at a share of 0.01 add 3.
void Add(const RewardList& rewards, double share, std::map<int64_t, double>& gains) {
  for (const net::CSBootyAwardItem& item : rewards.AwardItem) {
    // Money in a reward is known by its type and not by an item ID, so it is translated into the
    // currency's item. Otherwise the same money would stand under two keys.
    const auto money = Table<CurrencyTypeConfig>().Where(&CurrencyTypeConfig::BootyType, item.AwardItemType);
    gains[money.empty() ? item.AwardItemID : money.front()->ItemId] += share * item.AwardItemCnt;
  }
}

// What a booty gives on the average.
std::map<int64_t, double> AverageOf(int64_t bootyId) {
  // An estimate, the same in each run because of the fixed seed. Goods that come five at a time in
  // 20 of the 400 rolls average 100 / 400 = 0.25.
  constexpr int kRolls = 400;
  Dice dice(1);
  std::map<int64_t, double> gains;
  for (int i = 0; i < kRolls; ++i) Add(Rewards::Roll(bootyId, kLevel, dice), 1.0 / kRolls, gains);
  return gains;
}

// How often in a hundred times a booty holds these goods.
double PercentWith(uint32_t itemId, int64_t bootyId) {
  // Far more rolls than for an average, since the limits checked with it go down to two percent,
  // which is about 400 hits here.
  constexpr int kRolls = 20'000;
  Dice dice(1);
  int count = 0;
  for (int i = 0; i < kRolls; ++i) {
    const RewardList rewards = Rewards::Roll(bootyId, kLevel, dice);
    // A roll counts once, however many of the goods it holds.
    count += FindIn(rewards.AwardItem, &net::CSBootyAwardItem::AwardItemID, itemId) != nullptr;
  }
  return 100.0 * count / kRolls;
}

// A lottery of content/standin: where its cheapest price stands, for how many draws, and what is drawn. Who draws often
// also gets the boxes, the last of them after so many draws.
struct Lottery {
  // The price, the pool and the boxes are paths within the file, in the form that At reads.
  const char *file, *price;
  int draws;
  const char* pool;
  // A key that the files are not expected to have, so DrawOf finds no boxes to add.
  const char* boxes = "none";
  // Divides the boxes' worth in DrawOf, so it must not be 0 even where there are no boxes.
  int drawsToLastBox = 1;
};

// Each layer has a pool of its own and is therefore a lottery of its own, though all of them share
// one price.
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

// Follows steps parted by dots, where a number is an index and anything else a key:
// "wheels.0.pool" takes wheels, its first item and that one's pool. The result refers into json,
// which must outlive it.
const JsonValue& At(const JsonValue& json, std::string_view path) {
  const JsonValue* value = &json;
  for (const std::string& step : Split(path, '.')) {
    const auto index = ParseNumber<size_t>(step);
    value = index ? &(*value)[*index] : &(*value)[step];
  }
  return *value;
}

// Turns a lottery into the trade of one average draw.
Trade DrawOf(const Lottery& lottery) {
  const JsonValue data = ReadContent(Format("standin/{0}.json", lottery.file));
  std::map<int64_t, double> price, gains;
  // The price pays for several draws at once: 500 for 50 draws makes 10 for each.
  Add(Rewards::Parse(At(data, lottery.price).AsString()), 1.0 / lottery.draws, price);
  const auto prizes = At(data, lottery.pool)["prizes"].Items();
  double weights = 0;
  // The weights need not add up to any fixed number, so their sum has to be known before a prize's
  // share is. A weight of 5 out of 200 gives 0.025 of the prize.
  for (const JsonValue& prize : prizes) weights += prize["weight"].AsDouble();
  for (const JsonValue& prize : prizes) {
    Add(Rewards::Parse(prize["rewards"].AsString()), prize["weight"].AsDouble() / weights, gains);
  }
  for (const JsonValue& box : At(data, lottery.boxes).Items()) {
    // Whoever reaches the last box has got them all, so each draw earns an equal part of every
    // box, such as 1/80.
    Add(Rewards::Parse(box["rewards"].AsString()), 1.0 / lottery.drawsToLastBox, gains);
  }
  // A trade has one paid item, so only the first entry of the price is taken, and the price must
  // name at least one thing.
  return {Format("{0}, {1}", lottery.file, lottery.pool), price.begin()->first, price.begin()->second, gains};
}

const DataFile<std::vector<net::CSQuickBuyConfigEntry>> kQuickBuyPrices("*/quickBuy");

// Lists shops, lotteries, activities, composing, selling, decomposing and the opening of boxes as
// trades, for the search for a profitable round.
std::vector<Trade> AllTrades() {
  std::vector<Trade> trades;
  const auto buy = [&](std::string name, const auto& currency, double price, std::map<int64_t, double> gains) {
    // Rows without a currency or a price are left out, as a price of 0 would later be a divisor.
    if (currency != 0 && price > 0) trades.push_back({std::move(name), ItemOf(currency), price, std::move(gains)});
  };
  const auto give = [&](const char* how, const GoodsConfig& goods, std::map<int64_t, double> gains) {
    // What is paid is one piece of the goods themselves.
    trades.push_back({how + goods.Name, goods.ItemID, 1, std::move(gains)});
  };
  for (const ShopConfig& row : Table<ShopConfig>()) {
    // A discount is in tenths of the price, and 0 means none: 8 on a price of 100 makes 80. The
    // round must be judged by the lowest price that a buyer can pay.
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
    buy(Format("BuyBoxConfig {0}", row.BoxID), row.CurrencyType, row.CurrencyNum, AverageOf(row.BootyID));
  }
  for (const net::CSQuickBuyConfigEntry& row : *kQuickBuyPrices) {
    buy(Format("quickBuy {0}", row.ItemID), row.CurrencyType, row.CurrencyNum, {{row.ItemID, 1}});
  }
  for (const Lottery& lottery : kLotteries) trades.push_back(DrawOf(lottery));
  // What activities sell, and what they take in exchange.
  for (const auto& entry : std::filesystem::recursive_directory_iterator(TestPaths::Content() + "/standin")) {
    if (entry.path().extension() != ".json") continue;
    const std::string path = std::filesystem::relative(entry.path(), TestPaths::Content());
    ForEachValue(ReadContent(path), [&](std::string_view, const JsonValue& value) {
      // Anything with both a price and rewards in words counts as an offer, wherever it stands in
      // the file.
      if (value["price"].AsString().empty() || value["rewards"].AsString().empty()) return;
      std::map<int64_t, double> price, gains;
      Add(Rewards::Parse(value["price"].AsString()), 1, price);
      Add(Rewards::Parse(value["rewards"].AsString()), 1, gains);
      trades.push_back({path + ", " + value["price"].AsString(), price.begin()->first, price.begin()->second, gains});
    });
  }
  for (const ItemComposeConfig& row : Table<ItemComposeConfig>()) {
    // Multiplying by 1.0 makes the count a double, which the braces demand, as they allow no
    // narrowing.
    trades.push_back(
        {Format("ItemComposeConfig {0}", row.SrcItemID), row.SrcItemID, 1.0 * row.SrcItemCount, {{row.DstItemID, 1}}});
  }
  for (const GoodsConfig& row : Table<GoodsConfig>()) {
    if (row.CanSell) give("selling ", row, {{ItemOf(CurrencyType::CURRENCY_GOLD), row.SellGold}});
    if (row.DecomposeMoneyCnt > 0) give("decomposing ", row, {{ItemOf(row.DecomposeMoneyType), row.DecomposeMoneyCnt}});
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY == row.Func.FuncValue)
      give("opening ", row, AverageOf(row.Func.ArrFuncParam[0]));
  }
  return trades;
}

// Each test gets a server of its own, which lives as long as the test does.
struct SourcesAndPrices : testing::Test {
  Server server{ServedRole::Options()};
};

TEST_F(SourcesAndPrices, EachBootyThatATableNamesYieldsSomething) {
  constexpr int kTries = 3000;
  // The rows of these tables describe booties themselves, so their columns do not count as uses of
  // one.
  const std::set<std::string_view> ownTables = {"BootyConfig", "EquipBootyConfig", "LongHunEquipBootyConfig"};
  std::map<int32_t, std::string> booties;
  for (const RecordType* table : Catalog::ClientTables()) {
    const auto names = [](const RecordField& field) { return NamesABooty(field.name); };
    if (ownTables.contains(table->name) || std::ranges::none_of(table->fields, names)) continue;
    for (const ContentRow& row : ContentRowsOf(*table)) {
      ForEachValue(row.fields, [&](std::string_view column, const JsonValue& value) {
        // An ID of 0 means no booty. The first row that names a booty is kept as its place for the
        // failure message.
        if (NamesABooty(column) && value.AsInt() != 0) booties.try_emplace(value.AsInt(), row.place);
      });
    }
  }
  // Boxes hold their booty in a general parameter, whose column has no telling name, so the search
  // above would miss them.
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY == goods.Func.FuncValue) {
      booties.try_emplace(goods.Func.ArrFuncParam[0], goods.Name);
    }
  }
  EXPECT_GT(booties.size(), 100u);
  Dice dice(1);
  for (const auto& [bootyId, place] : booties) {
    // Tells a booty that does not exist from one whose rows never yield anything, which is tested
    // below.
    if (Table<BootyConfig>().Where(&BootyConfig::BootyID, bootyId).empty()) {
      ADD_FAILURE() << place << ": there is no booty " << bootyId;
      continue;
    }
    bool isEmpty = true;
    // One roll may rightly be empty when the chances are small, so only a booty that stays empty
    // through all tries fails. The first goods end the loop.
    for (int i = 0; i < kTries && isEmpty; ++i) isEmpty = Rewards::Roll(bootyId, kLevel, dice).AwardItem.empty();
    EXPECT_FALSE(isEmpty) << place << ": booty " << bootyId;
  }
}

// What the text of some goods says about where they are found.
class SourceText {
 public:
  // Reads the number before "级后", "after level". NumberIn uses m_goods, so m_goods must stay
  // declared before m_firstLevel. The goods are held by reference and must outlive this object.
  explicit SourceText(const GoodsConfig& goods) : m_goods(goods), m_firstLevel(NumberIn("([0-9]+)级后")) {}

  void ExpectBosses(const std::set<uint32_t>& goodsOfBosses) const {
    // "On bosses" or "bosses of each chapter". It is enough that any one boss has the goods.
    if (Says("首领身上") || Says("各章首领")) {
      EXPECT_TRUE(goodsOfBosses.contains(m_goods.ItemID));
    }
  }

  void ExpectLevel() const {
    const int level = NumberIn("(?:达到|升至)([0-9]+)级");
    if (level > 0) {
      // The award for reaching a level stands in the row of the level before it, so a text about
      // level 30 is checked against row 29.
      EXPECT_TRUE(GoodsIn(Table<PlayerExpConfig>().Get(level - 1)->BootyAward).contains(m_goods.ItemID));
    }
  }

  // Some names end like others, so the longest ones come first.
  void ExpectBoxes(const std::vector<const GoodsConfig*>& boxes) const {
    // A copy, because each box is cut out once it has been dealt with. Otherwise a shorter name
    // would be found again inside a longer one that was meant. This needs the caller to sort the
    // boxes by length.
    std::string text = m_goods.GetDesc;
    for (const GoodsConfig* box : boxes) {
      if (Contains(text, box->Name)) ExpectIn(box->Func.ArrFuncParam[0], box->Name);
      text = ReplaceAll(text, box->Name, "");
    }
  }

  void ExpectChapters() const {
    for (const ChapterConfig& chapter : Table<ChapterConfig>()) {
      // Only normal chapters with a booty are sources of this kind.
      if (ChapterType::CHAPTER_TYPE_NORMAL != chapter.ChapterType || chapter.BootyID == 0) continue;
      if (Names(chapter)) ExpectIn(chapter.BootyID, chapter.Name);
      // The word for idling names no chapter, so the goods must be in the idle booty of each
      // normal chapter that has one, whether or not the text names that chapter.
      if (Says("挂机") && chapter.GuaJiItemBooty != 0) ExpectIn(chapter.GuaJiItemBooty, "idle hours");
    }
  }

 private:
  bool Says(std::string_view words) const { return Contains(m_goods.GetDesc, words); }

  // 0 without such words.
  int NumberIn(const char* words) const {
    // Takes the first match only, and the pattern must have a group around the number.
    std::smatch found;
    return std::regex_search(m_goods.GetDesc, found, std::regex(words)) ? std::stoi(found[1]) : 0;
  }

  // Checks the level and the chance that the text claims for a source that it names.
  void ExpectIn(int64_t bootyId, const std::string& source) const {
    EXPECT_TRUE(GoodsIn(bootyId, m_firstLevel > 0 ? m_firstLevel : kLevel).contains(m_goods.ItemID)) << source;
    // The level must be exact: for "30级后" the goods are there at 30 and not yet at 29.
    const bool isEarlier = m_firstLevel > 0 && GoodsIn(bootyId, m_firstLevel - 1).contains(m_goods.ItemID);
    EXPECT_FALSE(isEarlier) << source;
    if (!Says("偶得")) return;
    // "偶得", a chance find, means at most 25 percent, and the phrases for "one or two" and "two or
    // three" lower that to 2 and 3.
    EXPECT_LE(PercentWith(m_goods.ItemID, bootyId), Says("不过一二") ? 2 : Says("不过二三") ? 3 : 25) << source;
  }

  bool Names(const ChapterConfig& chapter) const {
    // The phrase for an elite chapter contains the plain name as well, so the two have to be told
    // apart before the plain name is looked for.
    const bool isNamedElite = Says("精英难度的" + chapter.Name);
    // An elite chapter is never matched by its plain name, only by the elite phrase or by a count
    // of elite chapters.
    if (LevelDifficultType::DifficultElite == chapter.Difficult) return isNamedElite || IsCounted(chapter);
    if (Says(chapter.Name) && !isNamedElite) return true;
    if (LevelDifficultType::DifficultHell == chapter.Difficult) return Says("炼狱，") || Says("与炼狱");
    // What is left are chapters neither elite nor of the hell difficulty, which a text may also
    // name all together as "各章关卡".
    return Says("各章关卡") || IsCounted(chapter);
  }

  // "前三章" are the first three chapters, "前三章精英" the first three elite ones.
  bool IsCounted(const ChapterConfig& chapter) const {
    // The place in the list, counted from 1, is the number of chapters.
    const std::array<std::string, 5> counts = {"前一章", "前两章", "前三章", "前四章", "前五章"};
    const auto count = std::ranges::find_if(counts, [this](const std::string& words) { return Says(words); });
    if (count == counts.end()) return false;
    const bool countsElites = Says(*count + "精英"), isElite = LevelDifficultType::DifficultElite == chapter.Difficult;
    // "前三章" stands at index 2, so chapters with an ID up to 3 match, and elite ones only if "精英"
    // follows the count.
    return countsElites == isElite && chapter.ChapterID <= count - counts.begin() + 1;
  }

  const GoodsConfig& m_goods;
  int m_firstLevel;  // from which a role finds them there
};

TEST_F(SourcesAndPrices, EachSourceThatATextNamesIsOne) {
  // Gathered once for all goods, as walking every boss's booty again for each text would repeat
  // the same work.
  std::set<uint32_t> ofBosses;
  for (const MonsterCfg& kind : Table<MonsterCfg>()) {
    for (const uint32_t bootyId : kind.BootyId) {
      if (kind.IsBoss && bootyId != 0) ofBosses.merge(GoodsIn(bootyId));
    }
  }
  std::vector<const GoodsConfig*> boxes;
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY == goods.Func.FuncValue) boxes.push_back(&goods);
  }
  // Longest names first, the order that ExpectBoxes depends on.
  std::ranges::sort(boxes, std::greater(), [](const GoodsConfig* box) { return box->Name.size(); });
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    SCOPED_TRACE(Format("{0} {1}: {2}", goods.ItemID, goods.Name, goods.GetDesc));
    // A text without any of the known phrases or names passes all four checks untested.
    const SourceText text(goods);
    text.ExpectBosses(ofBosses);
    text.ExpectLevel();
    text.ExpectBoxes(boxes);
    text.ExpectChapters();
  }
}

// Skins and stars exist for each kind of weapon, and who fights with one must not fall behind.
TEST_F(SourcesAndPrices, EachKindOfWeaponIsFoundInEachRank) {
  std::set<std::pair<int, int>> found;
  std::set<int> ranks;
  for (const BootyConfig& row : Table<BootyConfig>()) {
    if (BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP != row.ItemType) continue;
    // The booty row leads to the piece by two steps: its ItemID is a key of EquipBootyConfig,
    // whose row names the EquipID.
    const EquipConfig& piece = *Table<EquipConfig>().Get(Table<EquipBootyConfig>().Get(row.ItemID)->EquipID);
    // A rank counts as soon as one piece of it can be found, and then every kind of weapon is
    // demanded in it.
    ranks.insert(piece.PinJie);
    found.emplace(piece.PinJie, piece.WeaponType);
  }
  // With no ranks found, the loops below would check nothing and the test would pass.
  EXPECT_GT(ranks.size(), 1u);
  for (const int rank : ranks) {
    for (const WeaponConfig& kind : Table<WeaponConfig>()) {
      EXPECT_TRUE(found.contains({rank, kind.WeaponType})) << "rank " << rank << ", kind " << int{kind.WeaponType};
    }
  }
}

// In percent, of each group of rows that are equally likely for a role of that level.
std::vector<double> OddsOf(int64_t bootyId, int level) {
  std::vector<double> odds;
  double sum = 0;
  int32_t last = 0;
  for (const BootyConfig* row : Table<BootyConfig>().Where(&BootyConfig::BootyID, bootyId)) {
    // A MaxLevel of 0 means that there is no upper limit.
    if (level < row->MinLevel || (row->MaxLevel > 0 && level > row->MaxLevel)) continue;
    // Neighbouring rows of equal weight form one group, and a change of weight opens the next.
    // Weights of 10, 10 and 80 give groups of 20 and 80. The first row that counts must not weigh
    // 0, as no group would be open for it.
    if (std::exchange(last, row->RandParam) != row->RandParam) odds.push_back(0);
    odds.back() += row->RandParam;
    sum += row->RandParam;
  }
  // Scales to percent only now that the sum over all rows for this level is known.
  for (double& share : odds) share *= 100 / sum;
  return odds;
}

TEST_F(SourcesAndPrices, TheHelpTellsTheOddsOfBoxesAndOfTheTavern) {
  std::map<std::string, int64_t> draws;  // by the words that begin the line about them
  // The words must match the help letter by letter, including the full-width colon, since they are
  // searched for as they are.
  for (const BuyBoxConfig& box : Table<BuyBoxConfig>()) draws[box.Name + "："] = box.BootyID;
  for (const TakeCardConfig& draw : Table<TakeCardConfig>()) draws[draw.TakeCardName + "结识"] = draw.AwardID[0];
  for (const auto& [words, bootyId] : draws) {
    std::vector<testing::Matcher<double>> told;
    for (const TextConfig& text : Table<TextConfig>()) {
      const size_t begin = text.Content.find(words);
      if (begin == std::string::npos) continue;
      // Reads only up to the end of the line, so that the percentages of the next box do not mix
      // in. On a last line without a break, substr simply stops at the end of the text.
      const std::string line = text.Content.substr(begin, text.Content.find('\n', begin) - begin);
      const std::regex percent("([0-9]+)%");
      for (std::sregex_iterator it(line.begin(), line.end(), percent); it != std::sregex_iterator(); ++it) {
        told.push_back(testing::DoubleNear(std::stod((*it)[1]), 0.01));
      }
    }
    // The help tells one set of odds for everybody, so they must be the same at each of these
    // levels.
    for (const int level : {1, 5, 20}) {
      // The order counts too: the help must list the percentages in the order of the booty's
      // groups. If the words are found nowhere, told is empty and a booty with any odds fails.
      EXPECT_THAT(OddsOf(bootyId, level), testing::ElementsAreArray(told)) << words << " at level " << level;
    }
  }
}

TEST_F(SourcesAndPrices, ALotteryGivesBackLittleOfWhatItTakes) {
  // Counts only what comes back in the very item that was paid, not other prizes. A draw for 10
  // that returns 4 of the same on average has 0.4 and passes.
  constexpr double kMost = 0.6;
  for (const Lottery& lottery : kLotteries) {
    Trade draw = DrawOf(lottery);
    EXPECT_LT(draw.gains[draw.paidItem] / draw.paidCount, kMost) << draw.name;
  }
}

// One coin, spent and sold in whatever way pays best, must not become more than one.
TEST_F(SourcesAndPrices, NoRoundOfTradesEndsWithMoreThanItBegan) {
  // Limits the passes over all trades. Each pass can lengthen the known chains by at least one
  // trade, so rounds of up to ten trades are found.
  constexpr int kLongestRound = 10;
  const std::vector<Trade> trades = AllTrades();
  EXPECT_GT(trades.size(), 100u);
  for (const CurrencyTypeConfig& currency : Table<CurrencyTypeConfig>()) {
    // Holds how much of this currency one piece of each item can be turned into at best. At the
    // start only the currency itself has a worth, and everything else is 0.
    std::map<int64_t, double> worth = {{currency.ItemId, 1}};
    for (int step = 0; step < kLongestRound; ++step) {
      for (const Trade& trade : trades) {
        double gain = 0;
        for (const auto& [itemId, count] : trade.gains) gain += count * worth[itemId];
        double& paid = worth[trade.paidItem];
        // Works backwards from the gains to what was paid. If A sells for 6 coins, A is worth 6;
        // if A can be bought for 5, a coin becomes worth 6 / 5 = 1.2, and the check below fails.
        paid = std::max(paid, gain / trade.paidCount);
        // The small margin is for rounding in the many divisions.
        ASSERT_LT(worth[currency.ItemId], 1.001) << currency.CurrencyName << " grows by " << trade.name;
      }
    }
  }
}

// Also what comes back of the steps' price counts, since a piece may be found just below the step.
template <class Reforging, class Levelling>
void ExpectNoGainFromForging(FuncIdDef returnRate) {
  // Relies on the table listing the steps of one EquipPinJie one after another, as each row is
  // compared with the one before it.
  const Reforging* last = nullptr;
  for (const Reforging& next : Table<Reforging>()) {
    // The first step of another EquipPinJie is not reached from the last row, so that pair is
    // skipped.
    if (last != nullptr && last->EquipPinJie == next.EquipPinJie) {
      // With a return of 100, a price of 50 and a rate of 0.2, the next step may return at most
      // 140, because 10 of the price come back separately.
      EXPECT_LE(next.DecomposeMoneyNum + Param(returnRate) * last->MoneyNum, last->DecomposeMoneyNum + last->MoneyNum)
          << Format("reforged to {0}/{1}/{2}", next.EquipPinJie, next.Quality, next.Prefix);
    }
    last = &next;
  }
  for (const Levelling& level : Table<Levelling>()) {
    const Levelling* next = Table<Levelling>().Find(level.Level + 1);
    // The highest level has no next one to compare with.
    if (next == nullptr) continue;
    EXPECT_LE(next->DecomposeMoneyNum, level.DecomposeMoneyNum + level.MoneyNum) << "raised to " << next->Level;
  }
}

TEST_F(SourcesAndPrices, WhatIsRaisedAndTakenApartGivesNoMoreThanItTook) {
  ExpectNoGainFromForging<EquipReforgeConfig, EquipUpLevelConfig>(FuncIdDef::EquipReforgeQiHunBackRate);
  ExpectNoGainFromForging<LongHunEquipReforgeConfig, LongHunEquipUpLevelConfig>(
      FuncIdDef::LongHunEquipReforgeQiHunBackRate);

  // A pet is fed to another one.
  const auto grades = Table<PetComposeConfig>().All();
  // Compares each grade with the one before it: a pet fed after its rise may give no more than it
  // gave before plus the score spent on raising it.
  for (size_t i = 1; i < grades.size(); ++i) {
    const PetComposeConfig& last = grades[i - 1];
    EXPECT_LE(grades[i].ProvideScore + Param(FuncIdDef::PetSwallowRate) * last.QualityUpNeedScore,
              last.ProvideScore + last.QualityUpNeedScore)
        << Format("a pet fed to {0}/{1}", grades[i].Quality, grades[i].Prefix);
  }

  for (const LingZhuQuaRatioConfig& quality : Table<LingZhuQuaRatioConfig>()) {
    net::CSLingZhuEntry bead = {.LingZhuType = quality.LingZhuType, .Level = 1, .Quality = quality.Quality};
    // Climbs until the level table has no further row for this type of bead.
    while (Table<LingZhuLevelConfig>().Find(bead.LingZhuType, bead.Level + 1) != nullptr) {
      // Has to be taken before the level goes up, as it holds both the old return and the price of
      // the step.
      const LingZhuWorth last = LingZhuWorth::Of(bead);
      ++bead.Level;
      EXPECT_LE(LingZhuWorth::Of(bead).decomposeReturn, last.decomposeReturn + last.levelUpPrice)
          << Format("bead {0}/{1} at level {2}", bead.LingZhuType, bead.Quality, bead.Level);
    }
  }
}

// So nobody is better off on a lower isle.
TEST_F(SourcesAndPrices, ASeatOfTheXianYuanPaysByItsGuard) {
  // Sorted by the guard's strength, with the different yields of all seats that have such a guard.
  std::map<uint32_t, std::set<uint32_t>> yields;
  for (const XianYuanRankConfig& seat : Table<XianYuanRankConfig>()) {
    yields[seat.MonsterFightVal].insert(seat.OccupyXianJingCnt);
  }
  uint32_t least = 0;
  for (const auto& [power, yield] : yields) {
    // Exactly one yield for each strength, and no less than for the weaker guards before it.
    // Strength 100 with 5 and 200 with 8 pass, while 4 or both 5 and 8 at 200 would fail.
    EXPECT_THAT(yield, testing::ElementsAre(testing::Ge(least))) << "against " << power;
    least = *yield.rbegin();
  }
}

// "Use" opens the window that joins them.
TEST_F(SourcesAndPrices, FragmentsCanBeJoined) {
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (goods.ItemType != GoodsTypeDefine::GOODS_TYPE_FRAGMENT) continue;
    EXPECT_NE(Table<ItemComposeConfig>().Find(goods.ItemID), nullptr) << goods.Name;
  }
}

TEST_F(SourcesAndPrices, EachUnitComesForWhatItsRowAsks) {
  ServedRole role(server);
  // Raises the role and opens the features first, so that a refusal later on speaks of the price
  // and not of these.
  for (const char* line : {"setlevel 60", "openfunc"}) server.RunGm(role.Role(), line);
  // The compiler finds the table from the member pointer, so one lambda serves all kinds of units.
  const auto expectEach = [&]<class Unit>(uint32_t Unit::*id, auto request) {
    for (const Unit& unit : Table<Unit>()) {
      // Gives just the items that the row asks for, so a request that needs more is refused and
      // shows up.
      role.Give(Format("{0}×{1}", unit.ActivateItemID, unit.ActivateItemCnt));
      // An empty refusal means success. A unit that the role already has is fine as well.
      EXPECT_THAT(role.Refusal(request(unit.*id)), testing::AnyOf("", "已经激活过了"))
          << Unit::kName << " " << unit.*id;
    }
  };
  expectEach(&BianShenBaseConfig::BianShenType, [](int32_t id) { return net::CSActivateBianShenReq{id}; });
  expectEach(&FaBaoBaseConfig::FaBaoType, [](int32_t id) { return net::CSActivateFaBaoReq{id}; });
  expectEach(&LingQiTypeConfig::LingQiType, [](uint32_t id) { return net::CSActivateLingQiReq{id}; });
  expectEach(&SpiritBaseConfig::SpiritID, [](int32_t id) { return net::CSActivateSpiritReq{id}; });
  expectEach(&SummonBaseConfig::SummonID, [](int32_t id) { return net::CSActivateSummonReq{id}; });
  expectEach(&TianGongTypeConfig::TianGongID, [](uint32_t id) { return net::CSActivateTianGongReq{id}; });

  // Some arts are learned from a book, so the goods are searched for the IDs of the arts that they
  // teach.
  std::set<uint32_t> inBooks;
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (GoodsFuncType::GOODS_FUNCTYPE_WUXUE == goods.Func.FuncValue) inBooks.insert(goods.Func.ArrFuncParam[0]);
  }
  for (const WuXueBaseConfig& art : Table<WuXueBaseConfig>()) {
    // An art without a way of its own to become active needs such a book, or nobody could ever get
    // it.
    EXPECT_TRUE(art.ActiveType != WuXueActiveType::WuXueActiveNone || inBooks.contains(art.WuXueID)) << art.Name;
  }
}

}  // namespace
}  // namespace StandIn
