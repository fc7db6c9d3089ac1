// Where things come from: booties, and the texts that name a source.
#include <gmock/gmock.h>

#include <filesystem>
#include <regex>
#include <set>

#include "GameProto/ResDef/AchieveBaseConfig.h"
#include "GameProto/ResDef/BianShenRows.h"
#include "GameProto/ResDef/BootyConfig.h"
#include "GameProto/ResDef/BootyItemType.h"
#include "GameProto/ResDef/CardRows.h"
#include "GameProto/ResDef/ChallengeRows.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/ChapterType.h"
#include "GameProto/ResDef/ChatFrameConfig.h"
#include "GameProto/ResDef/EquipRows.h"
#include "GameProto/ResDef/FaBaoRows.h"
#include "GameProto/ResDef/FashionActiveType.h"
#include "GameProto/ResDef/FashionRows.h"
#include "GameProto/ResDef/FiveElemRows.h"
#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/ResDef/GoodsFuncType.h"
#include "GameProto/ResDef/GoodsTypeDefine.h"
#include "GameProto/ResDef/HeadActiveType.h"
#include "GameProto/ResDef/HeadConfig.h"
#include "GameProto/ResDef/HeadFrameConfig.h"
#include "GameProto/ResDef/ItemComposeConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/LingQiRows.h"
#include "GameProto/ResDef/LongHunRows.h"
#include "GameProto/ResDef/MenPaiRows.h"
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
#include "GameProto/net/SpiritMessages.h"
#include "GameProto/net/SummonMessages.h"
#include "GameProto/net/TianGongMessages.h"
#include "QorProtoBase/Text.h"
#include "StandIn/content/ContentRows.h"
#include "Support/GameNative/ServedRole.h"
#include "Support/Paths.h"

