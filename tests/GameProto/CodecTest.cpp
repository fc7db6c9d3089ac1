/*
 * Checks the binary form of the records against round trips, known sizes, known bytes and error
 * codes. Types are gathered from the catalog and looked up by name, records are filled from JSON,
 * and the packed bytes are compared or read back. Some tests use the record classes directly to
 * spoil single fields or watch their memory.
 */
#include <gmock/gmock.h>

#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/net/CSNotifyRoleDataDirty.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/GameProto/SampleRecords.h"
#include "Support/QorProtoBase/Hex.h"

namespace {

using Types = std::map<std::string, const RecordType*>;

// Goes down through all nested records. A type without operations is left out of the map, but its
// members are still visited. The prefix is handed down unchanged, which keeps apart types of the
// same name, such as the two called ResAttrImpactData.
void CollectWithMembers(const RecordType& type, const std::string& prefix, Types& types) {
  if (type.operations) types[prefix + type.name] = &type;
  for (const RecordField& field : type.fields) {
    if (field.record) CollectWithMembers(*field.record, prefix, types);
  }
}

// By name; the battle's rows as "BattleCore.Name".
const Types& AllTypes() {
  static const Types types = [] {
    Types all;
    for (const RecordType* type : Catalog::Messages()) CollectWithMembers(*type, "", all);
    for (const RecordType* type : Catalog::ClientTables()) CollectWithMembers(*type, "", all);
    for (const RecordType* type : Catalog::BattleTables()) CollectWithMembers(*type, "BattleCore.", all);
    return all;
  }();
  return types;
}

AnyRecord MakeRecord(const RecordType& type, const JsonValue& json) {
  AnyRecord record(type);
  RecordFromJson(json, type, record.Data());
  return record;
}

// All calls share one buffer, so it is cleared first and the result is a copy that later calls
// cannot change.
Bytes Pack(const auto& record) {
  static PbWriteBuf out(1 << 20);
  out.clearUsedData();
  EXPECT_EQ(record.pack(out), 0);
  return {out.getUsedBytes().begin(), out.getUsedBytes().end()};
}

Bytes PackJson(const std::string& type, std::string_view json) {
  // An unknown type name throws here, so a misspelt case cannot pass unnoticed.
  return Pack(MakeRecord(*AllTypes().at(type), ParseRecordText(json)));
}

TEST(Codec, EveryTypeReadsBackWhatItWroteAlsoIntoAUsedRecord) {
  for (const auto& [name, type] : AllTypes()) {
    // Stands outside the inner loop on purpose. The two samples and the empty record are read into
    // the same object, and anything left over from the one before shows up in the comparison.
    AnyRecord received(*type);
    for (const JsonValue& json : {SampleJson(*type, 0), SampleJson(*type, 1), ToJson(AnyRecord(*type))}) {
      const Bytes bytes = Pack(MakeRecord(*type, json));
      PbReadBuf in(bytes);
      ASSERT_EQ(received.unpack(in), 0) << name;
      // Reading must end exactly where writing did, with nothing left and nothing missing.
      ASSERT_TRUE(in.getLeftSize() == 0 && !in.ranShort()) << name;
      // Dumps a copy, so copying a record is tested along with reading it.
      ASSERT_EQ(ToJson(AnyRecord(received)).Dump(), json.Dump()) << name;
    }
  }
}

// A round trip agrees with any schema; these figures are the server's.
TEST(Codec, KnownSizes) {
  // Without JSON of its own a case packs the default record. The same type may have several sizes:
  // CSItemData takes 17, 21 or 49 bytes depending on its ItemType, which selects the detail that
  // is written.
  const struct {
    const char* type;
    size_t size;
    const char* json = "{}";
  } cases[] = {
      {"ProtoResult", 5},
      {"CSBootyAwardItem", 24},
      {"CSActorAttrData", 232},
      {"CSNotifySvrTime", 12},
      {"CSItemData", 17, R"({"ItemType": "ITEM_PET"})"},
      {"CSItemData", 21, R"({"ItemType": "ITEM_GOODS"})"},
      {"CSItemData", 49, R"({"ItemType": "ITEM_EQUIP"})"},
      {"CSItemData", 170, R"({"ItemType": 2, "Detail": {"EquipDetail": {"EquipHoleStone": [{},{},{},{},{},{},{},{}],
          "ExtraAttrData": {"ExtraAttrList": [{},{},{},{}]},
          "XiLianTmpExtraAttrData": {"ExtraAttrList": [{},{},{},{}]}}}})"},
      {"CSItemUseReq", 16},
      {"CSLongHunItemEntry", 41},
      {"CSFaBaoSpiritEntry", 22},
      {"CSTianGongEntry", 17},
      {"CSLingZhuEntry", 24},
      {"CSTakeCardTakeReq", 5},
      {"CSBagCardData", 2},
      {"CSSummonEntry", 25},
      {"CSBianShenEntry", 17},
      {"CSPetEntry", 42},
      {"CSPetDataRes", 9},
      {"CSSetHeadReq", 13},
      {"CSBuyDataEntry", 24},
      {"CSGetDailySignActDataRes", 18},
      {"CSAchieveEntry", 17},
      {"CSNotifyVipServiceCfg", 19},
      {"CSNotifyRiceFullActData", 21},
      {"CSNotifyFestActCfg", 24},
      {"CSNotifyThemeActCfg", 29},
      {"CSNotifyJiangHuActCfg", 20},
      {"CSNotifyXiaKeXingData", 25},
      {"CsDuoBaoRecordEntry", 29},
      {"CSNotifyCaveTreasureData", 33},
      {"CSNotifyTreasureHuntActData", 37},
      {"CSNotifyTimeLuckActData", 25},
      {"CSNotifyCarnivalTaskData", 29},
      {"BattleCore.FuncParamConfig", 12},
      {"BattleCore.AITaskConfig", 128},
  };
  for (const auto& [type, size, json] : cases) EXPECT_EQ(PackJson(type, json).size(), size) << type;
}

