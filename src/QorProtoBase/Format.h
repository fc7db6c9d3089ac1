// Fills the numbered places of a text: Format("{0}:{1:D2}", 3, 7) gives "3:07".
//
// A place is {index[,width][:style]}; styles are D2, X8, x2, F1, N0, P0, G (seven significant digits) and patterns
// such as 00, 0.0 or 0.##. "{{" and "}}" stand for braces. It never throws: what it can't fill stays as it stands.
#pragma once

#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>

// One argument, held by value: a number, a text, "True" or "False", an enumerator's name, or what ToString() gives.
class FormatArg {
 public:
  using Value = std::variant<std::string, int64_t, uint64_t, float, double>;

  FormatArg() = default;
  FormatArg(std::string text) : m_value(std::move(text)) {}
  FormatArg(std::string_view text) : m_value(std::string(text)) {}
  FormatArg(const char* text) : m_value(std::string(text ? text : "")) {}
  FormatArg(const std::optional<std::string>& text) : m_value(text.value_or("")) {}

  template <class T>
  requires std::is_arithmetic_v<T>
  FormatArg(T number) {
    if constexpr (std::is_same_v<T, bool>) {
      m_value = std::string(number ? "True" : "False");
    } else if constexpr (std::is_same_v<T, char>) {
      m_value = std::string(1, number);
    } else if constexpr (std::is_floating_point_v<T>) {
      m_value = number;
    } else {
      m_value = static_cast<std::conditional_t<std::is_signed_v<T>, int64_t, uint64_t>>(number);
    }
  }

  template <class T>
  requires std::is_enum_v<T>
  FormatArg(T enumerator) : m_value(static_cast<int64_t>(enumerator)) {
    if constexpr (requires { EnumName(enumerator); }) {
      std::string name(EnumName(enumerator));
      if (!name.empty()) m_value = std::move(name);
    }
  }

  template <class T>
  requires requires(const T& object) { std::string(object.ToString()); }
  FormatArg(const T& object) : m_value(std::string(object.ToString())) {}

  const Value& Get() const { return m_value; }
  // Fractions come in their shortest form, without an exponent.
  std::string Text(std::string_view style = {}) const;

 private:
  Value m_value;
};

std::string FormatList(std::string_view pattern, std::span<const FormatArg> args);

template <class... Args>
std::string Format(std::string_view pattern, const Args&... args) {
  const std::initializer_list<FormatArg> list = {FormatArg(args)...};
  return FormatList(pattern, {list.begin(), list.size()});
}

template <class T>
std::string ToText(const T& value) {
  return FormatArg(value).Text();
}

// At most seven significant digits, which is all that a float holds: 0.075f * 100 gives "7.5".
std::string GeneralText(float number);
// A rate as a player reads it, with at most four decimals: 0.075f gives "7.5%".
std::string PercentText(float rate);