namespace StandIn {
namespace {

using namespace ResDef;

// Boxes and chapters are looked into at this level unless a text sets an earlier one, and
// Rewards::Roll gets it below. A row of a booty that starts at level 61 or ends at level 59 is
// left out of GoodsIn.
constexpr int kLevel = 60;

// Goes by the column's name alone: DailyFengLuBootyID counts, BootyType doesn't. A new column that
// holds a booty without saying so must be added to otherNames, or its booties go unchecked.
bool NamesABooty(std::string_view column) {
  const std::set<std::string_view> notIds = {"BootyType", "BootyRatio"};
  const std::set<std::string_view> otherNames = {"AwardID", "FirstAwardID", "RewardID"};
  return (column.find("Booty") != column.npos && !notIds.contains(column)) || otherNames.contains(column);
}

// For a role of that level; also what lies in the boxes in it.
std::set<uint32_t> GoodsIn(int64_t bootyId, int level = kLevel) {
  // Chances play no part here: whatever may fall at this level is in the set, once, however rare
  // it is. A booty without rows gives an empty set.
  std::set<uint32_t> found;
  for (const BootyConfig* row : Table<BootyConfig>().Where(&BootyConfig::BootyID, bootyId)) {
    // Both ends belong to the range, and a MaxLevel of 0 means no upper end. With 10 and 20,
    // levels 10 and 20 pass and 21 doesn't; with 10 and 0, 21 passes too.
    if (level < row->MinLevel || (row->MaxLevel > 0 && level > row->MaxLevel)) continue;
    // The ItemID of such a row is a key of another table, not goods. It is translated to the goods
    // id, since that is what callers look for. The same goes for the next kind.
    if (BootyItemType::BOOTY_ITEM_TYPE_LINGZHU == row->ItemType) {
      found.insert(Table<LingZhuTypeConfig>().Get(row->ItemID, row->ItemParam[0])->ItemID);
    }
    if (BootyItemType::BOOTY_ITEM_TYPE_QIHUN == row->ItemType) {
      found.insert(Table<QiHunConfig>().Get(row->ItemID)->QiHunItemID);
    }
    // The remaining kinds stop here, before their ItemID could be taken for the id of some goods.
    if (BootyItemType::BOOTY_ITEM_TYPE_GOODS != row->ItemType) continue;
    const GoodsConfig& goods = *Table<GoodsConfig>().Get(row->ItemID);
    found.insert(goods.ItemID);
    // A box counts along with its contents, to any depth. The recursion needs boxes that don't
    // lead back to themselves.
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY == goods.Func.FuncValue)
      found.merge(GoodsIn(goods.Func.ArrFuncParam[0], level));
  }
  return found;
}

// How often in a hundred times a booty holds these goods.
double PercentWith(uint32_t itemId, int64_t bootyId) {
  // The dice start from a fixed seed, which makes the result the same in each run. One roll weighs
  // 0.005 percent, and at a true chance of 2 percent the usual error is about 0.1, fine enough for
  // the limits in ExpectSources.
  constexpr int kRolls = 20'000;
  Dice dice(1);
  int count = 0;
  for (int i = 0; i < kRolls; ++i) {
    const RewardList rewards = Rewards::Roll(bootyId, kLevel, dice);
    // Adds one for a roll that holds the goods, no matter how many pieces or entries of them it
    // has.
    count += FindIn(rewards.AwardItem, &net::CSBootyAwardItem::AwardItemID, itemId) != nullptr;
  }
  return 100.0 * count / kRolls;
}

// GoogleTest builds a new fixture for each test, and with it a new Server.
struct Sources : testing::Test {
  Server server{ServedRole::Options()};
};

// Gathers booty ids from the client tables and from goods that open into one, then checks that
// each has rows and that rolling it brings at least one item.
TEST_F(Sources, EachBootyThatATableNamesYieldsSomething) {
  constexpr int kTries = 3000;
  // The BootyID in BootyConfig tells which booty a row belongs to. Taken as a mention, it would
  // make each existing booty look named by a table.
  const std::set<std::string_view> ownTables = {"BootyConfig", "EquipBootyConfig", "LongHunEquipBootyConfig"};
  std::map<int32_t, std::string> booties;
  for (const RecordType* table : Catalog::ClientTables()) {
    const auto names = [](const RecordField& field) { return NamesABooty(field.name); };
    if (ownTables.contains(table->name) || std::ranges::none_of(table->fields, names)) continue;
    for (const ContentRow& row : ContentRowsOf(*table)) {
      ForEachValue(row.fields, [&](std::string_view column, const JsonValue& value) {
        // A zero means that the row has no booty. The first place that names a booty is kept for
        // the failure message, later ones change nothing.
        if (NamesABooty(column) && value.AsInt() != 0) booties.try_emplace(value.AsInt(), row.place);
      });
    }
  }
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    // These booties stand in a parameter array, whose column name NamesABooty wouldn't recognise.
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY == goods.Func.FuncValue) {
      booties.try_emplace(goods.Func.ArrFuncParam[0], goods.Name);
    }
  }
  // Had the scan above found nothing, the loop below would pass without checking anything.
  EXPECT_GT(booties.size(), 100u);
  Dice dice(1);
  for (const auto& [bootyId, place] : booties) {
    // A missing booty gets its own message and isn't rolled, so it can't be confused with one that
    // has rows but stays empty.
    if (Table<BootyConfig>().Where(&BootyConfig::BootyID, bootyId).empty()) {
      ADD_FAILURE() << place << ": there is no booty " << bootyId;
      continue;
    }
    // Rolling stops at the first item, so the full number of tries is spent just on booties that
    // stay empty. One that yields once in 1000 rolls would still be taken for empty about one time
    // in twenty.
    bool isEmpty = true;
    for (int i = 0; i < kTries && isEmpty; ++i) isEmpty = Rewards::Roll(bootyId, kLevel, dice).AwardItem.empty();
    EXPECT_FALSE(isEmpty) << place << ": booty " << bootyId;
  }
}

