/*
 * A whole table is unpacked record by record and turned into JSON rows, labelled so that a failing
 * test can name the row. HasColumn searches a record type, nested records included, for a field
 * name.
 */
#include "StandIn/content/ContentRows.h"

#include <gtest/gtest.h>

#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/ResBinUtil.h"
#include "QorProtoBase/TableSource.h"
#include "QorProtoBase/Text.h"

namespace StandIn {

std::vector<ContentRow> ContentRowsOf(const RecordType& table, TableFamily family) {
  const std::vector<uint8_t> file = TableSource::Of(family).Load(table.name).value();
  PbReadBuf in(file);
  const std::span<const DeclaredKey> keys = Catalog::Keys();
  // Null for a table without a declared key; its rows then keep their number as the label.
  const DeclaredKey* key = FindIn(keys, &DeclaredKey::table, table.name);
  std::vector<ContentRow> rows(ResBinUtil::ParseHead(in)->resnum);
  for (size_t i = 0; i < rows.size(); ++i) {
    AnyRecord record(table);
    // Records follow one another in the buffer and each unpack moves it on, so after a failure the
    // later rows cannot be relied on.
    EXPECT_EQ(record.unpack(in), 0) << table.name;
    rows[i] = {Format("{0}, row {1}", table.name, i + 1), ToJson(record)};
    if (key == nullptr) continue;
    rows[i].place = table.name;
    // The key's columns are joined in their declared order, so columns "PetID,Level" would give
    // "PetPromotionConfig, PetID 22001, Level 3".
    for (const std::string& column : Split(key->columns, ',')) {
      rows[i].place += Format(", {0} {1}", column, rows[i].fields[column].Text());
    }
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
