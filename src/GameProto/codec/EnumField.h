// A field that travels as a plain number and means a member of an enumeration: `u8 MoneyType:CurrencyType`.
#pragma once

#include <concepts>
#include <cstdint>
#include <string>

// It has the size of its number, and any number may arrive in it.
template <class Enum, class Number>
struct EnumField {
  constexpr EnumField() = default;
  constexpr EnumField(Enum member) : number(static_cast<Number>(member)) {}
  template <std::integral Integer>
  constexpr EnumField(Integer value) : number(static_cast<Number>(value)) {}
  template <class OtherNumber>
  constexpr EnumField(EnumField<Enum, OtherNumber> other) : number(static_cast<Number>(other.number)) {}

  constexpr operator Enum() const { return static_cast<Enum>(number); }
  template <std::integral Integer>
  constexpr explicit operator Integer() const {
    return static_cast<Integer>(number);
  }
  std::string ToString() const { return std::to_string(number); }

  template <class OtherNumber>
  constexpr bool operator==(EnumField<Enum, OtherNumber> other) const {
    return int64_t{number} == int64_t{other.number};
  }
  constexpr bool operator==(Enum member) const { return int64_t{number} == static_cast<int64_t>(member); }
  template <std::integral Integer>
  constexpr bool operator==(Integer value) const {
    return int64_t{number} == static_cast<int64_t>(value);
  }

  Number number = 0;
};