// What windows say about where some goods are found: "8级前通关青竹山道，或打开武学残卷。"
void ExpectSources(uint32_t itemId, const std::string& text) {
  // Adds the goods and their text to each failure below, which would otherwise not tell which of
  // the many rows it came from.
  SCOPED_TRACE(Format("{0}: {1}", itemId, text));
  // Gives the first number that fits, or 0 if the text has no such words, and the callers take 0
  // as not stated. The pattern must have one group, around the digits.
  const auto numberIn = [&text](const char* words) {
    std::smatch found;
    return std::regex_search(text, found, std::regex(words)) ? std::stoi(found[1]) : 0;
  };
  // The gift for reaching a level stands in the row of the level before: for "达到10级" the booty is
  // read from row 9.
  const int giftLevel = numberIn("达到([0-9]+)级");
  if (giftLevel > 0) {
    EXPECT_TRUE(GoodsIn(Table<PlayerExpConfig>().Get(giftLevel - 1)->BootyAward).contains(itemId));
  }
  // "8级前" means that level 8 is too late, so the goods must be found at level 7.
  const int endLevel = numberIn("([0-9]+)级前");
  const int level = endLevel > 0 ? endLevel - 1 : kLevel;
  for (const GoodsConfig& box : Table<GoodsConfig>()) {
    // A box is recognised by its name anywhere in the text, and each box so named must hold the
    // goods. Goods that don't open into a booty are passed over even if the text mentions them.
    if (GoodsFuncType::GOODS_FUNCTYPE_BOOTY != box.Func.FuncValue || !Contains(text, box.Name)) continue;
    const int64_t bootyId = box.Func.ArrFuncParam[0];
    EXPECT_TRUE(GoodsIn(bootyId, level).contains(itemId)) << box.Name;
    // The words set the highest percentage allowed: 2 or 3 if they give a figure, 25 for a bare
    // "偶得". Without "偶得" the limit isn't used, and the 20'000 rolls are spared.
    const int rarePercent = Contains(text, "不过一二") ? 2 : Contains(text, "不过二三") ? 3 : 25;
    if (Contains(text, "偶得")) {
      EXPECT_LE(PercentWith(itemId, bootyId), rarePercent) << box.Name;
    }
  }
  // A text may call 青竹山道 just 山道, and leave its difficulty open.
  std::map<std::string, bool> chapters;
  for (const ChapterConfig& chapter : Table<ChapterConfig>()) {
    if (ChapterType::CHAPTER_TYPE_NORMAL != chapter.ChapterType || chapter.BootyID == 0) continue;
    const bool isHell = LevelDifficultType::DifficultHell == chapter.Difficult;
    // Cuts the first two characters, six bytes in UTF-8, from names below the hardest difficulty:
    // 青竹山道 becomes 山道. The short form is also found inside the full one, so both ways of writing
    // match. It relies on names that begin with two characters of three bytes each.
    const std::string name = isHell ? chapter.Name : chapter.Name.substr(std::string_view("青竹").size());
    // Chapters that come down to the same name share one entry, and it's enough if one of them
    // gives the goods. That is why the verdict waits until the loop is over.
    if (Contains(text, name)) chapters[name] |= GoodsIn(chapter.BootyID, level).contains(itemId);
  }
  for (const auto& [name, hasGoods] : chapters) EXPECT_TRUE(hasGoods) << name;
}

// Hands each text to ExpectSources with the goods it speaks of. A text that names no level, box or
// chapter raises no expectation there.
TEST_F(Sources, EachSourceThatATextNamesIsOne) {
  for (const GoodsConfig& goods : Table<GoodsConfig>()) ExpectSources(goods.ItemID, goods.GetDesc);
  // Works for the four tables below because their rows use the same names for the item and the
  // text.
  const auto expectOfEach = [](const auto& units) {
    for (const auto& unit : units) ExpectSources(unit.ActivateItemID, unit.GetTipDesc);
  };
  expectOfEach(Table<BianShenBaseConfig>());
  expectOfEach(Table<FaBaoBaseConfig>());
  expectOfEach(Table<SpiritBaseConfig>());
  expectOfEach(Table<SummonBaseConfig>());
  for (const FashionConfig& fashion : Table<FashionConfig>()) {
    const FashionActiveData& key = fashion.ActiveData;
    // The parameter is read as goods only for this way of activation; other costumes are left out.
    if (FashionActiveType::GoodActiveType == key.ActiveType) ExpectSources(key.ConditionParam1, fashion.Description);
  }
  const auto expectOfGoods = [](const auto& rows) {
    for (const auto& row : rows) {
      if (HeadActiveType::HEAD_ACTIVE_TYPE_ITEM != row.ActiveType) continue;
      ExpectSources(row.ActiveCondition.ArrConditionParam[0], row.ActiveDesc);
    }
  };
  expectOfGoods(Table<HeadConfig>());
  expectOfGoods(Table<HeadFrameConfig>());
  expectOfGoods(Table<ChatFrameConfig>());
}

