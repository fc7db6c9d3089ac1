/*
 * Rebuilds an enumeration's names and values from its source text, counting as the compiler does.
 * The constructor fills the entries once, and both lookups then walk them in order, so the first
 * of several names for one value wins. Names are views into the declaration, which must outlive
 * the object; NAMED_ENUM passes a string literal.
 */
#include "QorProtoBase/NamedEnum.h"

#include <algorithm>

#include "QorProtoBase/Format.h"
#include "QorProtoBase/GameError.h"
#include "QorProtoBase/Text.h"

namespace {

int64_t ParseLiteral(std::string_view text) {
  text = Trim(text);
  const auto value = text.starts_with("0x") ? ParseNumber<int64_t>(text.substr(2), 16) : ParseNumber<int64_t>(text);
  if (!value) throw GameError(Format("a named enumerator's value must be a plain number: {0}", text));
  return *value;
}

}  // namespace

EnumNames::EnumNames(std::string_view declaration) {
  int64_t next = 0;
  while (!Trim(declaration).empty()) {
    const std::string_view entry = declaration.substr(0, declaration.find(','));
    // The last entry has no comma after it, so the step is capped at what is left.
    declaration.remove_prefix(std::min(entry.size() + 1, declaration.size()));
    const size_t equals = entry.find('=');
    if (equals != entry.npos) next = ParseLiteral(entry.substr(equals + 1));
    // For "Left, Right = 4, Top" the values are 0, 4 and 5.
    m_entries.push_back({Trim(entry.substr(0, equals)), next++});
  }
}

std::string_view EnumNames::NameOf(int64_t value) const {
  for (const Entry& entry : m_entries) {
    if (entry.value == value) return entry.name;
  }
  return {};
}

std::optional<int64_t> EnumNames::ValueOf(std::string_view name) const {
  for (const Entry& entry : m_entries) {
    if (entry.name == name) return entry.value;
  }
  return std::nullopt;
}
