// What one player writes and others see.
#pragma once

#include <string_view>

namespace StandIn {

// Whether it has line breaks or other characters that nobody sees, except those that join an emoji.
bool HidesSomething(std::string_view text);

}  // namespace StandIn
