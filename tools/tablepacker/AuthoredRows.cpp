/*
 * Turns the text of a table file into one JSON object per row. An array is taken over as it
 * stands, while each member of an object goes through RowOfPair, which builds a row from the id
 * and the value. For that it relies on the order of the record type's fields: the id first, the
 * value last.
 */
#include "tablepacker/AuthoredRows.h"

#include <algorithm>

#include "GameProto/codec/RecordJson.h"
#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace {

constexpr std::string_view kArgumentCountField = "ArgNum";

// One more than the highest number among the places "{0}", "{1:D2}" ... of a text.
int CountArguments(std::string_view text) {
  int count = 0;
  for (size_t open = text.find('{'); open != text.npos; open = text.find('{', open + 1)) {
    // A doubled brace stands for the character itself. Its second half is stepped over, or "{{0}}"
    // would count as a place.
    if (text.substr(open).starts_with("{{")) {
      ++open;
      continue;
    }
    const std::string_view place = text.substr(open + 1, text.find_first_of(",:}", open) - open - 1);
    // A place without a number becomes -1 + 1 = 0 and leaves the count as it was.
    count = std::max(count, ParseNumber<int>(place).value_or(-1) + 1);
  }
  return count;
}

JsonValue RowOfPair(const JsonMember& pair, const RecordType& type) {
  const bool countsArguments = type.FindField(kArgumentCountField) != nullptr;
  if (type.fields.size() != (countsArguments ? 3 : 2)) {
    throw GameError(Format("{0} has more columns than an id and a value: write an array of rows", type.name));
  }
  // Keys of a JSON object are texts. One that reads as a whole number, such as "1001", becomes a
  // number, others stay texts.
  const bool isNumber = ParseNumber<int64_t>(pair.key).has_value();
  JsonValue row;
  row.Set(type.fields.front().name, isNumber ? JsonValue::Number(pair.key) : JsonValue(pair.key));
  if (countsArguments) row.Set(kArgumentCountField, CountArguments(pair.value.AsString()));
  row.Set(type.fields.back().name, pair.value);
  return row;
}

}  // namespace

std::vector<JsonValue> ReadAuthoredRows(std::string_view text, const RecordType& type) {
  const JsonValue file = ParseRecordText(text);
  if (!file.IsArray() && !file.IsObject()) throw GameError("expected an array of rows, or an object of ids and values");

  // An array has no members and an object no items, so just one of these two steps adds rows.
  std::vector<JsonValue> rows(file.Items().begin(), file.Items().end());
  for (const JsonMember& pair : file.Members()) rows.push_back(RowOfPair(pair, type));
  return rows;
}
