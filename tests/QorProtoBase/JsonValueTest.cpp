/*
 * Checks that JSON survives parsing and writing unchanged, that lookups answer a fallback instead
 * of failing, and that broken texts are refused with a line.
 */
#include <gmock/gmock.h>

#include "QorProtoBase/Json.h"

namespace {

TEST(JsonValue, KeepsTheOrderOfKeysAndTheDigitsOfNumbers) {
  const std::string text = R"({"z":0.10,"a":[18446744073709551615,-3,1e-3,true,null],"侠":"a\"\n\u0001"})";
  const JsonValue json = JsonValue::Parse(text).value();
  // Numbers keep their spelling: 0.10 and 1e-3 would otherwise come back as 0.1 and 0.001.
  EXPECT_EQ(json.Dump(), text);
  EXPECT_EQ(JsonValue::Parse(json.Dump(JsonValue::Layout::Indented)), json);
  EXPECT_TRUE(json["z"].IsFraction());
  EXPECT_EQ(json["a"][0].AsUInt64(), UINT64_MAX);
}

TEST(JsonValue, AnswersTheFallbackForWhatIsMissingOrDoesNotFit) {
  const JsonValue json = JsonValue::Parse(R"({"big": 3000000000, "half": 0.5, "text": "1", "k": 1, "k": 2})").value();
  // 3000000000 is above the int limit of 2147483647, 0.5 is no whole number, and the text "1" is
  // not converted.
  for (const char* key : {"big", "half", "text", "absent"}) EXPECT_EQ(json[key].AsInt(-1), -1) << key;
  EXPECT_TRUE(json["absent"]["deeper"][3].IsNull());
  EXPECT_EQ(json["big"].AsString(), "");
  // Of two equal keys the last one counts.
  EXPECT_EQ(json["k"].AsInt(), 2);
}

TEST(JsonValue, RefusesBrokenTextsWithTheirLine) {
  const struct {
    std::string text;
    int line;
  } cases[] = {
      {"", 1},         {"[1,\n2,\n]", 3},
      {"{}\n{}", 2},   {"\n// note\n1", 2},
      {"\"\xFF\"", 1}, {"\n" + std::string(100'000, '['), 2},
  };
  for (const auto& [text, line] : cases) {
    JsonError error;
    EXPECT_FALSE(JsonValue::Parse(text, &error)) << text.substr(0, 20);
    EXPECT_EQ(error.line, line) << error.message;
  }
  EXPECT_TRUE(JsonValue::Parse("// note\n1", nullptr, JsonValue::Comments::Allow));
}

}  // namespace
