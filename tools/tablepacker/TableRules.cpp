/*
 * Checks rows against each other and returns every breach as a line that names its place.
 * CheckTableRules leads one RuleChecker through keys, booties, attributes and references, and
 * takes the collected lines at the end. No check stops at a breach, so one run shows them all. The
 * packer writes its files when this list is empty.
 */
#include "tablepacker/TableRules.h"

#include <algorithm>
#include <set>
#include <span>

#include "GameProto/codec/Catalog.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace {

// The values at a path such as "AttrList.DataType"; an array on the way contributes each of its elements.
void CollectValues(const JsonValue& value, std::span<const std::string> path, std::vector<const JsonValue*>& found) {
  // Arrays are tested before the end of the path, so an array that stands last gives its elements
  // and not itself. The path is not shortened here: for "AttrList.DataType", two entries in
  // AttrList give two values.
  if (value.IsArray()) {
    for (const JsonValue& element : value.Items()) CollectValues(element, path, found);
  } else if (path.empty()) {
    found.push_back(&value);
  } else {
    CollectValues(value[path.front()], path.subspan(1), found);
  }
}

// Keeps a reference to the tables and pointers to their rows, so the tables must outlive it and
// stay unchanged.
class RuleChecker {
 public:
  explicit RuleChecker(const CheckedTables& tables) : m_tables(tables) {}

  // Moves the list out, so it belongs after the last check.
  std::vector<std::string> TakeMistakes() { return std::move(m_mistakes); }

  void CheckKey(const DeclaredKey& key) {
    const std::vector<std::string> columns = Split(key.columns, ',');
    std::map<std::string, const CheckedRow*> rowOfKey;
    for (const CheckedRow& row : RowsOf(key.table)) {
      std::vector<std::string> parts;
      // Each part carries its column's name, as in "ID 5, Level 2". The joined text is both the
      // key to compare and the words of the complaint.
      for (const std::string& column : columns) parts.push_back(Format("{0} {1}", column, row.fields[column].Text()));
      // emplace keeps the row that came first, so a third row with the same key is also reported
      // against the first and not against the second.
      const auto [first, isNew] = rowOfKey.emplace(Join(parts, ", "), &row);
      if (!isNew) Complain("{0}: {1} is taken by {2}", row.place, first->first, first->second->place);
    }
  }

  // Its first row says for all how a booty is rolled, also for those that other files add. One that a player chooses
  // from has no chances and needs no type.
  void CheckBooties() {
    std::map<std::string, std::vector<const CheckedRow*>> booties;
    // Rows keep their order within a booty, so front() below is the first row that was packed for
    // it.
    for (const CheckedRow& row : RowsOf("BootyConfig")) booties[row.fields["BootyID"].Text()].push_back(&row);
    for (const auto& [id, rows] : booties) {
      CheckOwner(id, rows);
      const auto isRolled = [](const CheckedRow* row) { return row->fields["RandParam"].AsInt() != 0; };
      // One row with a RandParam other than 0 is enough to make the whole booty a rolled one.
      if (std::ranges::none_of(rows, isRolled)) continue;
      const int32_t type = rows.front()->fields["BootyType"].AsInt();
      if (type == 0) {
        Complain("{0}: booty {1} begins without a BootyType", rows.front()->place, id);
        continue;
      }
      for (const CheckedRow* row : rows) {
        const int32_t other = row->fields["BootyType"].AsInt();
        // A later row may leave its type at 0 and follow the first. With the types 2, 0 and 3 just
        // the third row is reported.
        if (other == 0 || other == type) continue;
        Complain("{0}: booty {1} has BootyType {2} in {3}", row->place, id, type, rows.front()->place);
      }
    }
  }

  // Only what chapters drop is made up by several features; others would get each other's rewards.
  void CheckOwner(const std::string& id, std::span<const CheckedRow* const> rows) {
    const auto fileOf = [](const CheckedRow* row) { return row->place.substr(0, row->place.find(": ")); };
    const auto isOfChapters = [](const CheckedRow* row) { return row->place.starts_with("level/"); };
    const auto isForeign = [&](const CheckedRow* row) { return fileOf(row) != fileOf(rows.front()); };
    // One foreign row is enough for a complaint, so a booty spread over several files is reported
    // once.
    const auto foreign = std::ranges::find_if(rows, isForeign);
    // A single row from "level/" frees the whole booty, even if its other rows come from different
    // folders.
    if (foreign == rows.end() || std::ranges::any_of(rows, isOfChapters)) return;
    Complain("{0}: booty {1} is taken by {2}", (*foreign)->place, id, rows.front()->place);
  }

