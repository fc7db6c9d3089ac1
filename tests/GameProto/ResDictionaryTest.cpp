/*
 * Checks how binary config tables are read and indexed, from raw bytes up to keyed look-ups. A
 * test puts a table into TestTables, as rows or as a hand-written file image, and reads it through
 * ReadResBin or through an index that loads on its first look-up. TestTables also counts the loads
 * and collects the reported messages, which tells a silent miss from a reported one and a cached
 * answer from a second read. The indexes hand out pointers into their own row lists, and some
 * tests compare those addresses.
 */
#include "QorProtoBase/ResDictionary.h"

#include <gmock/gmock.h>

#include "GameProto/BattleCore/PvpDieBuffConfig.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/ResDef/ScriptColorConfig.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/ResParams.h"
#include "Support/GameProto/TestTables.h"
#include "Support/QorProtoBase/BaseLogCapture.h"
#include "Support/QorProtoBase/Hex.h"

namespace {

using Row = BattleCore::PvpDieBuffConfig;
using ResDef::ScriptColorConfig;
using testing::ElementsAre;
using testing::IsEmpty;

// Builds a 20-byte file head of five big-endian words, the fourth being the row count, and appends
// the rows. Passing only three bytes as the count makes the head 19 bytes long, which gives the
// short-head case.
Bytes TableFile(const char* count, const std::string& rows) {
  return FromHex(Format("00 00 2D EF 00 00 00 63 00 00 00 63 {0} 00 00 00 63 {1}", count, rows));
}

TEST(ResBinUtil, ReadsOnlyWholeRowsAndSaysWhatIsWrong) {
  // One whole row: ID 1, then a text length of 2 that includes the closing zero, then "a" and that
  // zero. A length of 0 is therefore too small for even an empty text.
  const std::string row = "00 00 00 01 00 00 00 02 61 00 ";
  const std::string failed = "解析资源容器失败: ScriptColorConfig, 类型:ScriptColorConfig, Ret:";
  const std::string cut = failed + "PB_ERR_READ_BUFF_INSUFFIX";
  const struct {
    const char* file;
    Bytes bytes;
    // A number means that the rows read whole are kept, even when a report was made; nullopt means
    // that nothing was loaded. Data that ends early keeps its first row, but a malformed second
    // row discards the good one before it.
    std::optional<size_t> rowCount;
    std::string report;
  } cases[] = {
      {"a bare head", TableFile("00 00 00 00", ""), 0, ""},
      {"bytes after the last row", TableFile("00 00 00 01", row + "FF"), 1, ""},
      {"empty", {}, std::nullopt, "加载资源失败: ScriptColorConfig"},
      {"19 bytes", TableFile("00 00 00", ""), std::nullopt, "读取文件头失败"},
      {"foreign", Bytes(40, 'x'), std::nullopt, "读取文件头失败"},
      {"a broken row", TableFile("00 00 00 02", row + "00 00 00 02 00 00 00 00"), std::nullopt,
       failed + "PB_ERR_STR_LEN_TOO_SMALL"},
      {"cut within a text", TableFile("00 00 00 02", row + "00 00 00 02 00 00 00 02 61"), 1, cut},
      {"cut between rows", TableFile("00 00 00 02", row), 1, cut},
      {"a stray byte and a huge count", TableFile("FF FF FF FF", row + "00"), 1, cut},
  };
  for (const auto& [file, bytes, rowCount, report] : cases) {
    TestTables tables;
    tables.PutFile<ScriptColorConfig>(bytes);
    const auto rows = ResBinUtil::ReadResBin<ScriptColorConfig>();
    EXPECT_EQ(rows ? std::optional(rows->size()) : std::nullopt, rowCount) << file;
    EXPECT_EQ(Join(tables.Reports(), "\n"), report) << file;
  }
}

TEST(ResBinUtil, ARowOfNumbersThatIsCutDoesNotLoadAsZeros) {
  TestTables tables;
  // The bytes end inside the first row, so the load gives an empty list and one report, not a row
  // padded with zeros.
  tables.PutFile<Row>(TableFile("FF FF FF FF", "00 00 00 01 00 00"));
  EXPECT_THAT(ResBinUtil::ReadResBin<Row>().value(), IsEmpty());
  EXPECT_EQ(tables.Reports().size(), 1u);
}

TEST(ResDictionary, ReadsOnceAtFirstUseAndAgainAfterClear) {
  TestTables tables;
  tables.Put<Row>({{1, -1, 10}, {2, 5, 20}});
  // The key packs the first column into the upper 32 bits and the second into the lower ones, so
  // the row {1, -1} is found under 0x1'FFFF'FFFF.
  ResDictionary<uint64_t, Row> index(KeyOfTwo(&Row::dieCnt, &Row::buffID));
  EXPECT_EQ(tables.LoadCount(), 0);

  const Row* first = index.Find(0x1'FFFF'FFFF);
  // Find misses in silence while TryGetValue reports its key, so 4 appears among the reports and 3
  // does not.
  EXPECT_EQ(index.Find(3), nullptr);
  EXPECT_EQ(index.TryGetValue(4), nullptr);
  EXPECT_EQ(tables.LoadCount(), 1);
  EXPECT_THAT(tables.Reports(), ElementsAre("get config BattleCore.PvpDieBuffConfig failed, key: 4!"));

  tables.Put<Row>({{1, -1, 11}});
  index.Clear();
  EXPECT_EQ(index.Find(0x1'FFFF'FFFF)->buffStackNum, 11);
  // A pointer taken before Clear still reads the old row, so old rows must outlive the reload.
  EXPECT_EQ(first->buffStackNum, 10);
}

TEST(ResDictionary, FindsEveryRowWhenTheFirstIsNoMeasureOfTheOthers) {
  // The first row has a 20-character text and the hundred after it have none, so a row count
  // estimated from the first row's size would be too low. Its ID is stored as 4294967295 and must
  // be found under the signed key -1.
  std::vector<ScriptColorConfig> rows = {{static_cast<uint32_t>(-1), std::string(20, 'x')}};
  for (uint32_t id = 1; id <= 100; ++id) rows.push_back({id, ""});
  TestTables tables;
  tables.Put(rows);
  const ResDictionary<int32_t, ScriptColorConfig> index(&ScriptColorConfig::ID);

  EXPECT_EQ(index.RawList().size(), rows.size());
  EXPECT_EQ(index.Find(-1), &index.RawList().front());
  EXPECT_EQ(index.Find(100), &index.RawList().back());
  EXPECT_EQ(index.TryGetValue(-2), nullptr);
  EXPECT_THAT(tables.Reports(), ElementsAre("get config ResDef.ScriptColorConfig failed, key: -2!"));
}

TEST(ResDictionary, ALoadThatThrowsIsNotRepeated) {
  const BaseLogCapture fatalLevelOn;
  TestTables tables;
  tables.PutFile<ScriptColorConfig>(TableFile("00 00 00 01", "00 00 00 01 00 00 00 00"));
  const ResDictionary<uint32_t, ScriptColorConfig> index(&ScriptColorConfig::ID);
  EXPECT_THROW(index.Find(1), GameError);
  // The failed load counts as done, so the second look-up returns null without reading the file
  // again.
  EXPECT_EQ(index.Find(1), nullptr);
  EXPECT_EQ(tables.LoadCount(), 1);
}

TEST(ResDictionary, ARepeatedKeyEndsTheLoadAndKeepsTheRowsBeforeIt) {
  TestTables tables;
  // The third row repeats 5 and ends the load there: 5 keeps its first value 10, 7 is still found,
  // and 9 is not reached.
  tables.Put<Row>({{5, 1, 10}, {7, 1, 20}, {5, 1, 30}, {9, 1, 40}});
  const ResDictionary<int, Row> byOne(&Row::dieCnt);
  const ResDictionary2<int, uint8_t, Row> byTwo(&Row::dieCnt, &Row::buffID);

  EXPECT_EQ(byOne.Find(5)->buffStackNum, 10);
  EXPECT_EQ(byOne.Find(9), nullptr);
  EXPECT_EQ(byTwo.Find(7, 1)->buffStackNum, 20);
  EXPECT_EQ(byTwo.TryGetValue(7, 2), nullptr);
  EXPECT_EQ(byOne.Data().size(), 2u);
  // Code that walks RawList sees nothing after a repeated key, although Find still answers for the
  // rows indexed before it.
  EXPECT_TRUE(byOne.RawList().empty() && byTwo.RawList().empty());
  EXPECT_THAT(tables.Reports(),
              ElementsAre("配置表: PvpDieBuffConfig 第3行 有重复键值: 5 ", "配置表: PvpDieBuffConfig 重复键值: 5, 1",
                          "get config BattleCore.PvpDieBuffConfig failed, key1: 7, key2: 2!"));
}

TEST(ResDictionaryList, GroupsKeepTheFileOrderAndListsSortOnRequest) {
  TestTables tables;
  tables.Put<Row>({{7, 1, 0}, {3, 2, 0}, {7, 3, 0}});
  const ResDictionaryList<int, Row> groups(&Row::dieCnt);
  EXPECT_THAT(groups.Find(7), ElementsAre(&groups.RawList()[0], &groups.RawList()[2]));
  // Groups are numbered by the first appearance of their key, so 3 is group 1 although it is
  // smaller than 7.
  EXPECT_THAT(groups.GroupAt(1), ElementsAre(&groups.RawList()[1]));
  EXPECT_TRUE(groups.Find(4).empty());

  const ResList<Row> sorted([](const Row& a, const Row& b) { return a.dieCnt < b.dieCnt; });
  EXPECT_EQ(sorted.Data().front().buffID, 2);
}

TEST(ResDictionary, BuildsFromTheWantedRowsOfAnotherIndex) {
  TestTables tables;
  tables.Put<Row>({{7, 1, 10}, {3, 2, 20}, {7, 3, 30}});
  const ResDictionaryList<int, Row> source(&Row::dieCnt);
  ResDictionary<uint8_t, Row> index(&Row::buffID);
  // Nothing is read here. The first Find pulls the rows through the source, and that one load of
  // the source is all that is counted.
  index.LoadFromSourceList(source, [](const Row& row) { return row.dieCnt == 7; });
  EXPECT_EQ(tables.LoadCount(), 0);
  EXPECT_EQ(index.Find(3)->buffStackNum, 30);
  EXPECT_EQ(index.Find(2), nullptr);
  EXPECT_EQ(index.RawList().size(), 2u);
  EXPECT_EQ(tables.LoadCount(), 1);
}

TEST(ResParams, ALaterRowWinsAndAnAbsentOneReadsAsZero) {
  using ResDef::FuncParamConfig;
  TestTables tables;
  tables.Put<FuncParamConfig>({{502, 5}, {502, 8}});
  const ResParams<float> params(&FuncParamConfig::FuncID, &FuncParamConfig::FuncVal);
  // Unlike ResDictionary, which stops at a repeated key and keeps the first row, this lets the
  // later 8 replace the 5.
  EXPECT_EQ(params.Get(502), 8);
  EXPECT_EQ(params.Get(503), 0);
}

}  // namespace