// Their windows list each with its count.
TEST_F(Sources, WhatIsPromisedForADeedIsNotLeftToChance) {
  // Gathers the booties of such deeds from several tables, then asks each of their rows to be
  // certain. Ids are widened to one type because the columns may differ in theirs.
  std::set<int64_t> promised;
  // The pointer to a member tells both the table to walk and the column to read, so another source
  // takes one more line below.
  const auto collect = [&promised]<class Row, class Id>(Id Row::* booty) {
    for (const Row& row : Table<Row>()) promised.insert(static_cast<int64_t>(row.*booty));
  };
  collect(&PlayerExpConfig::BootyAward);
  collect(&AchieveBaseConfig::BootyID);
  collect(&LongHunTaskConfig::BootyID);
  collect(&MenPaiTaskConfig::BootyID);
  collect(&MenPaiOfficeConfig::DailyFengLuBootyID);
  collect(&CustomBossAwardConfig::BootyID);
  collect(&XyRankBootyConfig::BootyID);
  collect(&WorldBossRankBootyConfig::BootyID);
  collect(&WorldBossStageBootyConfig::BootyID);
  for (const BootyConfig& row : Table<BootyConfig>()) {
    // Each row is judged by itself: a booty with one certain row and one that falls half the time
    // fails for the second.
    if (promised.contains(row.BootyID)) {
      EXPECT_EQ(row.RandParam, Dice::kCertain) << "booty " << row.BootyID << ", item " << row.ItemID;
    }
  }
}

// They stand for a costume in windows; in a bag they are worth nothing, and it doesn't even list them.
TEST_F(Sources, GoodsForShowAreNobodysReward) {
  // All rewards and texts of the JSON content go into one long string, which is then searched for
  // names.
  std::string given;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(TestPaths::Content() + "/standin")) {
    if (entry.path().extension() != ".json") continue;
    // ReadContent is given paths relative to the content folder, while the iterator gives them
    // with that folder in front.
    given += ReadContent(std::filesystem::relative(entry.path(), TestPaths::Content())).Dump();
  }
  int count = 0;
  for (const GoodsConfig* goods :
       Table<GoodsConfig>().Where(&GoodsConfig::ItemType, GoodsTypeDefine::GOODS_TYPE_FOR_SHOW)) {
    EXPECT_FALSE(Contains(given, goods->Name)) << goods->Name;
    // The content files are searched by name, the booties by id. A row counts whatever its
    // ItemType is.
    EXPECT_TRUE(Table<BootyConfig>().Where(&BootyConfig::ItemID, goods->ItemID).empty()) << goods->Name;
    ++count;
  }
  // Without any goods for show the loop would have checked nothing.
  EXPECT_GT(count, 0);
}

// Its token is sold anew in each round, to those who have claimed everything before.
TEST_F(Sources, TheSeasonPassGivesNothingThatIsOfUseOnlyOnce) {
  const std::string given = ReadContent("standin/xiakexing/pass.json").Dump();
  int count = 0;
  // Takes any table whose rows have ActiveType and ActiveCondition. The pass is searched for the
  // name of the goods that unlock a look, not for the look's own name.
  const auto expectNone = [&]<class Look>(const Table<Look>& looks) {
    for (const Look& look : looks) {
      if (HeadActiveType::HEAD_ACTIVE_TYPE_ITEM != look.ActiveType) continue;
      const GoodsConfig* goods = Table<GoodsConfig>().Get(look.ActiveCondition.ArrConditionParam[0]);
      EXPECT_FALSE(Contains(given, goods->Name)) << goods->Name;
      // Counts over all three tables, so the check at the end fails only if none of them has a
      // look that goods unlock.
      ++count;
    }
  };
  expectNone(Table<HeadConfig>());
  expectNone(Table<HeadFrameConfig>());
  expectNone(Table<ChatFrameConfig>());
  EXPECT_GT(count, 0);
}