TEST(Codec, KnownBytes) {
  const struct {
    const char *type, *json, *bytes;
  } cases[] = {
      {"CSDanYaoUseItemReq", R"({"DanYaoItemID": 70001, "ItemCnt": 3})", "00 01 11 71 00 00 00 03"},
      {"ProtoResult", R"({"Ret": 1, "Params": ["", "a"]})", "00 00 00 01 02 00 00 00 01 00 00 00 00 02 61 00"},
      {"CSRoleData", R"({"JingJieData": {"Level": 3}})", "00 00 00 00 00 00 00 00 00 01 00 00 00 03 00"},
      {"CSNotifyXiaKeChapterData", R"({"IsXiaKe": 9, "XiaKeValueList": []})", "00 00 00 00 00 00 00 00 00 00 00 00 09"},
      {"ResAttrImpactData", R"({"DataType": 1, "AddType": 2, "Value": 0.5})", "00 01 02 3F 00 00 00"},
      {"BattleCore.ResAttrImpactData", R"({"Value": -0.5})", "00 00 00 FF FF FF FF 80 00 00 00"},
  };
  // A text is written with its terminator, and its length counts it: "a" gives 00 00 00 02 61 00.
  // Naming JingJieData is enough to set its flag, the 01 before the level. The value 0.5 is a
  // 32-bit float, 3F 00 00 00, while the battle's -0.5 is a 64-bit number with 32 fraction bits,
  // FF FF FF FF 80 00 00 00.
  for (const auto& [type, json, bytes] : cases) EXPECT_EQ(ToHex(PackJson(type, json)), bytes) << type;
}

