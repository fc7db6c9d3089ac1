/*
 * Fills the places of a text with numbers from a row of authored data. WithNumbers finds the
 * places, NumberAt follows the path in each, and RowOf finds the row to go on from when a step
 * leads to another table. Errors are thrown, so a text is filled completely or not at all.
 */
#include "tablepacker/NumbersInTexts.h"

#include <cctype>
#include <cmath>

#include "GameProto/codec/Catalog.h"
#include "QorProtoBase/Find.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace {

const JsonValue& FirstOf(const JsonValue& value) { return value.IsArray() ? value[0] : value; }

// By the first column of the table's key.
const JsonValue& RowOf(const CheckedTables& tables, const std::string& table, const JsonValue& id) {
  // Of a key with several columns the first alone is compared, so among rows that share an id the
  // first authored one is used. A table without a declared key or without rows ends in the same
  // error as an unknown id.
  const std::span<const DeclaredKey> keys = Catalog::Keys();
  const DeclaredKey* key = FindIn(keys, &DeclaredKey::table, table);
  const auto rows = tables.find(table);
  if (key != nullptr && rows != tables.end()) {
    const std::string column = Split(key->columns, ',').front();
    for (const CheckedRow& row : rows->second) {
      if (row.fields[column].Text() == id.Text()) return row.fields;
    }
  }
  throw GameError(Format("{0} has no row {1}", table, id.Text()));
}

float NumberAt(const std::string& path, const JsonValue& row, const CheckedTables& tables) {
  const JsonValue* value = &row;
  // In "SummonSkillID>SkillBaseConfg.AttrDamageData.Param1" the first step reads the id and jumps
  // to its row in SkillBaseConfg; the other two steps go on from there.
  for (const std::string& step : Split(path, '.')) {
    const std::vector<std::string> columnAndTable = Split(step, '>');
    const auto index = ParseNumber<size_t>(step);
    // A number picks from the list itself, so "AttrData.1.Value" reads the second entry. A name
    // goes to the first entry of a list before it looks for the column.
    value = index ? &(*value)[*index] : &FirstOf(*value)[columnAndTable[0]];
    if (columnAndTable.size() > 1) value = &RowOf(tables, columnAndTable[1], FirstOf(*value));
  }
  if (!FirstOf(*value).IsNumber()) throw GameError(Format("there is no number {0}", path));
  return FirstOf(*value).AsFloat();
}

}  // namespace

std::string WithNumbers(const std::string& text, const JsonValue& row, const CheckedTables& tables) {
  std::string filled;
  size_t end = 0;
  for (size_t open = text.find('{'); open != text.npos; open = text.find('{', open + 1)) {
    const size_t close = text.find('}', open);
    // A place counts as a path if it begins with a capital letter. Others, such as "{0}", stay in
    // the text: end does not move, so they are copied along with what surrounds them.
    if (close == text.npos || std::isupper(static_cast<unsigned char>(text[open + 1])) == 0) continue;
    std::string path = text.substr(open + 1, close - open - 1);
    const bool isRate = path.ends_with('%');
    if (isRate) path.pop_back();
    // A loss of -20 is written as 20; the words around it have to say that it is a loss.
    const float number = std::abs(NumberAt(path, row, tables));
    filled += text.substr(end, open - end) + (isRate ? PercentText(number) : GeneralText(number));
    end = close + 1;
  }
  return filled + text.substr(end);
}
