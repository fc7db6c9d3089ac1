// The names of events and their ids. Ids count from 1 in the schema's order and hold within one build only.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>

namespace TzGame {

class StringId {
 public:
  // A name such as "ILoginUI.ShowMainLogin"; empty for a number that is no event.
  static std::string_view HashToString(int32_t id);

 private:
  // Generated; the name of id n stands at index n - 1.
  static std::span<const char* const> Names();
};

}  // namespace TzGame
