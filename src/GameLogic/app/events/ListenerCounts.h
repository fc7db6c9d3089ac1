// For a debug window: how many listen to each event.
#pragma once

#include <cstddef>
#include <map>
#include <string_view>

namespace TzGame {

// By the event's name; also those whose target has gone and who have not been dropped yet.
const std::map<std::string_view, size_t>& ListenerCounts();

}  // namespace TzGame
