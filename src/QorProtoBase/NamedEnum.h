// Hand-written enumerations whose names are data: NAMED_ENUM(Side, int, Left, Right = 4) at namespace scope gives
// `enum class Side`, EnumName(Side::Right) and ParseEnum<Side>("Right"). Values must be plain integer literals.
#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

class EnumNames {
 public:
  struct Entry {
    std::string_view name;
    int64_t value;
  };

  // `declaration` is the text between the enumeration's braces.
  explicit EnumNames(std::string_view declaration);

  const std::vector<Entry>& Entries() const { return m_entries; }
  // Empty for a value without a name.
  std::string_view NameOf(int64_t value) const;
  std::optional<int64_t> ValueOf(std::string_view name) const;

 private:
  std::vector<Entry> m_entries;
};

#define NAMED_ENUM(Name, Underlying, ...)                                                                     \
  enum class Name : Underlying { __VA_ARGS__ };                                                               \
  inline const EnumNames& NamesOf(Name) {                                                                     \
    static const EnumNames& names = *new EnumNames(#__VA_ARGS__);                                             \
    return names;                                                                                             \
  }                                                                                                           \
  inline std::string_view EnumName(Name value) { return NamesOf(value).NameOf(static_cast<int64_t>(value)); } \
  static_assert(true)

template <class Enum>
std::optional<Enum> ParseEnum(std::string_view name) {
  const std::optional<int64_t> value = NamesOf(Enum()).ValueOf(name);
  return value ? std::optional(static_cast<Enum>(*value)) : std::nullopt;
}
