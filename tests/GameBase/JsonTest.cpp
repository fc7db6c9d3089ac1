/*
 * Exercises the JSON service through its DJson front: reading by key and index, refusing bad text,
 * writing back and building by hand. The fixture registers an implementation before each test,
 * which also undoes the test that removes it.
 */
#include "GameBase/json/JsonImp.h"
#include "QorProtoBase/GameError.h"

namespace TzGame {
namespace {

class JsonService : public testing::Test {
 protected:
  JsonService() { DJson::RegistImp(std::make_shared<JsonImp>()); }
};

TEST_F(JsonService, ReadsByKeyAndInsistsOnTheKind) {
  const DJsonDataPtr json = DJson::Deserialize(R"({"a":0,"b":"x","c":[1,2],"d":{"e":true},"n":null,"f":1.5,
                                                   "a":4294967297})");
  ASSERT_TRUE(json);
  EXPECT_THAT(json->GetDictKeyList(), testing::ElementsAre("a", "b", "c", "d", "n", "f"));
  // The repeated key keeps its first place in the list but takes the last value. 4294967297 is
  // 2^32+1, which wraps to 1 as an int.
  EXPECT_EQ(json->GetIntDataByKey("a"), 1);
  EXPECT_EQ(json->GetJsonDataByKey("c")->ArrayCount(), 2);
  EXPECT_TRUE(json->GetJsonDataByKey("d")->ContainsKey("e"));
  // A null value and an absent key read alike, whereas a value of another kind throws.
  for (const char* absent : {"n", "missing"}) {
    EXPECT_EQ(json->GetStringDataByKey(absent), std::nullopt);
    EXPECT_EQ(json->GetIntDataByKey(absent), 0);
  }
  EXPECT_THROW(json->GetStringDataByKey("a"), GameError);
  EXPECT_THROW(json->GetInt64DataByKey("f"), GameError);
}

TEST_F(JsonService, ReadsByIndex) {
  const DJsonDataPtr json = DJson::Deserialize(R"([5,"x",null])");
  EXPECT_EQ(json->GetIntDataByIndex(0), 5);
  EXPECT_EQ(json->GetStringDataByIndex(1), "x");
  EXPECT_EQ(json->GetStringDataByIndex(2), std::nullopt);
  // By index, null is not taken for 0 as it is by key; only an index out of range is.
  EXPECT_THROW(json->GetIntDataByIndex(2), GameError);
  EXPECT_EQ(json->GetIntDataByIndex(3), 0);
  EXPECT_EQ(json->GetIntDataByIndex(-1), 0);
}

TEST_F(JsonService, OnlyObjectsAndArraysAreDocuments) {
  for (const char* text : {"", "null", "7", "\"x\"", "{\"a\":", "[1,]"}) EXPECT_FALSE(DJson::Deserialize(text)) << text;
}

TEST_F(JsonService, WritesBackWhatItRead) {
  for (const char* text : {R"({"a":[1,{"b":null},[]],"c":{},"d":false,"e":2.5})", R"(["\"\\\b\t\n\f\r\u0001"])",
                           R"(["\u007f\u4e2d\ud83d\ude00"])"}) {
    EXPECT_EQ(DJson::Serialize(*DJson::Deserialize(text)), text);
  }
}

TEST_F(JsonService, BuildsDocumentsFromSharedNodes) {
  DJsonData root;
  root.AddArrayData(1);
  // Array data alone in a node built by hand gives no document; once keys are added, the array
  // entry is left out.
  EXPECT_EQ(DJson::Serialize(root), std::nullopt);

  const auto child = std::make_shared<DJsonData>();
  root.AddDictData("k", 7);
  root.AddDictData("child", child);
  root.AddDictData("k", "again");
  // Added after the child was attached, yet it is written, because the root shares the node.
  child->AddDictData("tiny", 0.00001f);
  EXPECT_EQ(DJson::Serialize(root), R"({"k":"again","child":{"tiny":0.00001}})");
}

TEST_F(JsonService, AnswersItsDefaultsWithoutAnImplementation) {
  DJson::RegistImp(nullptr);
  EXPECT_FALSE(DJson::Deserialize("{}"));
  EXPECT_EQ(DJson::Serialize(DJsonData()), "");
}

}  // namespace
}  // namespace TzGame
