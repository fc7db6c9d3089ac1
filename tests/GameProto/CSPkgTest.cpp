/*
 * Checks how packages are framed, recognised and held. Packing writes head and body and then fills
 * in the length, while unpacking chooses the message type by the command in the head. The last
 * tests cover the body's ownership of its message and the catalog's lookup by command.
 */
#include "GameProto/net/CSPkg.h"

#include <gtest/gtest.h>

#include "GameProto/codec/Catalog.h"
#include "GameProto/net/CSNotifyRoleDataDirty.h"
#include "GameProto/net/SessionMessages.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/PbReadBuf.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "Support/QorProtoBase/Hex.h"

namespace net {
namespace {

TEST(CSPkg, PatchesLengthAndVersionWhereverItStarts) {
  CSPkg package{CSActLogoutReq()};
  package.Head.Echo = 5;
  PbWriteBuf out(200);
  // The package starts at offset 100, yet its length must read 00 11, the 17 bytes counted from
  // its own start.
  out.reserve(100);
  ASSERT_EQ(package.pack(out), 0);
  EXPECT_EQ(ToHex(out.getUsedBytes().subspan(100)), "32 43 07 D7 00 11 00 01 00 00 00 05 00 00 00 00 00");
}

TEST(CSPkg, RefusesAMissingMessageAndALengthThatDoesNotFitItsField) {
  PbWriteBuf out(102'400);
  CSPkg package;
  package.Head.Cmd = CSNotifyRoleDataDirty::kCmd;
  EXPECT_EQ(package.pack(out), PbError::PB_ERR_ARG_IS_NULL);

  package.create();
  CSRoleData& role = package.Body.Get<CSNotifyRoleDataDirty>().RoleData;
  role.HaveBagData = 1;
  role.BagData.ItemData.resize(1024);
  for (CSItemData& item : role.BagData.ItemData) {
    item.ItemType = 2;
    // An equipment item without stones packs to 49 bytes, so 1024 of them would take only 50176.
    // The stones bring the total above 65535.
    item.Detail.EquipDetail.EquipHoleStone.resize(4);
  }
  out.clearUsedData();
  EXPECT_EQ(package.pack(out), PbError::PB_ERR_WRITE_BUFF_INSUFFIX);
  EXPECT_GT(out.getUsedSize(), 65'535u);
}

TEST(CSPkg, Unpacking) {
  const struct {
    const char *situation, *bytes;
    bool isWhole;
    int code;
    size_t consumed;
    bool hasMessage;
  } cases[] = {
      {"whole", "32 44 07 D7 00 09 00 01 07", true, 0, 9, true},
      {"more bytes than fields", "32 44 07 D7 00 0A 00 01 07 FF", true, 0, 9, true},
      {"an unknown command", "32 44 07 DB 00 09 00 01 07", true, 0, 8, false},
      {"another version", "32 44 07 D7 00 09 00 02 07", true, -20, 0, false},
      {"cut off, which only IsWhole tells", "32 44 07 D7 00 0A 00 01 07", false, 0, 0, false},
      {"a length within the head", "32 44 07 D7 00 07 00 01 07", false, 0, 9, true},
      {"no length at all", "32 44 07 D7 00", false, -20, 0, false},
  };
  // The head takes eight bytes and the message one, hence the length 9. An unknown command uses up
  // just the head and is no error. A cut-off package also answers 0 but consumes nothing, so a
  // caller has to ask IsWhole first.
  for (const auto& [situation, hex, isWhole, code, consumed, hasMessage] : cases) {
    SCOPED_TRACE(situation);
    const Bytes bytes = FromHex(hex);
    PbReadBuf in(bytes);
    CSMiniPkg package;
    EXPECT_EQ(CSMiniPkg::IsWhole(bytes), isWhole);
    EXPECT_EQ(package.unpack(in), code);
    EXPECT_EQ(in.getUsedSize(), consumed);
    const auto* message = package.Body.Find<CSActLogoutReq>();
    EXPECT_EQ(message && message->Reserve == 7, hasMessage);
  }
}

TEST(CSPkgBody, KeepsItsMessageGivesNoOtherAndCopiesIt) {
  CSPkg package{CSActLoginReq{.Uin = 7}};
  package.create();
  const CSPkg copy = package;
  package.Body.Get<CSActLoginReq>().Uin = 8;
  // A second create() keeps the message that is there, and the copy has its own, which the change
  // to 8 does not reach.
  EXPECT_EQ(copy.Body.Get<CSActLoginReq>().Uin, 7u);
  EXPECT_THROW(copy.Body.Get<CSActLoginRes>(), GameError);
  EXPECT_THROW(package.Body.Get<CSActLoginRes>(), GameError);
}

TEST(Catalog, FindsEveryMessageByItsCommandAndNoOther) {
  for (const RecordType* message : Catalog::Messages()) ASSERT_EQ(Catalog::FindMessage(message->cmd), message);
  // The last number would pass for 2001 if it were cut to 16 bits.
  for (const int32_t cmd : {-1, 0, 2011, 65'535, 2001 + 65'536}) EXPECT_EQ(Catalog::FindMessage(cmd), nullptr) << cmd;
}

}  // namespace
}  // namespace net
