#include "tablepacker/TableRules.h"

#include <set>
#include <span>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/Text.h"

namespace {

// The values at a path such as "AttrList.DataType"; an array on the way contributes each of its elements.
void CollectValues(const JsonValue& value, std::span<const std::string> path, std::vector<const JsonValue*>& found) {
  if (value.IsArray()) {
    for (const JsonValue& element : value.Items()) CollectValues(element, path, found);
  } else if (path.empty()) {
    found.push_back(&value);
  } else {
    CollectValues(value[path.front()], path.subspan(1), found);
  }
}

class RuleChecker {
 public:
  explicit RuleChecker(const CheckedTables& tables) : m_tables(tables) {}

  std::vector<std::string> TakeMistakes() { return std::move(m_mistakes); }

  void CheckKey(std::string_view table, const JsonValue& keyFields) {
    std::map<std::string, const CheckedRow*> rowOfKey;
    for (const CheckedRow& row : RowsOf(table)) {
      std::vector<std::string> parts;
      for (const JsonValue& field : keyFields.Items()) {
        for (const JsonValue* value : ValuesOf(row, field.AsString())) {
          parts.push_back(Format("{0} {1}", field.AsString(), value->Text()));
        }
      }
      const auto [first, isNew] = rowOfKey.emplace(Join(parts, ", "), &row);
      if (!isNew) Complain("{0}: {1} is taken by {2}", row.place, first->first, first->second->place);
    }
  }

  // Both are written "Table.Field". The id 0 names nothing and is always right.
  void CheckReference(std::string_view from, std::string_view to) {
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
  static std::string_view FieldPart(std::string_view name) { return name.substr(name.find('.') + 1); }

  void Complain(std::string_view complaint, const auto&... args) { m_mistakes.push_back(Format(complaint, args...)); }

  std::span<const CheckedRow> RowsOf(std::string_view table) {
    const auto rows = m_tables.find(table);
    if (rows != m_tables.end()) return rows->second;
    Complain("rules.json: there is no table {0}", table);
    return {};
  }

  std::vector<const JsonValue*> ValuesOf(const CheckedRow& row, std::string_view path) {
    std::vector<const JsonValue*> values;
    CollectValues(row.fields, Split(path, '.'), values);
    if (std::erase_if(values, [](const JsonValue* value) { return value->IsNull(); }) > 0) {
      Complain("rules.json: {0} has no field {1}", row.place, path);
    }
    return values;
  }

  const CheckedTables& m_tables;
  std::vector<std::string> m_mistakes;
};

}  // namespace

std::vector<std::string> CheckTableRules(const JsonValue& rules, const CheckedTables& tables) {
  RuleChecker checker(tables);
  for (const auto& [table, keyFields] : rules["keys"].Members()) checker.CheckKey(table, keyFields);
  for (const auto& [from, to] : rules["references"].Members()) checker.CheckReference(from, to.AsString());
  return checker.TakeMistakes();
}