  // An amount without its attribute, or without the way of adding it, would do nothing.
  void CheckAttributes(const CheckedRow& row, const JsonValue& value) {
    // Having both fields marks a value as an attribute. Other values pass this test and are just
    // searched further.
    const bool isAttribute = !value["DataType"].IsNull() && !value["AddType"].IsNull();
    if (isAttribute && (value["DataType"].AsInt() == 0 || value["AddType"].AsInt() == 0)) {
      for (const char* amount : {"Value", "LvAddValue"}) {
        if (value[amount].AsDouble() == 0) continue;
        Complain("{0}: {1} {2} needs a DataType and an AddType", row.place, amount, value[amount].Text());
      }
    }
    // Arrays are entered by their items and objects by their members, so attributes are found at
    // any depth. A plain value has neither and ends the search.
    for (const JsonValue& item : value.Items()) CheckAttributes(row, item);
    for (const JsonMember& member : value.Members()) CheckAttributes(row, member.value);
  }

  // Both are written "Table.Field". The id 0 names nothing and is always right.
  void CheckReference(std::string_view file, std::string_view from, std::string_view to) {
    // RowsOf and ValuesOf name this file in their complaints, so it must be set before they are
    // called. It is a view of the caller's text, which has to last as long as the check.
    m_file = file;
    // Ids are compared as texts. If the target has 5 and 7, then 0, 5 and 7 are accepted and 9 is
    // reported.
    std::set<std::string> ids = {"0"};
    for (const CheckedRow& row : RowsOf(TablePart(to))) {
      for (const JsonValue* id : ValuesOf(row, FieldPart(to))) ids.insert(id->Text());
    }
    for (const CheckedRow& row : RowsOf(TablePart(from))) {
      for (const JsonValue* id : ValuesOf(row, FieldPart(from))) {
        if (!ids.contains(id->Text())) Complain("{0}: {1}: no {2} is {3}", row.place, FieldPart(from), to, id->Text());
      }
    }
  }

 private:
  static std::string_view TablePart(std::string_view name) { return name.substr(0, name.find('.')); }
  // Cuts at the first dot alone, so a longer path such as "AttrList.DataType" after the table's
  // name stays whole for CollectValues.
  static std::string_view FieldPart(std::string_view name) { return name.substr(name.find('.') + 1); }

  void Complain(std::string_view complaint, const auto&... args) { m_mistakes.push_back(Format(complaint, args...)); }

  std::span<const CheckedRow> RowsOf(std::string_view table) {
    const auto rows = m_tables.find(table);
    if (rows != m_tables.end()) return rows->second;
    // A missing table is one complaint, and the empty span lets the caller's loop pass without a
    // special case.
    Complain("{0}: there is no table {1}", m_file, table);
    return {};
  }

  std::vector<const JsonValue*> ValuesOf(const CheckedRow& row, std::string_view path) {
    std::vector<const JsonValue*> values;
    // The vector from Split lives until the end of this statement. That is enough, since
    // CollectValues keeps pointers to the row's values and none to the path.
    CollectValues(row.fields, Split(path, '.'), values);
    // A null means that the field was not found. It is reported once per row and taken out, so
    // callers can read each value that is left.
    if (std::erase_if(values, [](const JsonValue* value) { return value->IsNull(); }) > 0) {
      Complain("{0}: {1} has no field {2}", m_file, row.place, path);
    }
    return values;
  }

  const CheckedTables& m_tables;
  std::string_view m_file;
  std::vector<std::string> m_mistakes;
};

}  // namespace

std::vector<std::string> CheckTableRules(const std::map<std::string, JsonValue>& references,
                                         const CheckedTables& tables) {
  RuleChecker checker(tables);
  for (const DeclaredKey& key : Catalog::Keys()) checker.CheckKey(key);
  checker.CheckBooties();
  for (const auto& [table, rows] : tables) {
    // Starts at the row as a whole, from where CheckAttributes finds its own way down.
    for (const CheckedRow& row : rows) checker.CheckAttributes(row, row.fields);
  }
  for (const auto& [file, pairs] : references) {
    // Each member is one rule: its name is the field that refers, its value the field that must
    // hold the id.
    for (const auto& [from, to] : pairs.Members()) checker.CheckReference(file, from, to.AsString());
  }
  return checker.TakeMistakes();
}
