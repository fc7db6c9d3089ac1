/*
 * Checks the JSON form of records in both directions: battle numbers must come back bit for bit
 * from few digits, and wrong input must be refused with a message that gives the path to the
 * field.
 */
#include "GameProto/codec/RecordJson.h"

#include <gmock/gmock.h>

#include "GameProto/BattleCore/FuncParamConfig.h"
#include "GameProto/net/CSRoleLoginRes.h"
#include "QorProtoBase/GameError.h"

namespace {

using BattleCore::FP;

// The raw value counts steps of 1/2^32. Reading 0.1 gives 429496729.6, cut to 429496729, so one
// digit is enough. For raw 1 the digits need ten places: 0.0000000003 gives 1.29, cut to 1, while
// 0.0000000002 would give 0.
TEST(RecordJson, FixedPointNumbersAreShortAndExact) {
  const struct {
    int64_t raw;
    const char* digits;
  } cases[] = {
      {0, "0.0"},
      {429'496'729, "0.1"},
      {-429'496'729, "-0.1"},
      {1, "0.0000000003"},
      {0xFFFF'FFFF, "0.9999999998"},
      {INT64_MAX, "2147483647.9999999998"},
      {-INT64_MAX, "-2147483647.9999999998"},
  };
  for (const auto& [raw, digits] : cases) {
    const JsonValue json = ToJson(BattleCore::FuncParamConfig{.FuncVal = FP::FromRaw(raw)});
    EXPECT_EQ(json["FuncVal"].Text(), digits);
    EXPECT_EQ(FromJson<BattleCore::FuncParamConfig>(json).FuncVal.RawValue(), raw);
  }
}

TEST(RecordJson, AMistakeNamesItsField) {
  const struct {
    const char *json, *message;
  } cases[] = {
      {R"({"Result": {"Rett": 1}})", "Result.Rett: ProtoResult has no such field"},
      {R"({"LastLogoutTime": -1})", "LastLogoutTime: -1 does not fit this field"},
      {R"({"LastLogoutTime": 1.5})", "LastLogoutTime: 1.5 does not fit this field"},
      {R"({"LastLogoutTime": 1, "LastLogoutTime": 2})", "LastLogoutTime: is given twice"},
      {R"({"Result": {"Ret": "Nope"}})", "Result.Ret: no enumeration has a member \"Nope\""},
      {R"({"Result": {"Params": ["", 5]}})", "Result.Params[1]: expected a text, found 5"},
      {R"({"Result": {"Params": [1,2,3,4,5,6,7,8,9]}})", "Result.Params: has 9 elements, but room for 8"},
      {R"({"RoleData": {"BaseData": {"HeadURL": "二十个汉字正好是六十字节所以多出了一个的"}}})",
       "RoleData.BaseData.HeadURL: has 60 bytes, but room for 59"},
      {R"({"Result": []})", "Result: expected the fields of ProtoResult, found []"},
  };
  // The long HeadURL has 20 characters of three bytes each in UTF-8. Room is measured in bytes, so
  // its 60 exceed the 59 allowed.
  for (const auto& mistake : cases) {
    EXPECT_THAT([&] { FromJsonText<net::CSRoleLoginRes>(mistake.json); },
                testing::ThrowsMessage<GameError>(testing::StrEq(mistake.message)));
  }
}

}  // namespace
