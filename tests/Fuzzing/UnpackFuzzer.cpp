// Feeds arbitrary bytes to every decoder of outside data. The first two bytes choose the message or row type.

#include <cstdlib>
#include <vector>

#include "GameProto/ResDef/GoodsConfig.h"
#include "GameProto/codec/AnyRecord.h"
#include "GameProto/codec/Catalog.h"
#include "GameProto/net/CSPkg.h"
#include "QorProtoBase/PbWriteBuf.h"
#include "QorProtoBase/ResBinUtil.h"
#include "QorProtoBase/Text.h"

namespace {

std::vector<AnyRecord> OneOfEachType() {
  std::vector<AnyRecord> records;
  for (const auto types : {Catalog::Messages(), Catalog::ClientTables(), Catalog::BattleTables()}) {
    for (const RecordType* type : types) records.emplace_back(*type);
  }
  return records;
}

Bytes PackOrAbort(const AnyRecord& record) {
  static PbWriteBuf out(16 << 20);
  out.clearUsedData();
  if (record.pack(out) != PbError::PB_NO_ERROR) std::abort();
  return {out.getUsedBytes().begin(), out.getUsedBytes().end()};
}

// What unpacks must pack again, and must not depend on what the record held before.
void UnpackRecord(std::span<const uint8_t> bytes) {
  static std::vector<AnyRecord> usedRecords = OneOfEachType();
  PbReadBuf in(bytes);
  uint16_t choice = 0;
  in.read(choice);
  PbReadBuf again = in;

  AnyRecord& used = usedRecords[choice % usedRecords.size()];
  AnyRecord fresh(*used.Type());
  const PbResult code = used.unpack(in);
  if (fresh.unpack(again) != code) std::abort();
  if (code == PbError::PB_NO_ERROR && PackOrAbort(used) != PackOrAbort(fresh)) std::abort();
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  const std::span<const uint8_t> bytes(data, size);
  UnpackRecord(bytes);

  PbReadBuf in(bytes);
  net::CSPkg().unpack(in);
  in.set(bytes);
  net::CSMiniPkg().unpack(in);

  std::vector<ResDef::GoodsConfig> rows;
  ResBinUtil::ReadRows(bytes, rows);
  return 0;
}
