/*
 * Gives the table reader the bytes of a table by name and passes its faults to DLogger. Load tries
 * a loose file first and then the resource asset; when both are missing it logs a warning and
 * returns an empty optional. InstallClientTables registers one shared source, and calling it again
 * does nothing.
 */
#include "GameLogic/config/ClientTables.h"

#include "Engine/Assets/TextAsset.h"
#include "GameBase/services/DResources.h"
#include "GameLogic/app/DLogger.h"
#include "QorProtoBase/TableSource.h"

namespace TzGame {
namespace {

class ClientTableSource final : public TableSource {
 public:
  std::optional<Bytes> Load(std::string_view name) override {
    if (std::optional<Bytes> file = DResources::LoadLooseTable(Format("ResBin/{0}.bytes", name))) return file;
    const std::string path = Format("Config/ResBin/{0}", name);
    const auto asset = DResources::LoadResourceAsset<Engine::TextAsset>(path);
    if (!asset) {
      DLogger::Warning("加载配置失败: {0}", name);
      return std::nullopt;
    }
    DResources::UnloadBinResource(path);
    return asset->bytes.Copy();
  }

  // Each kind of fault keeps its severity. The text goes in as an argument, so braces inside it
  // are not read as placeholders.
  void Report(TableFault fault, const std::string& text) override {
    switch (fault) {
      case TableFault::Warning: DLogger::Warning("{0}", text); break;
      case TableFault::Error: DLogger::Error("{0}", text); break;
      case TableFault::Fatal: DLogger::Fatal("{0}", text); break;
      case TableFault::EditorFatal: DLogger::EditorFatal("{0}", text); break;
    }
  }
};

}  // namespace

void InstallClientTables() {
  if (TableSource::IsInstalled(TableFamily::Client)) return;
  TableSource::Install(TableFamily::Client, std::make_shared<ClientTableSource>());
}

}  // namespace TzGame