TEST(Codec, UnpackingAnswersTheFirstFailure) {
  const struct {
    const char *fault, *type, *bytes;
    int code;
  } cases[] = {
      {"a full list", "CSBootyAwardList", "00 00 00 40", 0},
      {"a count above the maximum", "CSBootyAwardList", "00 00 00 41", -7},
      {"a negative count", "CSBootyAwardList", "FF FF FF FF", -6},
      {"an unsigned count has no lower bound", "CSNotifySpiritData", "FF FF FF FF FF", -7},
      {"a count that stands earlier", "CSNotifyXiaKeChapterData", "00 00 00 00 00 00 00 00 00 00 00 33 00", -7},
      {"a flag of 2", "CSRoleData", "02", -7},
      {"missing numbers are no failure", "UinInfo", "00", 0},
      {"a missing text is", "CSRoleRenameReq", "00", -4},
      {"a text beyond the data", "CSRoleRenameReq", "00 00 00 09 61", -3},
      {"a failing element", "ProtoResult", "00 00 00 01 01 00 00 00 41", -3},
  };
  // The count 0x40 is 64, the most that list takes, and 0x41 is refused. FF FF FF FF is -1 for a
  // signed count but far above the maximum for an unsigned one. The full list passes although no
  // element follows, because numbers beyond the end of the data are no failure, whereas a text
  // needs its length and its bytes.
  for (const auto& [fault, type, hex, code] : cases) {
    const Bytes bytes = FromHex(hex);
    PbReadBuf in(bytes);
    EXPECT_EQ(AnyRecord(*AllTypes().at(type)).unpack(in), code) << fault;
  }
}

TEST(Codec, PackingRefusesWhatThePeerWould) {
  const struct {
    const char* fault;
    void (*spoil)(net::CSRoleData&);
    int code;
  } cases[] = {
      {"a flag of 2", [](net::CSRoleData& role) { role.HaveBagData = 2; }, -7},
      {"a list whose size wraps in its count", [](net::CSRoleData& role) { role.KvAttrData.AttrItem.resize(256); }, -7},
      {"a long text", [](net::CSRoleData& role) { role.H5GameData.Url.resize(512, 'a'); }, -3},
      {"no room", [](net::CSRoleData& role) { role.H5GameData.Url.resize(511, 'a'); }, -1},
  };
  for (const auto& [fault, spoil, code] : cases) {
    // Both flags are set so that the list and the text are packed at all. A size of 256 would read
    // 0 in a one-byte count and must not go out as an empty list. With its terminator a text of
    // 511 takes 512 and fits its field, while 512 does not.
    net::CSRoleData role{.HaveKvAttrData = 1, .HaveH5GameData = 1};
    spoil(role);
    // Too small for the longest text that is allowed, which therefore fails for want of room. The
    // other faults must be answered with their own codes.
    PbWriteBuf out(100);
    EXPECT_EQ(role.pack(out), code) << fault;
  }
}

TEST(Codec, AReusedMessageKeepsTheMemoryOfItsNestedLists) {
  const Bytes twoItems = Pack(FromJson<net::CSBagData>(SampleJson(net::CSBagData::kType, 1)));
  net::CSBagData bag;
  const auto stonesAfter = [&](const Bytes& bytes) {
    PbReadBuf in(bytes);
    bag.unpack(in);
    // Read as const, an index beyond the list's size yields an item without stones, so this is
    // null after an empty bag.
    return std::as_const(bag).ItemData[1].Detail.EquipDetail.EquipHoleStone.data();
  };
  const net::CSEquipHoleStone* stones = stonesAfter(twoItems);
  ASSERT_NE(stones, nullptr);
  EXPECT_EQ(stonesAfter(Pack(net::CSBagData())), nullptr);
  // Looks past the list's size into its storage, where the second item still holds its stones'
  // memory.
  EXPECT_EQ(bag.ItemData.data()[1].Detail.EquipDetail.EquipHoleStone.data(), stones);
  // The same address again shows that the second reading filled the kept memory instead of
  // allocating anew.
  EXPECT_EQ(stonesAfter(twoItems), stones);
}

}  // namespace
