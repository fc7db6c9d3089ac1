// What the programs of this folder are told: names with their values, as in "--seed 7 --rounds 20".
#pragma once

#include <cstdlib>
#include <iostream>
#include <map>
#include <string>
#include <string_view>
#include <variant>

#include "QorProtoBase/Text.h"

using OptionTarget = std::variant<int*, uint32_t*, uint64_t*, std::string*>;

inline bool SetOption(const OptionTarget& target, std::string_view text) {
  if (std::string* const* word = std::get_if<std::string*>(&target)) {
    **word = text;
    return true;
  }
  return std::visit(
      [text]<class T>(T* number) {
        if constexpr (std::is_integral_v<T>) {
          const auto parsed = ParseNumber<T>(text);
          *number = parsed.value_or(*number);
          return parsed.has_value();
        }
        return false;
      },
      target);
}

// Whatever isn't named keeps its value. A name or a number that makes no sense ends the program.
inline void ReadOptions(int count, char** arguments, const std::map<std::string_view, OptionTarget>& options) {
  for (int i = 1; i < count; i += 2) {
    const auto option = options.find(arguments[i]);
    if (option != options.end() && i + 1 < count && SetOption(option->second, arguments[i + 1])) continue;
    std::cerr << arguments[i] << " is none of these options, or has no such value:";
    for (const auto& [name, target] : options) std::cerr << " " << name;
    std::cerr << "\n";
    std::exit(2);
  }
}
