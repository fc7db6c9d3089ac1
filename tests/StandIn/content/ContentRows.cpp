#include "StandIn/content/ContentRows.h"

#include <gtest/gtest.h>

#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/ResBinUtil.h"
#include "QorProtoBase/TableSource.h"

namespace StandIn {

std::vector<ContentRow> ContentRowsOf(const RecordType& table, TableFamily family) {
  const std::vector<uint8_t> file = TableSource::Of(family).Load(table.name).value();
  PbReadBuf in(file);
  std::vector<ContentRow> rows(ResBinUtil::ParseHead(in)->resnum);
  for (size_t i = 0; i < rows.size(); ++i) {
    AnyRecord record(table);
    EXPECT_EQ(record.unpack(in), 0) << table.name;
    rows[i] = {Format("{0}, row {1}", table.name, i + 1), ToJson(record)};
  }
  return rows;
}

bool HasColumn(const RecordType& type, std::string_view column) {
  for (const RecordField& field : type.fields) {
    if (field.name == column || (field.record != nullptr && HasColumn(*field.record, column))) return true;
  }
  return false;
}

}  // namespace StandIn