// Skins and stars exist for each kind of weapon, and who fights with one must not fall behind.
TEST_F(Sources, EachKindOfWeaponIsFoundInEachRank) {
  std::set<std::pair<int, int>> found;
  std::set<int> ranks;
  for (const BootyConfig& row : Table<BootyConfig>()) {
    if (BootyItemType::BOOTY_ITEM_TYPE_FIX_ATTR_EQUIP != row.ItemType) continue;
    // The row names an entry of EquipBootyConfig, and that entry names the piece; rank and kind
    // stand with the piece.
    const EquipConfig& piece = *Table<EquipConfig>().Get(Table<EquipBootyConfig>().Get(row.ItemID)->EquipID);
    // Ranks come from what booties hold, so a rank that none of them gives isn't asked for. One
    // piece is enough to bring in its rank, and then each kind of weapon must be found in it.
    ranks.insert(piece.PinJie);
    found.emplace(piece.PinJie, piece.WeaponType);
  }
  EXPECT_GT(ranks.size(), 1u);
  for (const int rank : ranks) {
    for (const WeaponConfig& kind : Table<WeaponConfig>()) {
      // The braces turn the kind into an int, which prints as a number even if the field is as
      // small as a character.
      EXPECT_TRUE(found.contains({rank, kind.WeaponType})) << "rank " << rank << ", kind " << int{kind.WeaponType};
    }
  }
}

// In percent, of each group of rows that are equally likely for a role of that level.
std::vector<double> OddsOf(int64_t bootyId, int level) {
  // Neighbouring rows with the same RandParam form a group. Rows of 10, 10 and 30 make groups of
  // 20 and 30 out of 50, thus 40 and 60 percent. Order matters: 10, 30, 10 would make three
  // groups.
  std::vector<double> odds;
  double sum = 0;
  int32_t last = 0;
  for (const BootyConfig* row : Table<BootyConfig>().Where(&BootyConfig::BootyID, bootyId)) {
    if (level < row->MinLevel || (row->MaxLevel > 0 && level > row->MaxLevel)) continue;
    // std::exchange stores this row's value and returns the one before it. As last starts at 0, a
    // first row above 0 opens a group, which the next line needs to add to.
    if (std::exchange(last, row->RandParam) != row->RandParam) odds.push_back(0);
    odds.back() += row->RandParam;
    sum += row->RandParam;
  }
  for (double& share : odds) share *= 100 / sum;
  return odds;
}

// Compares the percentages in the help, in the order they are written, with the groups that OddsOf
// computes. A draw the help doesn't mention fails too, since its odds are then compared with an
// empty list.
TEST_F(Sources, TheHelpTellsTheOddsOfBoxesAndOfTheTavern) {
  std::map<std::string, int64_t> draws;  // by the words that begin the line about them
  for (const BuyBoxConfig& box : Table<BuyBoxConfig>()) draws[box.Name + "："] = box.BootyID;
  for (const TakeCardConfig& draw : Table<TakeCardConfig>()) draws[draw.TakeCardName + "结识"] = draw.AwardID[0];
  for (const auto& [words, bootyId] : draws) {
    std::vector<testing::Matcher<double>> told;
    // Percentages from each text with these words end up in one list, so just one text may tell
    // them. Within a text the first such line is read.
    for (const TextConfig& text : Table<TextConfig>()) {
      const size_t begin = text.Content.find(words);
      if (begin == std::string::npos) continue;
      // On the last line there is no line break to find; the length is then huge, and substr stops
      // at the end of the text.
      const std::string line = text.Content.substr(begin, text.Content.find('\n', begin) - begin);
      const std::regex percent("([0-9]+)%");
      // The help must give whole percents: of 12.5% this would read just the 5.
      for (std::sregex_iterator it(line.begin(), line.end(), percent); it != std::sregex_iterator(); ++it) {
        told.push_back(testing::DoubleNear(std::stod((*it)[1]), 0.01));
      }
    }
    // Levels decide which rows count, but the help tells one set of odds, so it must hold at each
    // of these levels.
    for (const int level : {1, 5, 20}) {
      EXPECT_THAT(OddsOf(bootyId, level), testing::ElementsAreArray(told)) << words << " at level " << level;
    }
  }
}

// So nobody is better off on a lower isle.
TEST_F(Sources, ASeatOfTheXianYuanPaysByItsGuard) {
  // The map is sorted by the guard's power, which lets the loop below go from the weakest guard to
  // the strongest.
  std::map<uint32_t, std::set<uint32_t>> yields;
  for (const XianYuanRankConfig& seat : Table<XianYuanRankConfig>()) {
    yields[seat.MonsterFightVal].insert(seat.OccupyXianJingCnt);
  }
  uint32_t least = 0;
  for (const auto& [power, yield] : yields) {
    // One matcher allows exactly one yield for each power, and it may not be below that of the
    // weaker guard. Yields of 5, 5 and 8 pass; two different yields for the same power fail.
    EXPECT_THAT(yield, testing::ElementsAre(testing::Ge(least))) << "against " << power;
    least = *yield.rbegin();
  }
}

