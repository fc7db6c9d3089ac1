// Config tables for a test: the packed sample content, with the test's own rows in place of some tables.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "GameProto/codec/RecordJson.h"
#include "GameProto/codec/TableWriter.h"
#include "QorProtoBase/TableSource.h"

class TestTables {
 public:
  // Becomes the table source of the client and of the battle. Put rows before the first lookup in their table.
  TestTables();

  template <typename Row>
  void Put(const std::vector<Row>& rows) {
    TableWriter writer;
    for (const Row& row : rows) writer.Add(row);
    PutFile<Row>(writer.File());
  }

  // Takes an array of rows as content/tables has them.
  template <typename Row>
  void PutJson(std::string_view text) {
    const JsonValue json = ParseRecordText(text);
    std::vector<Row> rows;
    for (const JsonValue& row : json.Items()) rows.push_back(FromJson<Row>(row));
    Put(rows);
  }

  template <typename Row>
  void PutFile(Bytes file) {
    m_state->files[{Row::kFamily, Row::kName}] = std::move(file);
  }

  // What a source would answer; no bytes for a missing table.
  Bytes File(TableFamily family, std::string_view name) const { return m_state->File(family, name); }

  // All that the reader and the indexes have reported so far; it goes to BLogger as well.
  const std::vector<std::string>& Reports() const { return m_state->reports; }
  int LoadCount() const { return m_state->loadCount; }

 private:
  class Source;

  struct State {
    Bytes File(TableFamily family, std::string_view name) const;

    std::map<std::pair<TableFamily, std::string>, Bytes> files;
    std::vector<std::string> reports;
    int loadCount = 0;
  };

  std::shared_ptr<State> m_state = std::make_shared<State>();
};
