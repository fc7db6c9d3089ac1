/*
 * Feeds PackTables a map from source paths to JSON texts and checks what comes back: the packed
 * files by path and the list of mistakes. Good sources are read back through the row readers, so
 * both the bytes and the values are tested. Faulty sources must give one mistake that says where
 * it lies, and no files at all.
 */
#include "tablepacker/TablePacker.h"

#include <gmock/gmock.h>

#include "GameProto/BattleCore/FuncParamConfig.h"
#include "GameProto/ResDef/RandomSkillLibraryConfig.h"
#include "GameProto/ResDef/TextConfig.h"
#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/texts/CommonTexts.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/ResBinUtil.h"
#include "Support/GameProto/SampleRecords.h"

namespace {

using Sources = std::map<std::string, std::string>;

// Whether `authored` says all that `read` holds; the battle's rows have fewer columns.
bool IsPartOf(const JsonValue& read, const JsonValue& authored) {
  // The walk goes over what was read, so an authored column that the row type lacks is passed
  // over, while a value that was read must match the authored one.
  for (const auto& [key, value] : read.Members()) {
    if (!IsPartOf(value, authored[key])) return false;
  }
  for (size_t i = 0; i < read.Items().size(); ++i) {
    if (!IsPartOf(read[i], authored[i])) return false;
  }
  return read.Text() == authored.Text();
}

// A path that was not packed throws at at(). A file that is not read whole fails the test but
// still hands back the rows it gave.
template <typename Row>
std::vector<Row> RowsOf(const PackedTables& packed, const std::string& path) {
  std::vector<Row> rows;
  EXPECT_EQ(ResBinUtil::ReadRows(packed.files.at(path), rows).status, ResBinOutcome::Status::Whole);
  return rows;
}

TEST(TablePacker, EveryTableIsAuthoredOnceAndReadInBothForms) {
  const std::pair<const char*, std::span<const RecordTypePointer>> forms[] = {{"ResBin", Catalog::ClientTables()},
                                                                              {"ResBin_fp", Catalog::BattleTables()}};
  std::map<std::string, JsonValue> authored;
  Sources sources;
  for (const auto& [folder, tables] : forms) {
    // A table may stand in both lists under one name. emplace keeps the first sample, so the
    // client's row is the authored one, and the battle's form is later checked as a part of it.
    for (const RecordType* type : tables) authored.emplace(type->name, SampleJson(*type));
  }
  for (const auto& [name, row] : authored) sources[name + ".json"] = "[" + row.Dump() + "]";

  const PackedTables packed = PackTables(sources);
  ASSERT_THAT(packed.mistakes, testing::IsEmpty());
  for (const auto& [folder, tables] : forms) {
    for (const RecordType* type : tables) {
      PbReadBuf in(packed.files.at(Format("Config/{0}/{1}.bytes", folder, type->name)));
      AnyRecord row(*type);
      // ParseHead moves the buffer past the head, so it has to run before unpack. After the single
      // row nothing may be left over, or the writer and the reader disagree about the layout.
      ASSERT_EQ(ResBinUtil::ParseHead(in).value().resnum, 1u) << type->name;
      ASSERT_TRUE(row.unpack(in) == 0 && in.getLeftSize() == 0) << type->name;
      EXPECT_TRUE(IsPartOf(ToJson(row), authored[type->name])) << ToJson(row).Dump();
    }
  }
}

TEST(TablePacker, JoinsFilesCountsArgumentsAndLeavesBareHeads) {
  const PackedTables packed = PackTables({
      {"b/TextConfig.json", R"({"7": "{{0}} {x}"})"},
      {"a/TextConfig.json", R"({"ID_LABEL_COMM_CONFIRM": "{1:D2}和{0}"})"},
      {"a/FuncParamConfig.json", R"({"RecordMaxDamage": 2000000001.1})"},
  });
  // Files of one name in different folders make one table, and the rows of a/ come before those of
  // b/. The second field counts the arguments: {1:D2} and {0} make 2, while the doubled braces of
  // {{0}} and the name in {x} make none.
  const auto texts = RowsOf<ResDef::TextConfig>(packed, "Config/ResBin/TextConfig.bytes");
  EXPECT_THAT(texts, testing::ElementsAre(testing::FieldsAre(20010001, 2, "{1:D2}和{0}"),
                                          testing::FieldsAre(7, 0, "{{0}} {x}")));

  // Neither a float nor a double holds all these bits.
  const auto params = RowsOf<BattleCore::FuncParamConfig>(packed, "Config/ResBin_fp/FuncParamConfig.bytes");
  // The value has 32 bits after the point. 0.1 * 2^32 is 429,496,729.6, and the fraction is cut
  // off, not rounded up.
  EXPECT_EQ(params.at(0).FuncVal.RawValue(), (int64_t{2'000'000'001} << 32) + 429'496'729);
  // No source was given for GoodsConfig, yet its file is there and holds a head without rows.
  EXPECT_EQ(packed.files.at("Config/ResBin/GoodsConfig.bytes").size(), ResFileHead::kSize);
}

TEST(TablePacker, TextsTakeTheirNumbersFromRows) {
  const PackedTables packed = PackTables({
      {"a/SkillBaseConfg.json", R"([{"SkillID": 7, "AttrDamageData": [{"Param1": 1.5}]}])"},
      {"b/BuffAttrConfig.json", R"([{"BuffID": 8, "AttrData": [)"
                                R"({"DataType": 1, "AddType": 2, "Value": -0.125},)"
                                R"({"DataType": 2, "AddType": 1, "Value": 30}]}])"},
      {"b/RandomSkillLibraryConfig.json",
       R"([{"ID": 1, "SkillID": 7, "BuffID": 8, "Desc": "造成{SkillID>SkillBaseConfg)"
       R"(.AttrDamageData.Param1%}，降低{BuffID>BuffAttrConfig.AttrData.Value%}，加)"
       R"({BuffID>BuffAttrConfig.AttrData.1.Value}点，至{0}级"}])"},
  });
  const auto rows = RowsOf<ResDef::RandomSkillLibraryConfig>(packed, "Config/ResBin/RandomSkillLibraryConfig.bytes");
  // A placeholder takes an id from its own row, finds the row with that id in the named table and
  // follows the path from there. SkillID 7 leads to 1.5, which % shows as 150%. The value -0.125
  // becomes 12.5% without its sign. Without an index the first item of a list is taken; .1. picks
  // the second, which gives 30. A plain {0} stays for the game to fill.
  EXPECT_EQ(rows.at(0).Desc, "造成150%，降低12.5%，加30点，至{0}级");
}

TEST(TablePacker, AMistakeNamesFileRowAndField) {
  // These sources hold no mistake by themselves, since each case below must yield a single one.
  // That includes booty 9, which level/ repeats without complaint, whereas b/ may not take booty 8
  // from a/. The two references.json files add up and do not replace one another.
  const Sources sound = {
      {"a/references.json", R"({"AITaskConfig.SubAIList": "AITaskConfig.ID"})"},
      {"b/references.json", R"({"MonsterCfg.AITaskID": "AITaskConfig.ID"})"},
      {"a/AITaskConfig.json", R"([{"ID": 1}])"},
      {"a/BootyConfig.json", R"([{"BootyID": 8}, {"BootyID": 9}])"},
      {"level/BootyConfig.json", R"([{"BootyID": 9}])"},
  };
  const struct {
    const char *file, *text, *mistake;
  } cases[] = {
      {"b/Monster.json", "[]", "b/Monster.json: the schema has no table Monster"},
      {"b/MonsterCfg.json", "[\n{,", "b/MonsterCfg.json: line 2: "},
      {"b/MonsterCfg.json", R"({"1": 2})", "b/MonsterCfg.json: MonsterCfg has more columns than an id and a value"},
      {"b/MonsterCfg.json", R"([{}, {"Hpp": 1}])", "b/MonsterCfg.json: row 2: Hpp: MonsterCfg has no such field"},
      {"b/MonsterCfg.json", R"([{"MoveSpeed": 3e9}])", "b/MonsterCfg.json: row 1: MoveSpeed: 3e9 does not fit"},
      {"b/MonsterCfg.json", R"([{"AITaskID": 2}])", "b/MonsterCfg.json: row 1: AITaskID: no AITaskConfig.ID is 2"},
      {"b/AITaskConfig.json", R"([{"ID": 2, "SubAIList": [1, 3]}])",
       "b/AITaskConfig.json: row 1: SubAIList: no AITaskConfig.ID is 3"},
      {"b/AITaskConfig.json", R"([{"ID": 1}])",
       "b/AITaskConfig.json: row 1: ID 1 is taken by a/AITaskConfig.json: row 1"},
      {"b/BootyConfig.json", R"([{"BootyID": 7, "RandParam": 5}, {"BootyID": 7, "BootyType": 1}])",
       "b/BootyConfig.json: row 1: booty 7 begins without a BootyType"},
      {"b/BootyConfig.json", R"([{"BootyID": 7, "BootyType": 2, "RandParam": 5}, {"BootyID": 7, "BootyType": 1}])",
       "b/BootyConfig.json: row 2: booty 7 has BootyType 2 in b/BootyConfig.json: row 1"},
      {"b/BootyConfig.json", R"([{"BootyID": 8}])",
       "b/BootyConfig.json: row 1: booty 8 is taken by a/BootyConfig.json: row 1"},
      {"b/PetTalentConfig.json", R"([{"Attr": {"DataType": "Damage", "Value": 5}}])",
       "b/PetTalentConfig.json: row 1: Value 5.0 needs a DataType and an AddType"},
      {"b/SkillBaseConfg.json", R"([{"SkillDesc": "{SkillCD}"}])",
       "b/SkillBaseConfg.json: row 1: there is no number SkillCD"},
      {"b/SkillBaseConfg.json", R"([{"SkillID": 3, "SkillDesc": "{SkillID>BuffAttrConfig.BuffID}"}])",
       "b/SkillBaseConfg.json: row 1: BuffAttrConfig has no row 3"},
      {"c/references.json", R"({"AITaskConfig.Id": "AITaskConfig.ID"})",
       "c/references.json: a/AITaskConfig.json: row 1 has no field Id"},
  };
  // Each case adds one file to a fresh copy of the sound sources, so no fault carries over into
  // the next. Rows are counted from 1: in [{}, {"Hpp": 1}] the unknown field is in row 2.
  for (const auto& [file, text, mistake] : cases) {
    Sources sources = sound;
    sources[file] = text;
    const PackedTables packed = PackTables(sources);
    // ElementsAre with one matcher also demands that there is no second mistake, so one fault must
    // not set off others. The start of the message is enough, as a parser's own words may follow
    // it.
    EXPECT_THAT(packed.mistakes, testing::ElementsAre(testing::StartsWith(mistake)));
    EXPECT_TRUE(packed.files.empty());
  }
}

}  // namespace
