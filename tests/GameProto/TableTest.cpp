/*
 * Checks the typed view of one config table, which finds a row by its declared key or lists rows
 * by a chosen column. Rows come from JSON or raw bytes put into TestTables, and many results are
 * compared as pointers into the loaded row array. The tests also fix what the kinds of access
 * still yield after a broken row or a repeated key, and which of them records a missing row.
 */
#include "GameProto/Table.h"

#include <gmock/gmock.h>

#include "GameProto/Params.h"
#include "GameProto/ResDef/ChapterConfig.h"
#include "GameProto/ResDef/FuncParamConfig.h"
#include "GameProto/ResDef/LevelDifficultType.h"
#include "GameProto/ResDef/ScriptColorConfig.h"
#include "GameProto/ResDef/SoundUIConfig.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Missing.h"
#include "Support/GameProto/TestTables.h"
#include "Support/QorProtoBase/BaseLogCapture.h"
#include "Support/QorProtoBase/Hex.h"

namespace {

using ResDef::ChapterConfig;

TEST(Table, FindsByTheDeclaredKeyAndListsByAnyColumn) {
  TestTables tables;
  tables.PutJson<ChapterConfig>(R"([{"ChapterID": 1, "Difficult": 2}, {"ChapterID": 2, "Difficult": 1},
                                    {"ChapterID": 1, "Difficult": 1}])");
  tables.PutJson<ResDef::SoundUIConfig>(R"([{"UIName": "MailUI"}])");
  const Table<ChapterConfig> chapters;
  const ChapterConfig* rows = chapters.begin();

  // The key parts may be an enum, a signed or an unsigned number; the enum value has to equal 2 to
  // match the first row.
  EXPECT_EQ(chapters.Find(1, ResDef::LevelDifficultType::DifficultElite), rows);
  EXPECT_EQ(chapters.Find(2u, 1), rows + 1);
  EXPECT_THAT(chapters.Where(&ChapterConfig::ChapterID, 1), testing::ElementsAre(rows, rows + 2));
  EXPECT_THAT(chapters.Where(&ChapterConfig::Difficult, 1), testing::ElementsAre(rows + 1, rows + 2));
  EXPECT_THAT(chapters.Where(&ChapterConfig::Difficult, 3), testing::IsEmpty());
  EXPECT_NE(Table<ResDef::SoundUIConfig>().Find("MailUI"), nullptr);
  // The whole text has to match, so a mere beginning of "MailUI" finds nothing.
  EXPECT_EQ(Table<ResDef::SoundUIConfig>().Find("Mail"), nullptr);
}

TEST(Table, ABrokenRowIsMetOnceAndLeavesItsTableEmpty) {
  const BaseLogCapture fatalLevelOn;
  TestTables tables;
  // After a 20-byte head with a row count of 1 comes ID 1 with a text length of 0, which has no
  // room for the closing zero.
  tables.PutFile<ResDef::ScriptColorConfig>(
      FromHex("00 00 2D EF 00 00 00 00 00 00 00 00 00 00 00 01 00 00 00 00 00 00 00 01 00 00 00 00"));
  const Table<ResDef::ScriptColorConfig> colors;
  EXPECT_THROW(colors.Find(1), GameError);
  EXPECT_EQ(colors.Find(1), nullptr);
  EXPECT_TRUE(colors.All().empty());
  EXPECT_EQ(tables.LoadCount(), 1);
}

TEST(Table, ARepeatedKeyEndsLookUpsAndEmptiesTheListButNoGroup) {
  TestTables tables;
  tables.PutJson<ChapterConfig>(R"([{"ChapterID": 1, "Difficult": 2}, {"ChapterID": 1, "Difficult": 2},
                                    {"ChapterID": 3, "Difficult": 1}])");
  const Table<ChapterConfig> chapters;
  EXPECT_NE(chapters.Find(1, 2), nullptr);
  EXPECT_EQ(chapters.Find(3, 1), nullptr);
  // The second row repeats the key (1, 2). Find keeps what came before it, All gives nothing, and
  // Where still reaches chapter 3 behind it.
  EXPECT_THAT(chapters.All(), testing::IsEmpty());
  EXPECT_EQ(chapters.Where(&ChapterConfig::ChapterID, 3).size(), 1u);
  EXPECT_THAT(tables.Reports(), testing::ElementsAre("配置表: ChapterConfig 第2行 有重复键值: 1 2 "));
}

TEST(Table, OnlyARowThatWasNamedIsMissed) {
  TestTables tables;
  tables.Put<ChapterConfig>({});
  EXPECT_EQ(Table<ChapterConfig>().Find(7, 1), nullptr);
  EXPECT_THAT(Table<ChapterConfig>().Where(&ChapterConfig::ChapterID, 7), testing::IsEmpty());
  // Find and Where treat absence as an ordinary answer, so the list of missing rows names 8 1 but
  // not 7.
  EXPECT_EQ(Table<ChapterConfig>().Get(8, 1), nullptr);
  EXPECT_THAT(TakeMissingReports(), testing::ElementsAre(testing::HasSubstr("ChapterConfig 8 1")));
}

TEST(Params, OfTwoRowsTheBattleAndTheClientTakeTheSame) {
  TestTables tables;
  tables.PutJson<ResDef::FuncParamConfig>(R"([{"FuncID": 502, "FuncVal": 5}, {"FuncID": 502, "FuncVal": 8}])");
  // The later row wins, the same rule that ResParams follows.
  EXPECT_EQ(Param(ResDef::FuncIdDef{502}), 8);
}

}  // namespace
