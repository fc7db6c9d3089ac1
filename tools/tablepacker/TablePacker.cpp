/*
 * Reads all authored files first and builds records afterwards, since a text in one table may take
 * numbers from another whose file comes later. AddFile gathers rows and references, and Finish
 * fills the texts, writes the forms of each table and has the rules checked. Mistakes are
 * collected along the way instead of ending the run at the first. If there are any, they are
 * returned without files.
 */
#include "tablepacker/TablePacker.h"

#include <filesystem>

#include "GameProto/codec/Catalog.h"
#include "GameProto/codec/RecordJson.h"
#include "GameProto/codec/TableWriter.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "tablepacker/AuthoredRows.h"
#include "tablepacker/NumbersInTexts.h"
#include "tablepacker/TableRules.h"

namespace {

constexpr std::string_view kReferencesFile = "references.json";

struct TableForm {
  const RecordType* type;
  std::string path;
  TableWriter writer;
};

// The client's form stands first where there is one: it has all columns, the battle's only some.
using TableForms = std::vector<TableForm>;

class Packer {
 public:
  Packer() {
    // The client's tables have to be added first: AddRow and AddRows take the front form as the
    // one with all columns.
    AddForms(Catalog::ClientTables(), "Config/ResBin");
    AddForms(Catalog::BattleTables(), "Config/ResBin_fp");
  }

  void AddFile(const std::string& path, std::string_view text) {
    NoteMistake(path, [&] {
      // Goes by the file's name in whatever folder. The full path is the key, so the references of
      // two folders stay side by side.
      if (std::filesystem::path(path).filename() == kReferencesFile) {
        m_references[path] = ParseRecordText(text);
      } else {
        AddRows(path, text);
      }
    });
  }

  PackedTables Finish() {
    for (const auto& [table, rows] : m_authored) {
      for (const CheckedRow& row : rows) {
        // Filling and adding share one step, so an error in either is noted with the row's place
        // and the next row still gets its turn.
        NoteMistake(row.place, [&] { AddRow(row.place, Filled(row.fields), m_tables.at(table)); });
      }
    }
    // Rows that were refused would only add references that seem broken.
    if (m_mistakes.empty()) m_mistakes = CheckTableRules(m_references, m_rows);
    if (!m_mistakes.empty()) return {.mistakes = m_mistakes};

    PackedTables packed;
    for (const auto& [name, forms] : m_tables) {
      for (const TableForm& form : forms) packed.files[form.path] = form.writer.File();
    }
    return packed;
  }

 private:
  void AddForms(std::span<const RecordTypePointer> types, std::string_view folder) {
    for (const RecordType* type : types) {
      // A table that both catalogs have gets two forms under one name, and each authored row is
      // then written to both.
      m_tables[type->name].push_back({type, Format("{0}/{1}.bytes", folder, type->name), {}});
      // Gives even a table without rows an entry, or the rules would report it as a table that
      // does not exist.
      m_rows.try_emplace(type->name);
    }
  }

  void AddRows(const std::string& path, std::string_view text) {
    // "fight/MonsterCfg.json" belongs to the table MonsterCfg. The folder plays no part, so files
    // of one name in two folders add to the same table.
    const std::string name = std::filesystem::path(path).stem();
    const auto table = m_tables.find(name);
    if (table == m_tables.end()) throw GameError(Format("the schema has no table {0}", name));

    int rowNumber = 0;
    for (JsonValue& row : ReadAuthoredRows(text, *table->second.front().type)) {
      // The place reads like "fight/MonsterCfg.json: row 1". CheckOwner cuts the file out of it at
      // the first ": ", so this form must be kept.
      m_authored[name].push_back({Format("{0}: row {1}", path, ++rowNumber), std::move(row)});
    }
  }

  JsonValue Filled(const JsonValue& row) const {
    // Numbers are read from the unfilled row while the copy is changed, so the order of the
    // columns does not matter. Texts inside nested values are not filled.
    JsonValue filled = row;
    for (const auto& [column, value] : row.Members()) {
      if (Contains(value.AsString(), "{")) filled.Set(column, WithNumbers(value.AsString(), row, m_authored));
    }
    return filled;
  }

  void AddRow(const std::string& place, const JsonValue& row, TableForms& forms) {
    for (TableForm& form : forms) {
      // The front form refuses unknown keys, which brings misspelt columns to light. A further
      // form has to skip them, since columns that it lacks are normal there.
      const bool hasAllColumns = &form == &forms.front();
      AnyRecord record(*form.type);
      RecordFromJson(row, *form.type, record.Data(), hasAllColumns ? UnknownKeys::Refuse : UnknownKeys::Skip);
      form.writer.Add(record);
      // Kept once per row, and as the record holds it after reading, so the rules check what is
      // packed and not what was typed.
      if (hasAllColumns) m_rows[form.type->name].push_back({place, ToJson(record)});
    }
  }

  void NoteMistake(std::string_view place, const auto& step) {
    // Catches GameError alone; any other exception ends the packing.
    try {
      step();
    } catch (const GameError& error) {
      m_mistakes.push_back(Format("{0}: {1}", place, error.what()));
    }
  }

  std::map<std::string, TableForms> m_tables;
  // Rows as written, which the texts take their numbers from; m_rows holds the same rows after
  // reading, for the rules.
  CheckedTables m_authored;
  CheckedTables m_rows;
  std::map<std::string, JsonValue> m_references;
  std::vector<std::string> m_mistakes;
};

}  // namespace

PackedTables PackTables(const std::map<std::string, std::string>& sources) {
  Packer packer;
  // The map goes through the paths in sorted order, so the same sources give the same order of
  // rows and mistakes.
  for (const auto& [path, text] : sources) packer.AddFile(path, text);
  return packer.Finish();
}
