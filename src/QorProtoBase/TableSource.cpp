/*
 * Chooses where the tables of each family come from and passes reports about them to BLogger. An
 * installed source comes first; otherwise a built-in one asks the loader given to
 * SetFallbackTables. The choice is made anew at each call of Of, so Install affects later loads
 * only.
 */
#include "QorProtoBase/TableSource.h"

#include <array>

#include "QorProtoBase/BLogger.h"
#include "QorProtoBase/FallbackTables.h"

namespace {

TableLoader g_loadFallbackTable = nullptr;

// Without a loader every table is missing.
class FallbackTables final : public TableSource {
 public:
  explicit FallbackTables(TableFamily family) : m_family(family) {}

  std::optional<std::vector<uint8_t>> Load(std::string_view name) override {
    // Empty bytes, not an absent value, so that ReadTable reports the failed load.
    return g_loadFallbackTable != nullptr ? g_loadFallbackTable(m_family, name) : std::vector<uint8_t>();
  }

 private:
  TableFamily m_family;
};

// The family's value is the index, so a further family needs a larger array.
std::shared_ptr<TableSource>& InstalledSource(TableFamily family) {
  static std::array<std::shared_ptr<TableSource>, 2> sources;
  return sources[static_cast<size_t>(family)];
}

}  // namespace

TableSource& TableSource::Of(TableFamily family) {
  static FallbackTables clientTables(TableFamily::Client);
  static FallbackTables battleTables(TableFamily::Battle);
  const std::shared_ptr<TableSource>& source = InstalledSource(family);
  // Installing null brings the fallback back. The returned reference does not keep an installed
  // source alive once Install replaces it.
  if (source) return *source;
  return family == TableFamily::Client ? clientTables : battleTables;
}

void SetFallbackTables(TableLoader load) { g_loadFallbackTable = load; }

void TableSource::Install(TableFamily family, std::shared_ptr<TableSource> source) {
  InstalledSource(family) = std::move(source);
}

bool TableSource::IsInstalled(TableFamily family) { return InstalledSource(family) != nullptr; }

void TableSource::Report(TableFault fault, const std::string& text) {
  // The text is passed as an argument, so braces in it are not taken for placeholders.
  switch (fault) {
    case TableFault::Warning: BLogger::Warning("{0}", text); break;
    case TableFault::Error: BLogger::Error("{0}", text); break;
    case TableFault::Fatal: BLogger::Fatal("{0}", text); break;
    case TableFault::EditorFatal: BLogger::EditorFatal("{0}", text); break;
  }
}
