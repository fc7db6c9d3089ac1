/*
 * Checks the kind of a JSON value before storing it, and descends into fields and list items
 * through child readers. Each child carries the file name and a longer path, so a failure deep
 * inside can say where it happened. Fail always throws, so the code after a check can rely on it.
 */
#include "BattleCore/combat/display/RecordReader.h"

#include <algorithm>

namespace BattleCore {

void RecordReader::Require(bool holds, std::string_view fieldName, std::string_view problem) const {
  if (!holds) Field(fieldName).Fail(problem);
}

void RecordReader::ReadValue(bool& value) const {
  if (!m_json.IsBool()) Fail("must be true or false");
  value = m_json.AsBool();
}

void RecordReader::ReadValue(std::string& value) const {
  if (!m_json.IsString()) Fail("must be a text");
  value = m_json.AsString();
}

// From the digits as written, so that no float rounds on the way.
void RecordReader::ReadValue(FP& value) const {
  const std::optional<FP> number = FP::Parse(m_json.Text());
  if (!number) Fail("must be a decimal number");
  value = *number;
}

void RecordReader::ReadValue(TSVector2& value) const {
  if (!m_json.IsArray() || m_json.Size() != 2) Fail("must be [x, y]");
  Item(0).ReadValue(value.x);
  Item(1).ReadValue(value.y);
}

void RecordReader::ReadValue(TSVector& value) const {
  if (!m_json.IsArray() || m_json.Size() != 3) Fail("must be [x, y, z]");
  Item(0).ReadValue(value.x);
  Item(1).ReadValue(value.y);
  Item(2).ReadValue(value.z);
}

RecordReader RecordReader::Field(std::string_view name) const {
  // The root has an empty path, so its fields start without a dot; deeper ones read like a.b[2].
  return {m_json[name], m_fileName, m_path.empty() ? std::string(name) : Format("{0}.{1}", m_path, name)};
}

RecordReader RecordReader::Item(size_t index) const {
  return {m_json[index], m_fileName, Format("{0}[{1}]", m_path, index)};
}

int64_t RecordReader::ReadInteger(int64_t min, int64_t max) const {
  // The fallback min - 1 lies outside the range, so a value that is no whole number fails the same
  // check as one that is too small.
  const int64_t number = m_json.AsInt64(min - 1);
  if (number < min || number > max) Fail(Format("must be a whole number from {0} to {1}", min, max));
  return number;
}

int64_t RecordReader::ReadEnumerator(const EnumNames& names) const {
  std::string choices;
  for (const EnumNames::Entry& entry : names.Entries()) {
    // Either the name or the number of an enumerator is accepted. The names passed over are
    // collected, so the list is complete when nothing matches.
    if (m_json == JsonValue(entry.name) || m_json == JsonValue(entry.value)) return entry.value;
    choices += Format(choices.empty() ? "{0}" : ", {0}", entry.name);
  }
  Fail("must be one of " + choices);
}

void RecordReader::RefuseUnknownFields() const {
  // Relies on ReadFields having run: ReadField notes every name asked for, even one that the text
  // lacks.
  for (const JsonMember& member : m_json.Members()) {
    Require(std::ranges::count(m_knownFields, member.key) > 0, member.key, "is no field of this record");
  }
}

void RecordReader::Fail(std::string_view problem) const {
  throw GameError(Format("{0}: {1} {2}", m_fileName, m_path.empty() ? "the whole text" : m_path, problem));
}

}  // namespace BattleCore
