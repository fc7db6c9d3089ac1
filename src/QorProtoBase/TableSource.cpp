#include "QorProtoBase/TableSource.h"

#include <array>

#include "QorProtoBase/BLogger.h"

namespace {

class MissingTables final : public TableSource {
 public:
  std::optional<std::vector<uint8_t>> Load(std::string_view) override { return std::vector<uint8_t>(); }
};

std::shared_ptr<TableSource>& InstalledSource(TableFamily family) {
  static std::array<std::shared_ptr<TableSource>, 2> sources;
  return sources[static_cast<size_t>(family)];
}

}  // namespace

TableSource& TableSource::Of(TableFamily family) {
  static MissingTables missing;
  const std::shared_ptr<TableSource>& source = InstalledSource(family);
  return source ? *source : missing;
}

void TableSource::Install(TableFamily family, std::shared_ptr<TableSource> source) {
  InstalledSource(family) = std::move(source);
}

bool TableSource::IsInstalled(TableFamily family) { return InstalledSource(family) != nullptr; }

void TableSource::Report(TableFault fault, const std::string& text) {
  switch (fault) {
    case TableFault::Warning: BLogger::Warning("{0}", text); break;
    case TableFault::Error: BLogger::Error("{0}", text); break;
    case TableFault::Fatal: BLogger::Fatal("{0}", text); break;
    case TableFault::EditorFatal: BLogger::EditorFatal("{0}", text); break;
  }
}
