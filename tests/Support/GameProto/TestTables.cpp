/*
 * Installs one table source for each family, both backed by the same state. A lookup takes the
 * test's own file first and the packed one otherwise, while loads and reports are noted for the
 * test.
 */
#include "Support/GameProto/TestTables.h"

#include <fstream>
#include <iterator>

#include "QorProtoBase/Format.h"
#include "Support/Paths.h"

class TestTables::Source final : public TableSource {
 public:
  // Shares the state, so a source that is still installed stays usable after its TestTables is
  // gone.
  Source(TableFamily family, std::shared_ptr<State> state) : m_family(family), m_state(std::move(state)) {}

  std::optional<Bytes> Load(std::string_view name) override {
    ++m_state->loadCount;
    return m_state->File(m_family, name);
  }

  void Report(TableFault fault, const std::string& text) override {
    m_state->reports.push_back(text);
    TableSource::Report(fault, text);
  }

 private:
  TableFamily m_family;
  std::shared_ptr<State> m_state;
};

TestTables::TestTables() {
  for (const TableFamily family : {TableFamily::Client, TableFamily::Battle}) {
    TableSource::Install(family, std::make_shared<Source>(family, m_state));
  }
}

Bytes TestTables::State::File(TableFamily family, std::string_view name) const {
  // The family is part of the key: a table put for the client leaves the battle's table of that
  // name alone.
  if (const auto own = files.find({family, std::string(name)}); own != files.end()) return own->second;
  const char* folder = family == TableFamily::Client ? "ResBin" : "ResBin_fp";
  std::ifstream file(Format("{0}/Config/{1}/{2}.bytes", TestPaths::PackedTables(), folder, name), std::ios::binary);
  // A file that can't be opened gives empty bytes, not an error.
  return {std::istreambuf_iterator<char>(file), {}};
}
