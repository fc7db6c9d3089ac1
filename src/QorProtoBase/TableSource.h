// Where config tables come from and where their faults are reported: one source for the client, one for the battle.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// The client's rows (namespace ResDef) hold floats, the battle's (namespace BattleCore) fixed-point numbers.
enum class TableFamily : uint8_t { Client, Battle };

enum class TableFault : uint8_t { Warning, Error, Fatal, EditorFatal };

class TableSource {
 public:
  // The source that rows of this family are read from; until one is installed, every table is missing.
  static TableSource& Of(TableFamily family);
  static void Install(TableFamily family, std::shared_ptr<TableSource> source);
  static bool IsInstalled(TableFamily family);

  virtual ~TableSource() = default;

  // The file of the record type with this name. No bytes make the reader report the table as failed;
  // nothing means that the source has already said why.
  virtual std::optional<std::vector<uint8_t>> Load(std::string_view name) = 0;

  // Goes to BLogger unless overridden. May throw, as the loggers' Fatal does.
  virtual void Report(TableFault fault, const std::string& text);
};