// "Use" opens the window that joins them.
TEST_F(Sources, FragmentsCanBeJoined) {
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (goods.ItemType != GoodsTypeDefine::GOODS_TYPE_FRAGMENT) continue;
    EXPECT_NE(Table<ItemComposeConfig>().Find(goods.ItemID), nullptr) << goods.Name;
  }
}

// Goods are free of this rule as soon as a second way to get them is found: another booty, an
// exchange shop or a recipe.
TEST_F(Sources, WhatComesOnlyOnceCannotBeMelted) {
  std::set<int64_t> levelGifts;
  for (const PlayerExpConfig& level : Table<PlayerExpConfig>()) levelGifts.insert(level.BootyAward);
  std::set<int64_t> once;
  std::set<int64_t> again;
  // An item may land in both sets, if a level gift and another booty have it. The second set wins
  // in the loop below.
  for (const BootyConfig& row : Table<BootyConfig>()) {
    (levelGifts.contains(row.BootyID) ? once : again).insert(row.ItemID);
  }
  for (const ExchangeShopItemConfig& row : Table<ExchangeShopItemConfig>()) again.insert(row.ItemID);
  for (const ItemComposeConfig& recipe : Table<ItemComposeConfig>()) again.insert(recipe.DstItemID);
  int count = 0;
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (!once.contains(goods.ItemID) || again.contains(goods.ItemID)) continue;
    EXPECT_EQ(goods.DecomposeMoneyCnt, 0) << goods.Name;
    ++count;
  }
  EXPECT_GT(count, 0);
}

// Gives a role just the items a row asks for and then sends the request to activate the unit. The
// arts at the end are only looked up in the tables.
TEST_F(Sources, EachUnitComesForWhatItsRowAsks) {
  ServedRole role(server);
  for (const char* line : {"setlevel 60", "openfunc"}) server.RunGm(role.Role(), line);
  // The member pointer selects the table and the id; the second argument builds the message from
  // that id.
  const auto expectEach = [&]<class Unit>(uint32_t Unit::* id, auto request) {
    for (const Unit& unit : Table<Unit>()) {
      role.Give(Format("{0}×{1}", unit.ActivateItemID, unit.ActivateItemCnt));
      // An empty refusal means that the server accepted. Being active already is fine as well; any
      // other answer fails and is shown with the unit.
      EXPECT_THAT(role.Refusal(request(unit.*id)), testing::AnyOf("", "已经激活过了"))
          << Unit::kName << " " << unit.*id;
    }
  };
  // The parameter types differ between these lines because braces allow no narrowing: each must
  // fit the field of its message.
  expectEach(&BianShenBaseConfig::BianShenType, [](int32_t id) { return net::CSActivateBianShenReq{id}; });
  expectEach(&FaBaoBaseConfig::FaBaoType, [](int32_t id) { return net::CSActivateFaBaoReq{id}; });
  expectEach(&LingQiTypeConfig::LingQiType, [](uint32_t id) { return net::CSActivateLingQiReq{id}; });
  expectEach(&SpiritBaseConfig::SpiritID, [](int32_t id) { return net::CSActivateSpiritReq{id}; });
  expectEach(&SummonBaseConfig::SummonID, [](int32_t id) { return net::CSActivateSummonReq{id}; });
  expectEach(&TianGongTypeConfig::TianGongID, [](uint32_t id) { return net::CSActivateTianGongReq{id}; });

  std::set<uint32_t> inBooks;
  for (const GoodsConfig& goods : Table<GoodsConfig>()) {
    if (GoodsFuncType::GOODS_FUNCTYPE_WUXUE == goods.Func.FuncValue) inBooks.insert(goods.Func.ArrFuncParam[0]);
  }
  for (const WuXueBaseConfig& art : Table<WuXueBaseConfig>()) {
    // Fails only for an art that has no way of activation in its own row and no goods that teach
    // it.
    EXPECT_TRUE(art.ActiveType != WuXueActiveType::WuXueActiveNone || inBooks.contains(art.WuXueID)) << art.Name;
  }
}

}  // namespace
}  // namespace StandIn
