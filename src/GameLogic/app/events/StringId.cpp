/*
 * Looks up the name that belongs to an event's id.
 */
#include "GameLogic/app/events/StringId.h"

namespace TzGame {

std::string_view StringId::HashToString(int32_t id) {
  const std::span<const char* const> names = Names();
  // The lower bound matters for id 0, which would pass the size test and read index -1.
  return id >= 1 && static_cast<size_t>(id) <= names.size() ? names[id - 1] : "";
}

}  // namespace TzGame
